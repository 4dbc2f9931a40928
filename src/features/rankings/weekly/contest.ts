import type { StarPool, StarSide, WeeklyStarGift, WeeklyStarTier } from '@protocol/rankings'
import { fieldsOf, isRecord, numberOf, recordsIn } from '@/core/records'
import { clock, msOf } from '@/core/times'
import { type Person, toPerson } from '@/features/people/toPerson'

export type StarWeek = 'current' | 'last'
export type RewardItem = { name?: string; imageUrl?: string }

/** The contest in the one form the app draws. */
export type Contest = {
  isOn: boolean
  /** In milliseconds. Null when the service doesn't say. */
  endsAt: number | null
  gifts: Record<StarWeek, WeeklyStarGift[]>
  /** Last week's rewards have been given out. */
  isSettled: boolean
  hasRising: boolean
  newUserDays: number
  rewards: Record<StarSide, Record<StarPool, WeeklyStarTier[]>>
  rewardItems: Record<StarSide, RewardItem[]>
}

const MOST_STARS = 5

const listIn = <Row>(value: unknown, name: string): Row[] => recordsIn(fieldsOf(value)[name]) as Row[]

const giftsIn = (week: unknown): WeeklyStarGift[] =>
  listIn<WeeklyStarGift>(week, 'gifts')
    .filter(({ giftId }) => giftId)
    .map((gift) => ({ ...gift, stars: Math.min(MOST_STARS, Math.max(0, Math.floor(numberOf(gift.stars)))) }))

/** A date as text, or milliseconds. */
function timeOf(value: unknown): number | null {
  const time = typeof value === 'string' || typeof value === 'number' ? msOf(value) : Number.NaN
  return Number.isNaN(time) ? null : time
}

/** Null when there is none to show: neither this week's nor the last one. */
export function readContest(answer: unknown): Contest | null {
  const { enabled, endsAt, lastWeek, newUserDays, rewardItems, rewards, risingEnabled } = fieldsOf(answer)
  if (enabled !== true && !isRecord(lastWeek)) return null
  const tiersOf = (side: StarSide) => {
    const pools = fieldsOf(rewards)[side]
    return { super: listIn<WeeklyStarTier>(pools, 'super'), rising: listIn<WeeklyStarTier>(pools, 'rising') }
  }
  return {
    isOn: enabled === true,
    endsAt: timeOf(endsAt),
    gifts: { current: giftsIn(answer), last: giftsIn(lastWeek) },
    isSettled: Boolean(fieldsOf(lastWeek).settled),
    hasRising: risingEnabled !== false,
    newUserDays: numberOf(newUserDays),
    rewards: { charm: tiersOf('charm'), rich: tiersOf('rich') },
    rewardItems: { charm: listIn(rewardItems, 'charm'), rich: listIn(rewardItems, 'rich') },
  }
}

/** The wanted gift, while it is one of the week's. */
export const chosenGift = (gifts: readonly WeeklyStarGift[], wanted: string | undefined): WeeklyStarGift | undefined =>
  gifts.find(({ giftId }) => giftId === wanted) ?? gifts.at(-1)

export type RankedPerson = { place: number; rank: number; count: number; person: Person }

export type StarRanking = {
  rows: RankedPerson[]
  /** With rank 0 one isn't placed. */
  me: { rank: number; count: number } | null
}

export function readRanking(answer: unknown): StarRanking {
  const { me } = fieldsOf(answer)
  return {
    rows: listIn<Record<string, unknown>>(answer, 'items').map(({ avatar, count, nick, rank, userId }, i) => ({
      place: i + 1,
      rank: numberOf(rank) || i + 1,
      count: numberOf(count),
      person: toPerson({ userId, name: nick, avatar }),
    })),
    me: isRecord(me) ? { rank: numberOf(me.rank), count: numberOf(me.count) } : null,
  }
}

const DAY = 86_400

/** Days, hours, minutes and seconds. All 0 once it is over. */
export function timeUntil(endsAt: number, now: number): string[] {
  const seconds = Math.max(0, Math.floor((endsAt - now) / 1000))
  return [String(Math.floor(seconds / DAY)), ...clock(seconds % DAY, 'hh:mm:ss').split(':')]
}
