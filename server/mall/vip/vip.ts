import type { SessionUser } from '@protocol/auth'
import type { MallItemType } from '@protocol/mall'
import { allowedAt } from '@protocol/rules/vipSwitches'
import type { VipLevel, VipSettings } from '@protocol/vip'
import { refuse } from '../../core/refuse'
import type { Service } from '../../core/service'
import { addCopy, endAfter, removeCopy } from '../grant'
import { type Owned, owned } from '../holdings'
import { wear } from '../wear'
import { looksOf } from './vipLooks'

declare module '../../core/db' {
  interface Db {
    vipLevels: VipLevel[]
    /** When somebody's VIP ends, by person. */
    vipEnds: Map<string, string>
    /** Lower levels that go on once a higher one has ended, by person: the last one first. */
    vipWaiting: Map<string, { level: number; ms: number }[]>
    /** All that people have switched on or off. Their record holds what their level allows of it. */
    vipSwitches: Map<string, VipSettings>
  }
}

export const switchesOf = ({ db }: Service, { _id, vipSettings = {} }: SessionUser): VipSettings =>
  db.vipSwitches.get(_id) ?? vipSettings

export const findLevel = ({ db }: Service, level: unknown): VipLevel =>
  db.vipLevels.find((other) => other.level === Number(level)) ??
  refuse('VIP_LEVEL_NOT_FOUND', 'There is no such VIP level.', 404)

/** Nobody falls back to a lower level, paid for or given. */
export function refuseLower({ vip, username }: SessionUser, level: number, isSelf: boolean): void {
  const present = vip?.level ?? 0
  if (level >= present) return
  const who = isSelf ? 'You have' : `${username ?? 'This user'} has`
  refuse('VIP_LEVEL_TOO_LOW', `${who} VIP ${present}, which is more.`, 409)
}

/** The one way to get a VIP level. The same one again adds its days; those of a lower one wait until it has ended. */
export function grantVip(service: Service, user: SessionUser, level: number, days: number): void {
  const { clock, db } = service
  const now = clock.now()
  const present = user.vip?.level ?? 0
  const left = Math.max(0, Date.parse(db.vipEnds.get(user._id) ?? '') - now) || 0
  if (present > 0 && present < level && left > 0) {
    db.vipWaiting.set(user._id, [{ level: present, ms: left }, ...(db.vipWaiting.get(user._id) ?? [])])
  }
  setVip(service, user, level, endAfter(present === level ? now + left : now, days) ?? '')
}

/** What waited goes on from the very end of the other. */
function endVip(service: Service, user: SessionUser, end: number): void {
  const { db } = service
  const [next, ...others] = db.vipWaiting.get(user._id) ?? []
  db.vipWaiting.set(user._id, others)
  setVip(service, user, next?.level ?? 0, next && new Date(end + next.ms).toISOString())
}

/** Level 0 is none. */
export function setVip(service: Service, user: SessionUser, level: number, end = ''): void {
  const { db } = service
  const switches = switchesOf(service, user)
  user.vip = { level, isVip: level > 0 }
  user.vipSettings = allowedAt(level, switches)
  if (level > 0) db.vipEnds.set(user._id, end)
  else {
    db.vipEnds.delete(user._id)
    db.vipWaiting.delete(user._id)
  }
  for (const [type, vipAsset] of assetsOf(level)) renew(service, user._id, { type, vipAsset, expiresAt: end })
  watchVip(service, user)
}

export function watchVip(service: Service, user: SessionUser): void {
  const { clock, db } = service
  const end = () => Date.parse(db.vipEnds.get(user._id) ?? '')
  if (!end()) return
  clock.at(end(), () => {
    if (end() <= clock.now()) endVip(service, user, end())
  })
}

type Asset = [type: MallItemType, look: Owned['vipAsset']]

/** What lies in the inventory of whoever has the level. */
export function assetsOf(level: number): Asset[] {
  const look = level > 0 ? looksOf(level) : undefined
  return [
    ['frame', look && { imageUrl: look.frameImageUrl, animationUrl: look.frameAnimationUrl }],
    ['bubble', look && { imageUrl: look.bubbleImageUrl }],
    ['car', look && { imageUrl: look.carImageUrl, animationUrl: look.carAnimationUrl }],
  ]
}

/** The new level's thing takes the place of the old one's, also on whoever wears it. */
function renew(service: Service, userId: string, thing: Omit<Owned, '_id'>): void {
  const before = owned(service.db, userId).find(({ type, vipAsset }) => type === thing.type && vipAsset)
  if (!thing.vipAsset) {
    if (before) removeCopy(service, userId, before)
  } else if (before) {
    Object.assign(before, thing)
    if (before.isEquipped) wear(service, userId, before.type, before)
  } else addCopy(service, userId, thing)
}
