import { hiddenLabelShort, hiddenNumberOf, isHiddenName } from '@/features/people/hiddenNames'
import type { useText } from '@/i18n/useText'
import type { SeatParticipant, SeatSlot } from '../roomTypes'

type Named = Pick<SeatParticipant, 'name' | 'isInvisible'>

export const isHidden = ({ name, isInvisible }: Named): boolean => isInvisible || isHiddenName(name)

/** As short as a seat is narrow. */
export function shownName(person: Named): string {
  if (isHidden(person)) return hiddenLabelShort(hiddenNumberOf(person.name))
  return person.name.trim().split(/\s/)[0] ?? ''
}

/** What screen readers say of a seat: "Seat 5, Can, speaking". */
export function seatLabel(
  t: ReturnType<typeof useText<'liveRoom'>>,
  seatNumber: number,
  slot: SeatSlot,
  { isSpeaking = false, isMuted = slot?.seatMuted } = {},
): string {
  const name = slot?.id && shownName(slot)
  const states = [
    isSpeaking && t('seat.speakingNow'),
    isMuted && t('seat.mutedNow'),
    slot?.isLocked && t('seat.seatLocked'),
  ]
  return [t('seat.number', { number: seatNumber }), name, ...states].filter(Boolean).join(', ')
}
