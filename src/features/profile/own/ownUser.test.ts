import { expect, test } from 'vitest'
import { countFollow } from './ownUser'

const own = { _id: 'ayse', following: ['can'], followingCount: 1, followerCount: 0 }

test.each<[string, Parameters<typeof countFollow>[1], Parameters<typeof countFollow>[2], object]>([
  ['a new follow', 'user_followed', { followerId: 'ayse', targetUserId: 'mert' }, { followingCount: 2 }],
  ['one that is counted already', 'user_followed', { followerId: 'ayse', targetUserId: 'can' }, { followingCount: 1 }],
  ['the end of one', 'user_unfollowed', { followerId: 'ayse', targetUserId: 'can' }, { followingCount: 0 }],
  ['a new fan', 'user_followed', { followerId: 'can', targetUserId: 'ayse' }, { followerCount: 1 }],
  ['the server knows better', 'user_followed', { targetUserId: 'ayse', newFollowersCount: 7 }, { followerCount: 7 }],
  ['never below none', 'user_unfollowed', { followerId: 'can', targetUserId: 'ayse' }, { followerCount: 0 }],
  ['other people', 'user_followed', { followerId: 'can', targetUserId: 'mert' }, own],
  ['no payload', 'user_followed', {}, own],
])('%s', (_name, event, news, expected) => expect(countFollow(own, event, news)).toMatchObject(expected))
