import type { SessionUser } from '@protocol/auth'
import type { RewardStock, StoreItem } from '@protocol/mall'
import type { SpecialIdPattern } from '@protocol/specialIds'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { idOf } from '../people/samplePeople'
import { grant } from './grant'
import { countIn } from './holdings'
import { tellOfPresent } from './presents'
import { giveVoucher } from './specialIds/specialIds'
import { grantVip, refuseLower } from './vip/vip'
import { looksOf } from './vip/vipLooks'

/** With what it turns into on use; a VIP level needs nothing more. */
export type Reward = RewardStock & { storeItem?: StoreItem; idPattern?: SpecialIdPattern }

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

/** Turns into a coupon: whoever uses it chooses the digits. */
export function idReward(idPattern: SpecialIdPattern, quantity: number, durationDays: number): Reward {
  const { code, label = `ID ${code}` } = idPattern
  return { _id: idOf(`reward ID ${code} ${durationDays}`), kind: 'specialId', label, quantity, durationDays, idPattern }
}

/** The same reward twice is one row. */
export function addReward(db: Db, userId: string, reward: Reward): void {
  const rewards = rewardsOf(db, userId)
  const same = rewards.find(({ _id }) => _id === reward._id)
  if (same) same.quantity += reward.quantity
  else db.rewards.set(userId, [...rewards, reward])
}

/** What the staff give: it waits in the reward center, and its owner hears of it. */
export function giveReward(service: Service, userId: string, reward: Reward): void {
  const { durationDays: days = 0, label: item = '', quantity: qty } = reward
  addReward(service.db, userId, reward)
  notify(service, userId, {
    type: 'admin_announcement',
    i18nKey: countIn(reward) ? 'rewardStockGrantedPack' : 'rewardStockGranted',
    i18nParams: { item, qty, days },
  })
}

/** One of them takes effect and is gone, or is refused and stays. Its days begin now. */
export function takeEffect(service: Service, reward: Reward, from: SessionUser, to: SessionUser): void {
  const { durationDays = 0, idPattern, storeItem, vipLevel } = reward
  if (vipLevel) refuseLower(to, vipLevel, from === to)
  reward.quantity--
  if (vipLevel) grantVip(service, to, vipLevel, durationDays)
  if (storeItem) grant(service, to._id, storeItem, durationDays)
  if (idPattern) giveVoucher(service, to, idPattern, durationDays, from)
  else tellOfPresent(service, from, to, { ...reward, name: reward.label, days: reward.durationDays })
}

/** Ayşe has some of each kind. */
export function sampleRewards({ storeItems }: Db): Db['rewards'] {
  const called = (name: string) => storeItems.filter((item) => item.name === name)
  const things = ['Convertible', 'Photo pack', 'Paper plane'].flatMap(called)
  return new Map([[idOf('ayse'), [vipReward(3, 2, 7), ...things.map((thing) => thingReward(thing, 1, 7))]]])
}
