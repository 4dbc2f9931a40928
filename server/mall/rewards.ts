import type { SessionUser } from '@protocol/auth'
import type { RewardStock, StoreItem } from '@protocol/mall'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { idOf } from '../people/samplePeople'
import { grantVip, refuseLower } from '../vip/vip'
import { looksOf } from '../vip/vipLooks'
import { grant } from './grant'
import { countIn } from './holdings'

/** With what it turns into on use; a VIP level needs nothing more. */
export type Reward = RewardStock & { storeItem?: StoreItem }

declare module '../core/db' {
  interface Db {
    /** What waits to be used or given away, by person. */
    rewards: Map<string, Reward[]>
  }
}

export const rewardsOf = ({ rewards }: Db, userId: string): Reward[] => rewards.get(userId) ?? []

export function thingReward(storeItem: StoreItem, quantity: number, durationDays?: number): Reward {
  const { _id, type: kind, name: label, imageUrl, imageCount, messageCount } = storeItem
  const days = countIn(storeItem) ? undefined : durationDays
  const look = { label, imageUrl, imageCount, messageCount }
  return { _id: idOf(`reward ${_id} ${days}`), kind, ...look, quantity, durationDays: days, storeItem }
}

export function vipReward(vipLevel: number, quantity: number, durationDays: number): Reward {
  const _id = idOf(`reward VIP ${vipLevel} ${durationDays}`)
  const { imageUrl } = looksOf(vipLevel)
  return { _id, kind: 'vip', vipLevel, label: `VIP ${vipLevel}`, imageUrl, quantity, durationDays }
}

/** The same reward twice is one row. */
export function addReward(db: Db, userId: string, reward: Reward): void {
  const rewards = rewardsOf(db, userId)
  const same = rewards.find(({ _id }) => _id === reward._id)
  if (same) same.quantity += reward.quantity
  else db.rewards.set(userId, [...rewards, reward])
}

/** One of them takes effect and is gone, or is refused and stays. Its days begin now. */
export function takeEffect(service: Service, reward: Reward, to: SessionUser, isSelf: boolean): void {
  const { durationDays = 0, storeItem, vipLevel } = reward
  if (vipLevel) refuseLower(to, vipLevel, isSelf)
  reward.quantity--
  if (vipLevel) grantVip(service, to, vipLevel, durationDays)
  if (storeItem) grant(service, to._id, storeItem, durationDays)
}

/** Ayşe has some of each kind. */
export function sampleRewards({ storeItems }: Db): Db['rewards'] {
  const called = (name: string) => storeItems.filter((item) => item.name === name)
  const things = ['Convertible', 'Photo pack', 'Paper plane'].flatMap(called)
  return new Map([[idOf('ayse'), [vipReward(3, 2, 7), ...things.map((thing) => thingReward(thing, 1, 7))]]])
}
