import { Pressable, type PressableProps } from 'react-native'
import { seatLabel } from '@/features/visit/people/seatNames'
import type { SeatSlot } from '@/features/visit/roomTypes'
import { useIsSpeaking } from '@/features/visit/voice/speaking'
import { useText } from '@/i18n/useText'

type SeatButtonProps = Omit<PressableProps, 'role' | 'aria-label'> & {
  seatNumber: number
  slot: SeatSlot
  /** As the seat shows it. */
  isMuted?: boolean
}

/** What is pressed of a seat. Its name follows who speaks, and what lies in it isn't drawn again for that. */
export function SeatButton({ seatNumber, slot, isMuted, ...rest }: SeatButtonProps) {
  const t = useText('liveRoom')
  const isSpeaking = useIsSpeaking(slot?.id)
  return <Pressable role="button" aria-label={seatLabel(t, seatNumber, slot, { isSpeaking, isMuted })} {...rest} />
}
