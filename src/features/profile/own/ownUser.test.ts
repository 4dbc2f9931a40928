import type { SessionUser } from '@protocol/auth'
import { beforeEach, expect, test, vi } from 'vitest'
import { getUser, setSession, updateUser } from '@/core/session'
import { getUserProfile } from '@/features/auth/authApi'
import { countFollow, refreshOwnUser } from './ownUser'

vi.mock('@/features/auth/authApi', () => ({ getUserProfile: vi.fn() }))

const signIn = (user: SessionUser) => setSession({ tokens: { accessToken: user._id }, user })

const memory = new Map<string, string>()
vi.stubGlobal('localStorage', {
  getItem: (key: string) => memory.get(key) ?? null,
  setItem: (key: string, text: string) => memory.set(key, text),
  removeItem: (key: string) => memory.delete(key),
})

/** The server answers once `meanwhile` has happened. */
const answerAfter = (meanwhile: () => Promise<void>, user: SessionUser) =>
  vi.mocked(getUserProfile).mockImplementationOnce(async () => {
    await meanwhile()
    return { user }
  })

beforeEach(() => signIn({ _id: 'ayse', friendCount: 1, wallets: { yuvoCoins: 500 } }))

test('what has changed while the answer was on its way is newer than the answer', async () => {
  const spend = () => updateUser((user) => ({ ...user, wallets: { yuvoCoins: 400 } }))
  answerAfter(spend, { _id: 'ayse', friendCount: 2, wallets: { yuvoCoins: 500 } })
  await refreshOwnUser()
  expect(await getUser()).toEqual({ _id: 'ayse', friendCount: 2, wallets: { yuvoCoins: 400 } })
})

test('a late answer changes nothing for the next person', async () => {
  answerAfter(() => signIn({ _id: 'can' }), { _id: 'ayse' })
  await expect(refreshOwnUser()).rejects.toMatchObject({ kind: 'abandoned' })
  expect(await getUser()).toEqual({ _id: 'can' })
})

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
