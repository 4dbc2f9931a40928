import { getShared } from '@/core/call'

/** The contest changes once a week. */
const KEPT_MS = 300_000

/** Stars for each of the week's gifts, by gift. */
export async function getWeeklyStarGiftStars(): Promise<ReadonlyMap<string, number>> {
  const week = await getShared('GET /weekly-star/current', {}, KEPT_MS)
  return new Map((week?.enabled && week.gifts ? week.gifts : []).map(({ giftId, stars }) => [giftId, stars]))
}
