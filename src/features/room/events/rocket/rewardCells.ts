/*
 * Turns rewards into what the screen shows: cells for the reward card, short labels for the card
 * and the list of levels, and samples while no real rewards are given. Coins are counted, whereas
 * the amount of other rewards is a number of days.
 */
import type { RocketReward } from '@protocol/rocket'
import { grouped } from '@/core/numbers'
import { textIn } from '@/core/records'
import type { Translate } from '@/i18n/textTypes'
import type { RewardCell } from './rocketState'

type Say = Translate<'liveRoom'>

/**
 * Days that are 0, missing or unreadable read as forever.
 */
const daysText = (t: Say, days: unknown): string =>
  Number(days) ? t('rocket.days', { count: Number(days) }) : t('rocket.forever')

/** A reward for the card that brings it. */
export function toCell(reward: RocketReward, index: number): RewardCell {
  // The place in the list makes the key, as two rewards may be alike.
  if (reward.kind === 'coins') return { key: `c${index}`, amount: Number(reward.coins) || 0, icon: 'coin' }
  const imageUrl = textIn(reward, 'imageUrl')
  return { key: `i${index}`, amount: Number(reward.days) || 0, icon: imageUrl ? 'image' : 'frame', imageUrl }
}

/**
 * On the card 5000 coins read "x 5000"; the list of levels groups the digits.
 */
export const cellLabel = (t: Say, { icon, amount }: RewardCell): string =>
  icon === 'coin' ? `x ${amount}` : daysText(t, amount)

/** The same reward in the list of levels. */
export const rewardLabel = (t: Say, { kind, coins, days }: RocketReward): string =>
  kind === 'coins' ? `x${groupDigits(coins)}` : daysText(t, days)

/** "1,234,567" */
export const groupDigits = (n: number | undefined): string => grouped(Math.max(0, Math.floor(Number(n) || 0)))

/** Shown while the server gives no rewards. `chance` is a number from 0 to 1. */
export function sampleRewards(isTop: boolean, chance: number): RewardCell[] {
  // Below 0.5 there is nothing, which outcomeOf turns into a failure.
  if (!isTop) return chance < 0.5 ? [] : [{ key: 'c', amount: 500, icon: 'coin' }]
  return [
    { key: 'c', amount: 5000, icon: 'coin' },
    { key: 'f', amount: 7, icon: 'frame' },
    { key: 'v', amount: 7, icon: 'car' },
  ]
}
