import type { SessionUser } from '@protocol/auth'
import type { PublicProfile, Relationship } from '@protocol/users'
import { refuse } from '../core/refuse'
import type { Area, Service } from '../core/service'
import { areFriends } from '../people/friends'
import { block } from '../rooms/order'
import { hiddenIdOf, isHidden, ownRecord, roomUser } from '../rooms/roomUser'
import { follow, followersOf, unfollow } from './follows'

const LONGEST_PAGE = 100

declare module '../core/db' {
  interface Db {
    /** Who asked to be somebody's friend, by the id of whom they asked. */
    friendRequests: Map<string, Set<string>>
  }
}

/** Who people are to each other. */
export const area: Area = (service) => {
  const { db, route, seed } = service
  seed('friendRequests', () => new Map())

  const find = (id: string): SessionUser => db.people.get(id) ?? refuse('USER_NOT_FOUND', 'There is no such user.')
  const findOther = (id: string, user: SessionUser, code = 'VALIDATION_ERROR'): SessionUser =>
    id === user._id ? refuse(code, 'This works with others only.') : find(id)

  route('GET /users/:id', ({ user, params }) => ({ user: profileOf(service, find(params.id), user) }))

  route('POST /users/:id/follow', ({ user, params }) => {
    const other = findOther(params.id, user)
    if (db.blocks.get(other._id)?.has(user._id)) refuse('USER_BLOCKED', 'You cannot follow this user.')
    if (user.following?.includes(other._id)) refuse('ALREADY_FOLLOWING', 'You already follow this user.')
    follow(user, other)
  })
  route('DELETE /users/:id/follow', ({ user, params }) => unfollow(user, find(params.id)))

  route('POST /users/:id/friend-request', ({ user, params }) => {
    const other = findOther(params.id, user, 'CANNOT_SEND_TO_SELF')
    const requests = db.friendRequests.get(other._id) ?? new Set()
    if (areFriends(user, other)) refuse('ALREADY_FRIENDS', 'You are friends already.')
    if (db.blocks.get(other._id)?.has(user._id)) refuse('USER_BLOCKED', 'You cannot send this user a request.')
    if (requests.has(user._id)) refuse('REQUEST_ALREADY_SENT', 'You have asked this user already.')
    db.friendRequests.set(other._id, requests.add(user._id))
  })

  route('POST /users/:id/block', ({ user, params }) => block(service, user, findOther(params.id, user)._id))

  route('GET /users/:id/followers', ({ params }) => {
    const size = Math.min(Math.max(Number(params.limit) || 10, 1), LONGEST_PAGE)
    const end = Math.max(Number(params.page) || 1, 1) * size
    const all = followersOf(db, params.id)
    const followers = all.slice(end - size, end).map((follower) => ({
      ...roomUser(follower),
      _id: follower._id,
      followers: followersOf(db, follower._id).map(({ _id }) => _id),
    }))
    return { followers, pagination: { hasMore: all.length > end } }
  })
}

/** With the mark of those who hide: apps mask them, profile pages don't. */
function profileOf(service: Service, person: SessionUser, viewer: SessionUser): PublicProfile {
  const { connections, db } = service
  const isInRoom = () => [...db.rooms.values()].some(({ people }) => people.has(person._id))
  return {
    ...ownRecord(person),
    _id: person._id,
    bio: person.bio,
    hiddenId: isHidden(person) ? hiddenIdOf(person) : undefined,
    isOnline: connections.of(person._id).length > 0 || isInRoom(),
    stats: { followersCount: person.followerCount, followingCount: person.followingCount },
    relationship: relationshipOf(service, person, viewer),
  }
}

const relationshipOf = ({ db }: Service, person: SessionUser, viewer: SessionUser): Relationship => ({
  isSelf: person === viewer,
  isFollowing: viewer.following?.includes(person._id) ?? false,
  isFriend: person !== viewer && areFriends(viewer, person),
  hasSentFriendRequest: db.friendRequests.get(person._id)?.has(viewer._id) ?? false,
  hasReceivedFriendRequest: db.friendRequests.get(viewer._id)?.has(person._id) ?? false,
  isBlocked: db.blocks.get(viewer._id)?.has(person._id) ?? false,
})
