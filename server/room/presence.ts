import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { hasBlocked } from '../people/blocks'
import { isStaff } from '../people/isStaff'
import { isListed, type Room } from './rooms'

declare module '../core/db' {
  interface Db {
    /** When people who are offline were last here. */
    lastActive: Map<string, number>
  }
}

/** Whatever they show others. */
export const isOnline = ({ connections, db }: Service, { _id }: SessionUser): boolean =>
  connections.of(_id).length > 0 || [...db.rooms.values()].some(({ people }) => people.has(_id))

/** Online or not, and since when not, as the viewer may see it. */
export function presenceOf(service: Service, person: SessionUser, viewer: SessionUser) {
  const isKept = person.vipSettings?.hideOnlineStatus || hasBlocked(service.db, person._id, viewer._id)
  if (isKept) return { isOnline: false }
  const at = service.db.lastActive.get(person._id)
  if (isOnline(service, person)) return { isOnline: true }
  return { isOnline: false, lastActive: at === undefined ? undefined : new Date(at).toISOString() }
}

/** Whether somebody keeps to themselves in which room they are. */
export const isSecret = ({
  vipSettings: { isInvisible, disableFindMe, hideOnlineStatus } = {},
}: SessionUser): boolean => Boolean(isInvisible || disableFindMe || hideOnlineStatus)

export const isSecretTo = (db: Db, person: SessionUser, viewer: SessionUser): boolean =>
  isSecret(person) || hasBlocked(db, person._id, viewer._id)

/** Where the viewer may find somebody. Of those who don't want to be found, only staff learn it. */
export function roomToFind({ db }: Service, person: SessionUser, viewer: SessionUser): Room | undefined {
  if (isSecretTo(db, person, viewer) && !isStaff(viewer) && viewer !== person) return undefined
  return [...db.rooms.values()].findLast((room) => isListed(room) && room.people.has(person._id))
}
