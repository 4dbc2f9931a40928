import type { SessionUser } from '@protocol/auth'

/** Friends follow each other. */
export const areFriends = (one: SessionUser, other: SessionUser): boolean =>
  Boolean(one.following?.includes(other._id) && other.following?.includes(one._id))

export function befriend(one: SessionUser, other: SessionUser): void {
  if (areFriends(one, other)) return
  one.following = [...new Set([...(one.following ?? []), other._id])]
  other.following = [...new Set([...(other.following ?? []), one._id])]
  one.friendCount = (one.friendCount ?? 0) + 1
  other.friendCount = (other.friendCount ?? 0) + 1
}
