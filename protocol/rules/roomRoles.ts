type UserRef = { user?: unknown; _id?: unknown; userId?: unknown; id?: unknown }

/** The id behind whatever form a record refers to a user in; '' when there is none. */
export function getUserId(ref: unknown): string {
  if (typeof ref === 'string' || typeof ref === 'number') return String(ref)
  if (typeof ref !== 'object' || ref === null) return ''
  const { user, _id, userId, id } = ref as UserRef
  return getUserId(user || _id || userId || id)
}

export type RoomRole = 'host' | 'admin' | 'user'

type RoomOfPeople = { host?: unknown; admins?: readonly unknown[] | null } | null | undefined

export function resolveRoomRole(room: RoomOfPeople, userId: string): RoomRole {
  if (!room || !userId) return 'user'
  if (getUserId(room.host) === userId) return 'host'
  return room.admins?.some((admin) => getUserId(admin) === userId) ? 'admin' : 'user'
}

/** The role of whoever asked for the room: those with the owner's powers count as its host. */
export const viewerRole = (room: (RoomOfPeople & { ownerPowers?: boolean }) | null, viewerId: string): RoomRole =>
  room?.ownerPowers ? 'host' : resolveRoomRole(room, viewerId)

/** A room's admin in the one form the app keeps. */
export type RoomAdmin = {
  _id: string
  userId: string
  username: string
  profilePicture: string
  vipLevel: number
  vip?: { level?: number }
  equippedFrameUrl: string | null
  age: number | null
  gender: string | null
  levelInfo?: { wealthLevel?: number; charmingLevel?: number }
}

/** Takes an admin in whatever form the server names one: a user, or a record around them. Null without an id. */
export function normalizeAdminUser(entry: unknown): RoomAdmin | null {
  const outer = fieldsOf(entry)
  const inner = outer.user ? fieldsOf(outer.user) : outer
  const id = getUserId(entry)
  if (!id) return null

  const both = (name: string) => inner[name] ?? outer[name]
  return {
    _id: id,
    userId: id,
    username: text(inner.username, outer.username, inner.userName, outer.userName) || 'Admin',
    profilePicture: text(
      inner.profilePicture,
      inner.userProfilePicture,
      outer.profilePicture,
      outer.userProfilePicture,
    ),
    vipLevel: [inner.vipLevel, fieldsOf(inner.vip).level, outer.vipLevel, fieldsOf(outer.vip).level].find(isThere) ?? 0,
    vip: both('vip'),
    equippedFrameUrl: both('equippedFrameUrl') ?? null,
    age: both('age') ?? null,
    gender: both('gender') ?? null,
    levelInfo: both('levelInfo'),
  } as RoomAdmin
}

const fieldsOf = (value: unknown): Record<string, unknown> =>
  typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : {}

const text = (...values: unknown[]): string => String(values.find(Boolean) ?? '')

const isThere = (value: unknown): boolean => value !== undefined && value !== null
