type UserRef = { user?: unknown; _id?: unknown; userId?: unknown; id?: unknown }

/** The id behind whatever form a record refers to a user in; '' when there is none. */
export function getUserId(ref: unknown): string {
  if (typeof ref === 'string' || typeof ref === 'number') return String(ref)
  if (typeof ref !== 'object' || ref === null) return ''
  const { user, _id, userId, id } = ref as UserRef
  return getUserId(user ?? _id ?? userId ?? id)
}

export type RoomRole = 'host' | 'admin' | 'user'

type RoomOfPeople = { host?: unknown; admins?: readonly unknown[] } | null | undefined

export function resolveRoomRole(room: RoomOfPeople, userId: string): RoomRole {
  if (!room || !userId) return 'user'
  if (getUserId(room.host) === userId) return 'host'
  return room.admins?.some((admin) => getUserId(admin) === userId) ? 'admin' : 'user'
}
