import { getShared } from '@/core/calls/call'
import { readContest } from './weekly/contest'

/** The contest changes once a week. */
const KEPT_MS = 300_000

/** Stars for each of the week's gifts, by gift. */
export async function getWeeklyStarGiftStars(): Promise<ReadonlyMap<string, number>> {
  const contest = readContest(await getShared('GET /weekly-star/current', {}, KEPT_MS))
  return new Map((contest?.isOn ? contest.gifts.current : []).map(({ giftId, stars }) => [giftId, stars]))
}
