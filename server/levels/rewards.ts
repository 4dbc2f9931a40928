import type { LevelReward, LevelTrack } from '@protocol/levels'
import type { StoreItem } from '@protocol/mall'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { grant } from '../mall/grant'

const EVERY = 3
const DAYS = 7
const LAST = 300

/** What a level of wealth brings: by turns a frame and a vehicle of the shop. */
function rewardAt({ storeItems }: Db, level: number): StoreItem | undefined {
  if (level % EVERY !== 0) return undefined
  const turn = level / EVERY - 1
  const type = turn % 2 === 0 ? 'frame' : 'car'
  const things = storeItems.filter((item) => item.type === type && !item.isFree)
  return things[Math.floor(turn / 2) % things.length]
}

/** For all levels above `from`, up to `to`. */
export function grantRewards(service: Service, userId: string, track: LevelTrack, from: number, to: number): void {
  if (track !== 'wealth') return
  for (let level = from + 1; level <= to; level++) {
    const thing = rewardAt(service.db, level)
    if (thing) grant(service, userId, thing, DAYS)
  }
}

/** Whoever reaches a level has its reward at once. */
export function rewardsOf(db: Db, reached: number): { isUnlocked: boolean; items: LevelReward[] }[] {
  return Array.from({ length: LAST / EVERY }, (_, i) => {
    const level = (i + 1) * EVERY
    const isUnlocked = level <= reached
    const { name = '', type, imageUrl = '', animationUrl } = rewardAt(db, level) ?? {}
    const reward = { _id: `wealth-${level}`, type: type === 'car' ? type : 'frame', name, level } as const
    return { isUnlocked, items: [{ ...reward, imageUrl, animationUrl, durationDays: DAYS, isClaimed: isUnlocked }] }
  })
}
