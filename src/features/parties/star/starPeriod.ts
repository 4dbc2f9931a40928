import type { PartyStarBoard } from '@protocol/parties'
import { msOf } from '@/core/times'
import type { Translate } from '@/i18n/textTypes'
import { fmtDateTime } from '../partyTexts'

const MINUTE_MS = 60_000

/** "05.01 00:00 – 11.01 23:59", and of a period that is over, whether its rewards are there. */
export function starPeriod(t: Translate<'liveRoom'>, { period, settled }: PartyStarBoard, isCurrent: boolean): string {
  // The end is the first moment after it.
  const last = msOf(period?.endsAt) - MINUTE_MS
  const [start, end] = [fmtDateTime(period?.startsAt), fmtDateTime(last)]
  const span = start && end ? [`${start} – ${end}`] : []
  const state = t(settled ? 'partySquare.rewardsDelivered' : 'partySquare.rewardsAfter')
  return [...span, ...(isCurrent ? [] : [state])].join(' · ')
}
