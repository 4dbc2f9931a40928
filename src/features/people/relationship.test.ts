import type { PublicProfile, Relationship } from '@protocol/users'
import { expect, test } from 'vitest'
import { changeProfile, deriveFollowing, followInList, type PersonEvent, setFollowing } from './relationship'

const stats = { followersCount: 5, followingCount: 2 }
const can: PublicProfile = { _id: 'can', username: 'Can', stats }
const like = (relationship: Relationship): PublicProfile => ({ ...can, relationship })

const follows = (followerId: string, targetUserId: string, newFollowersCount?: number): PersonEvent => ({
  event: 'user_followed',
  followerId,
  targetUserId,
  newFollowersCount,
})
const asks = (step: 'sent' | 'received' | 'cancelled', senderId: string, receiverId: string): PersonEvent => ({
  event: `friend_request_${step}`,
  senderId,
  receiverId,
})

test.each<[string, Partial<PublicProfile>]>([
  ['the relationship', { relationship: { isFollowing: true } }],
  ['the profile itself', { isFollowing: true }],
  ['a word', { followStatus: 'following' }],
  ['the friendship', { friendship: { isFollowing: true } }],
])('who is followed says %s, until that ends', (_name, told) => {
  const profile = { ...can, ...told }
  expect(deriveFollowing(profile)).toBe(true)
  const after = setFollowing(profile, false)
  expect([deriveFollowing(after), after.stats]).toEqual([false, { ...stats, followersCount: 4 }])
})

test('a follow that is refused leaves the counts as they were, whatever came meanwhile', () => {
  const followed = setFollowing(setFollowing(can, true), true)
  expect(followed.stats?.followersCount).toBe(6)
  const another = changeProfile(followed, follows('deniz', 'can', 7), 'ayse')
  expect(setFollowing(another, false).stats?.followersCount).toBe(6)
  expect(setFollowing({ _id: 'can' }, true).stats).toBeUndefined()
})

/** Ayşe looks at Can. */
const tell = (profile: PublicProfile, event: PersonEvent) => {
  const after = changeProfile(profile, event, 'ayse')
  // What comes twice changes nothing more.
  expect(changeProfile(after, event, 'ayse')).toBe(after)
  return after
}

test.each<[string, PublicProfile, PersonEvent, followers: number, isFollowing: boolean]>([
  ['she follows him', can, follows('ayse', 'can', 6), 6, true],
  ['she follows him, without a count', can, follows('ayse', 'can'), 6, true],
  ['she has shown it already', setFollowing(can, true), follows('ayse', 'can', 6), 6, true],
  ['another follows him', can, follows('deniz', 'can', 6), 6, false],
  ['he follows her', can, follows('can', 'ayse', 9), 5, false],
  ['she leaves him', like({ isFollowing: true }), { ...follows('ayse', 'can', 4), event: 'user_unfollowed' }, 4, false],
  ['nobody is named', can, { event: 'user_followed' }, 5, false],
])('%s', (_name, before, event, followers, isFollowing) => {
  const after = tell(before, event)
  expect([after.stats?.followersCount, deriveFollowing(after)]).toEqual([followers, isFollowing])
})

const [sent, received] = [{ hasSentFriendRequest: true }, { hasReceivedFriendRequest: true }]
const friends = { isFriend: true, hasSentFriendRequest: false, hasReceivedFriendRequest: false }

test.each<[string, Relationship, PersonEvent, Relationship]>([
  ['she asks him', {}, asks('sent', 'ayse', 'can'), sent],
  ['he asks her', {}, asks('received', 'can', 'ayse'), received],
  ['he asks another', {}, asks('received', 'can', 'deniz'), {}],
  ['she takes it back', sent, asks('cancelled', 'ayse', 'can'), { hasSentFriendRequest: false }],
  ['he takes it back', received, asks('cancelled', 'can', 'ayse'), { hasReceivedFriendRequest: false }],
  ['he accepts', sent, { event: 'friend_request_accepted', accepterId: 'can', requesterId: 'ayse' }, friends],
  ['she accepts', received, { event: 'friend_request_accepted', accepterId: 'ayse', requesterId: 'can' }, friends],
  ['he accepts another', {}, { event: 'friend_request_accepted', accepterId: 'can', requesterId: 'deniz' }, {}],
])('%s', (_name, before, event, after) => {
  expect(tell(like(before), event).relationship).toMatchObject(after)
})

test('who comes and goes is seen at once', () => {
  const gone = tell({ ...can, isOnline: true }, { event: 'user_offline', userId: 'can', lastActive: 'now' })
  expect(gone).toMatchObject({ isOnline: false, lastActive: 'now' })
  expect(tell(gone, { event: 'user_online', userId: 'deniz' })).toBe(gone)
  expect(tell(gone, { event: 'user_online', userId: 'can' })).toMatchObject({ isOnline: true, lastActive: undefined })
})

test('the viewer knows whom they follow, and how many', () => {
  const user = { _id: 'ayse', following: ['deniz'], followingCount: 1 }
  const followed = followInList(user, 'can', true)
  expect(followed).toMatchObject({ following: ['deniz', 'can'], followingCount: 2 })
  expect(followInList(followed, 'can', true)).toBe(followed)
  expect(followInList(followed, 'can', false)).toEqual(user)
})
