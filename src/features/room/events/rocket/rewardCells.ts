import type { RocketReward } from '@protocol/rocket'
import { grouped } from '@/core/numbers'
import { textIn } from '@/core/records'
import type { RewardCell } from './rocketState'

const daysText = (days: unknown): string => (Number(days) ? `${Number(days)} gün` : 'Kalıcı')

/** A reward for the card that brings it. */
export function toCell(reward: RocketReward, index: number): RewardCell {
  if (reward.kind === 'coins') return { key: `c${index}`, label: `x ${Number(reward.coins) || 0}`, icon: 'coin' }
  const imageUrl = textIn(reward, 'imageUrl')
  return { key: `i${index}`, label: daysText(reward.days), icon: imageUrl ? 'image' : 'frame', imageUrl }
}

/** The same reward in the list of levels. */
export const rewardLabel = ({ kind, coins, days }: RocketReward): string =>
  kind === 'coins' ? `x${groupDigits(coins)}` : daysText(days)

/** "1,234,567" */
export const groupDigits = (n: number | undefined): string => grouped(Math.max(0, Math.floor(Number(n) || 0)))

/** Shown while the server gives no rewards. `chance` is a number from 0 to 1. */
export function sampleRewards(isTop: boolean, chance: number): RewardCell[] {
  if (!isTop) return chance < 0.5 ? [] : [{ key: 'c', label: 'x 500', icon: 'coin' }]
  return [
    { key: 'c', label: 'x 5000', icon: 'coin' },
    { key: 'f', label: '7 gün', icon: 'frame' },
    { key: 'v', label: '7 gün', icon: 'car' },
  ]
}
