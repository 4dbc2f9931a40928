/*
 * Puts together a person's page for one viewer: names, presence, counts, glory and how the two
 * stand to each other. On their own page, a copy with empty vipSettings is used where settings
 * could hide something, so they see what others may not.
 */
import type { SessionUser } from '@protocol/auth'
import type { PublicProfile, Relationship } from '@protocol/users'
import type { Service } from '../core/service'
import { postsFor } from '../feed/posts'
import { hasBlocked } from '../people/blocks'
import { isFollowing } from '../people/follows'
import { areFriends } from '../people/friends'
import { isVerified, publicPerson } from '../people/publicPerson'
import { presenceOf } from '../room/presence'
import { namedRecord } from '../room/roomUser'
import { countsOf } from './counts'
import { gloryOf } from './glory'
import { hasAsked } from './ties'

/** Somebody's page, as the viewer gets it. */
export function profileOf(service: Service, person: SessionUser, viewer: SessionUser): PublicProfile {
  const { followerCount, followingCount } = countsOf(service.db, person)
  // What they hide, they hide from others.
  const open = person === viewer ? { ...person, vipSettings: {} } : person
  // Where keys meet, later spreads win over earlier ones, so their order matters. relationshipOf
  // gets person, not open: the copy would make isSelf false on one's own page.
  return {
    ...namedRecord(person),
    ...publicPerson(open),
    dateOfBirth: open.vipSettings?.hideAge ? undefined : person.dateOfBirth,
    createdAt: person.createdAt,
    isVerified: isVerified(person),
    ...presenceOf(service, open, viewer),
    stats: {
      followersCount: followerCount,
      followingCount,
      postsCount: postsFor(service.db, viewer._id, ({ authorId }) => authorId === person._id).length,
    },
    glory: gloryOf(service.db, person._id),
    relationship: relationshipOf(service, person, viewer),
  }
}

/**
 * The order of the two matters for hasAsked: viewer first for a request they sent, person first
 * for one they received.
 */
const relationshipOf = (service: Service, person: SessionUser, viewer: SessionUser): Relationship => ({
  isSelf: person === viewer,
  isFollowing: isFollowing(viewer, person),
  isFriend: areFriends(service.db, viewer, person),
  hasSentFriendRequest: hasAsked(service, viewer, person),
  hasReceivedFriendRequest: hasAsked(service, person, viewer),
  isBlocked: hasBlocked(service.db, viewer._id, person._id),
})
