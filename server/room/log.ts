import { randomBytes } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { KickLogEntry } from '@protocol/roomOrder'
import type { Service } from '../core/service'
import type { Room } from './rooms'
import { roomUser } from './roomUser'

export type LogEntry = {
  _id: string
  userId: string
  /** Unknown for a few. */
  byId?: string
  at: number
  /** When the lock of a removal runs out. Blocks have none. */
  until?: number
  reason?: string
}

declare module '../core/db' {
  interface Db {
    /** Who was sent out or blocked, by room, the latest first. */
    roomLogs: Map<string, LogEntry[]>
  }
}

export const logOf = ({ db }: Service, { _id }: Room): LogEntry[] => db.roomLogs.get(_id) ?? []

/** What one of its owners may see and lift: all removals, and of the blocks their own. */
export const logFor = (service: Service, room: Room, viewer: SessionUser): LogEntry[] =>
  logOf(service, room).filter(({ byId, until }) => until !== undefined || byId === viewer._id)

export function writeLog(service: Service, room: Room, entry: Omit<LogEntry, '_id'>): void {
  const log = [{ _id: randomBytes(12).toString('hex'), ...entry }, ...logOf(service, room)]
  service.db.roomLogs.set(
    room._id,
    log.toSorted((a, b) => b.at - a.at),
  )
}

/** The lock or block of this entry still holds: not that of an older or newer one. */
export function isActive(
  { clock, db }: Service,
  { removed }: Room,
  { userId, byId = '', at, until }: LogEntry,
): boolean {
  if (until === undefined) return db.blocks.get(byId)?.get(userId) === at
  return removed.get(userId) === until && clock.now() < until
}

/** The entry as apps get it. */
export function logRecord(service: Service, room: Room, entry: LogEntry): KickLogEntry {
  const { _id, userId, byId = '', at, until, reason } = entry
  const [user, by] = [userId, byId].map((id) => service.db.people.get(id))
  const isHolding = isActive(service, room, entry)
  return {
    _id,
    type: until === undefined ? 'ban' : 'kick',
    user: user && roomUser(user),
    by: by && roomUser(by),
    createdAt: new Date(at).toISOString(),
    isActive: isHolding,
    ...(until !== undefined && { remainingSeconds: isHolding ? Math.ceil((until - service.clock.now()) / 1000) : 0 }),
    reason,
  }
}
