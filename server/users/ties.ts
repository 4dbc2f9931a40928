/*
 * Begins and ends follows, friend requests and friendships between two people. A request waits in
 * `friendRequests` under the id of whoever was asked until it is accepted, taken back, declined or
 * swept away by a block. Starting something refuses with a code when a rule forbids it, while
 * ending something that isn't there returns quietly, so that `endTies` can run through everything
 * without looking first. The change itself is made before anybody is told, because counts and
 * listeners read the state as it then stands.
 */
import type { SessionUser } from '@protocol/auth'
import type { UserServerEvents } from '@protocol/users'
import { writeOfFriendship } from '../chat/messages'
import { createHook } from '../core/hook'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify, notifyNowAndThen } from '../notifications/notify'
import { hasBlocked } from '../people/blocks'
import { follow, isFollowing, unfollow } from '../people/follows'
import { areFriends, befriend, part } from '../people/friends'
import { publicPerson } from '../people/publicPerson'
import { countsOf } from './counts'

/** Simulated people think about it for a moment. */
const ACCEPT_MS = 2000

declare module '../core/db' {
  interface Db {
    /** Who asked to be somebody's friend, by the id of whom they asked, the latest last. */
    friendRequests: Map<string, Set<string>>
  }
}

/**
 * `by` is the one whose step made the tie: the follower, or the one who accepted. Endings aren't
 * told here.
 */
const ties = createHook<{ kind: 'follow' | 'friends'; by: SessionUser; other: SessionUser }>()

/** `onTie(service, listener)`: for each new one. */
export const onTie = ties.on

// What people become to each other, by a call, a button or by themselves. Both sides hear of it.

export function startFollowing(service: Service, follower: SessionUser, other: SessionUser): void {
  // Blocks are looked at first, so a blocked pair hears of the block and not of an older follow.
  refuseBlocked(service, follower, other)
  if (isFollowing(follower, other)) refuse('ALREADY_FOLLOWING', 'You already follow this user.')
  follow(follower, other)
  ties.tell(service, { kind: 'follow', by: follower, other })
  tellOfFollow(service, 'user_followed', follower, other)
  notifyNowAndThen(service, other._id, { type: 'follow', from: follower._id, i18nKey: 'follow' })
}

export function stopFollowing(service: Service, follower: SessionUser, other: SessionUser): void {
  // Nobody is told of a count that didn't change when there was no follow.
  if (!isFollowing(follower, other)) return
  unfollow(follower, other)
  tellOfFollow(service, 'user_unfollowed', follower, other)
}

/**
 * Works one way only: that A has asked B says nothing about B asking A, so the order of the
 * arguments matters.
 */
export const hasAsked = ({ db }: Service, sender: SessionUser, receiver: SessionUser): boolean =>
  db.friendRequests.get(receiver._id)?.has(sender._id) ?? false

export function ask(service: Service, sender: SessionUser, receiver: SessionUser): void {
  const { clock, db, push } = service
  refuseBlocked(service, sender, receiver)
  if (areFriends(db, sender, receiver)) refuse('ALREADY_FRIENDS', 'You are friends already.')
  if (hasAsked(service, sender, receiver)) refuse('REQUEST_ALREADY_SENT', 'You have asked this user already.')
  // The first request to somebody creates the set. `add` gives back the same set, which is stored
  // again under the same key.
  db.friendRequests.set(receiver._id, (db.friendRequests.get(receiver._id) ?? new Set()).add(sender._id))

  const request = { senderId: sender._id, receiverId: receiver._id, senderName: fullName(sender) }
  if (!db.crowd.has(sender._id)) push.toUser(sender._id, 'friend_request_sent', request)
  notify(service, receiver._id, { type: 'friend_request', from: sender._id, i18nKey: 'friendRequest' })
  if (db.crowd.has(receiver._id)) {
    clock.at(clock.now() + ACCEPT_MS, () => {
      // The request may have been taken back in those two seconds. Without this second look
      // `accept` would refuse inside a timer, where nobody waits for the answer.
      if (hasAsked(service, sender, receiver)) accept(service, receiver, sender)
    })
    return
  }
  push.toUser(receiver._id, 'friend_request_received', {
    ...request,
    senderUsername: sender.username,
    senderProfilePicture: sender.profilePicture,
    senderAge: publicPerson(sender).age,
    senderGender: sender.gender,
    senderVip: sender.vip,
    senderLevelInfo: sender.levelInfo,
  })
}

/** Taken back by the one, or declined by the other. An answer that has been given stands. */
export function endRequest(service: Service, sender: SessionUser, receiver: SessionUser): void {
  // Accepting has already removed the request, so without this check a late cancel would look as
  // if it had worked.
  if (areFriends(service.db, sender, receiver)) refuse('ALREADY_FRIENDS', 'You are friends already.')
  // No set for the receiver, or no such request in it: both end here, and nobody is told.
  if (!service.db.friendRequests.get(receiver._id)?.delete(sender._id)) return
  tellBoth(service, sender, receiver, 'friend_request_cancelled', { senderId: sender._id, receiverId: receiver._id })
}

export function accept(service: Service, accepter: SessionUser, requester: SessionUser): void {
  const { db } = service
  // A second press changes nothing.
  if (areFriends(db, accepter, requester)) return
  if (!hasAsked(service, requester, accepter)) refuse('REQUEST_NOT_FOUND', 'This request is no longer open.', 404)
  db.friendRequests.get(accepter._id)?.delete(requester._id)
  // Two people may have asked each other. A request left over here would still be open after the
  // friendship ended.
  db.friendRequests.get(requester._id)?.delete(accepter._id)
  befriend(db, accepter, requester)
  ties.tell(service, { kind: 'friends', by: accepter, other: requester })
  tellBoth(service, accepter, requester, 'friend_request_accepted', {
    accepterId: accepter._id,
    requesterId: requester._id,
    accepterName: fullName(accepter),
  })
  notify(service, requester._id, { type: 'friend_accepted', from: accepter._id, i18nKey: 'friendAccepted' })
  writeOfFriendship(service, accepter, requester, true)
}

export function endFriendship(service: Service, user: SessionUser, friend: SessionUser): void {
  if (!areFriends(service.db, user, friend)) return
  part(service.db, user, friend)
  writeOfFriendship(service, user, friend, false)
}

/** What a block leaves of two people: nothing. */
export function endTies(service: Service, one: SessionUser, other: SessionUser): void {
  const { db } = service
  // Has to come before the loop: `endRequest` refuses while the two are friends, and that would
  // break off the rest.
  endFriendship(service, one, other)
  // Follows, requests and special follows each run one way, so both directions are cleared.
  for (const [from, to] of [
    [one, other],
    [other, one],
  ] as const) {
    stopFollowing(service, from, to)
    endRequest(service, from, to)
    db.specialFollows.get(from._id)?.delete(to._id)
  }
}

function refuseBlocked({ db }: Service, one: SessionUser, other: SessionUser): void {
  if (hasBlocked(db, one._id, other._id)) refuse('USER_BLOCKED', 'You have blocked this user.')
  if (hasBlocked(db, other._id, one._id)) refuse('USER_BLOCKED', 'You cannot reach this user.')
}

const fullName = ({ fullName: name, username }: SessionUser) => name ?? username

function tellOfFollow(
  service: Service,
  event: 'user_followed' | 'user_unfollowed',
  follower: SessionUser,
  other: SessionUser,
): void {
  // Counted after the change, and for the one who is followed: a follow on top of 120 gives 121.
  const newFollowersCount = countsOf(service.db, other).followerCount
  tellBoth(service, follower, other, event, { followerId: follower._id, targetUserId: other._id, newFollowersCount })
}

/** Simulated people have no app that listens. */
function tellBoth<Event extends keyof UserServerEvents>(
  { db, push }: Service,
  one: SessionUser,
  other: SessionUser,
  event: Event,
  data: UserServerEvents[Event],
): void {
  // The cast ties event and data together for the type checker. `tell` is called without `push`
  // before it, so `toUser` must not depend on `this`.
  const tell = push.toUser as (userId: string, event: Event, data: UserServerEvents[Event]) => void
  for (const { _id } of [one, other]) if (!db.crowd.has(_id)) tell(_id, event, data)
}
