import { randomUUID } from 'node:crypto'
import type { StoreItem } from '@protocol/mall'
import type { Service } from '../core/service'
import { changeQuota, countIn, type Owned, owned, type Pack } from './holdings'
import { wear } from './wear'

const DAY_MS = 86_400_000

/** The end of something that lasts so many days from `from` on. Without days it has none. */
export const endAfter = (from: number, days: number | null | undefined): string | null =>
  days ? new Date(from + days * DAY_MS).toISOString() : null

/**
 * The one way to get something of the shop: bought, given, won or earned. Without `days` it is for good.
 * Of packs it gives what there is now.
 */
export function grant(service: Service, userId: string, thing: StoreItem, days?: number | null): number | undefined {
  const { clock, db } = service
  const count = countIn(thing)
  if (count) return changeQuota(db, userId, thing.type as Pack, count)
  const expiresAt = endAfter(clock.now(), days)
  const copy = addCopy(service, userId, { type: thing.type, storeItem: thing, expiresAt })
  watchEnd(service, userId, copy)
}

export function addCopy({ db }: Service, userId: string, details: Omit<Owned, '_id'>): Owned {
  const copy = { _id: randomUUID(), isEquipped: false, ...details }
  db.inventory.set(userId, [...owned(db, userId), copy])
  return copy
}

/** Takes a copy away once its time is over. To call again when its end has changed. */
export function watchEnd(service: Service, userId: string, copy: Owned): void {
  const { clock } = service
  if (!copy.expiresAt) return
  clock.at(Date.parse(copy.expiresAt), () => {
    if (Date.parse(copy.expiresAt ?? '') <= clock.now()) removeCopy(service, userId, copy)
  })
}

export function removeCopy(service: Service, userId: string, copy: Owned): void {
  const { db } = service
  const things = owned(db, userId)
  if (!things.includes(copy)) return
  if (copy.isEquipped) wear(service, userId, copy.type)
  db.inventory.set(
    userId,
    things.filter((other) => other !== copy),
  )
  if (copy.storeItem && copy.expiresAt) db.ended.set(`${userId} ${copy.storeItem._id}`, copy.expiresAt)
}
