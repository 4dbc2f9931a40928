import type { SessionUser } from '@protocol/auth'
import { beforeEach, expect, test, vi } from 'vitest'
import { kv } from '@/platform/storage/kv'
import { authEvents } from './buses'
import * as session from './session'

const store = new Map<string, string>()
const ayse: SessionUser = { _id: 'ayse', wallets: { yuvoCoins: 5 } }
const tokens = { accessToken: 'access' }
const signIn = (refreshToken?: string) =>
  session.setSession({ tokens: { accessToken: 'access', refreshToken }, user: ayse })

const heard: string[] = []
authEvents.on('AUTH_LOGIN', () => heard.push('in'))
authEvents.on('AUTH_LOGOUT', () => heard.push('out'))

beforeEach(() => {
  store.clear()
  store.set('fcmToken', 'push')
  heard.length = 0
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => store.get(key) ?? null,
    setItem: (key: string, text: string) => store.set(key, text),
    removeItem: (key: string) => store.delete(key),
  })
})

test('a sign-in without a refresh token leaves none of an older one', async () => {
  store.set('refreshToken', 'old')
  await signIn()
  expect(Object.fromEntries(store)).toEqual({ accessToken: 'access', user: JSON.stringify(ayse), fcmToken: 'push' })
  expect(heard).toEqual(['in'])
})

test.each([
  ['signing out', session.clearSession, []],
  ['a session that ended by itself', session.clearSessionPreserveFcm, ['fcmToken']],
])('%s', async (_name, clear, left) => {
  await signIn('refresh')
  const number = session.sessionNumber()
  const done = clear()
  // At once: answers that come while the store is still busy are late already.
  expect(session.sessionNumber()).toBeGreaterThan(number)
  await done
  expect([...store.keys()]).toEqual(left)
  expect(heard).toEqual(['in', 'out'])
})

test.each<[string, comes: () => Promise<void>, events: string[], left: (string | undefined)[]]>([
  ['the same person', () => signIn('new'), ['in'], ['new', 'push']],
  ['somebody else', () => session.setSession({ tokens, user: { _id: 'can' } }), ['out', 'in'], [undefined, undefined]],
  ['half a sign-in', () => session.setHalfSession({ tokens }), ['out'], [undefined, undefined]],
])('over a session comes %s', async (_name, comes, events, left) => {
  await signIn('refresh')
  heard.length = 0
  await comes()
  expect([heard, store.get('refreshToken'), store.get('fcmToken')]).toEqual([events, ...left])
  expect(store.get('accessToken')).toBe('access')
})

test.each<[string, comes: () => Promise<void>, events: string[]]>([
  ['whoever has filled in their profile', () => signIn('refresh'), ['in']],
  ['somebody else', () => session.setSession({ tokens: { accessToken: 'new' }, user: ayse }), ['out', 'in']],
  ['another one', () => session.setHalfSession({ tokens: { accessToken: 'new' } }), ['out']],
])('over half a session comes %s', async (_name, comes, events) => {
  await session.setHalfSession({ tokens })
  await comes()
  expect(heard).toEqual(events)
})

test('a store that fails', async () => {
  const broken = new Error('disk')
  vi.spyOn(kv, 'remove').mockRejectedValueOnce(broken)
  vi.spyOn(kv, 'set').mockRejectedValueOnce(broken)
  vi.spyOn(kv, 'get').mockRejectedValueOnce(broken)

  await expect(session.clearSession()).rejects.toBe(broken)
  await expect(signIn('refresh')).rejects.toBe(broken)
  expect(await session.getUser()).toBeNull()
  expect(heard).toEqual(['out'])
})

test('renewed tokens that a full phone refuses hold until it has others', async () => {
  await signIn('refresh')
  const tokens = () => Promise.all([session.getAccessToken(), session.getRefreshToken()])
  const full = vi.spyOn(kv, 'set').mockRejectedValue(new Error('disk'))
  for (const n of [2, 3]) {
    await Promise.all([session.setAccessToken(`access-${n}`), session.setRefreshToken(`refresh-${n}`)])
    expect(await tokens()).toEqual([`access-${n}`, `refresh-${n}`])
  }
  store.set('refreshToken', 'of another window')
  expect(await tokens()).toEqual(['access-3', 'of another window'])

  full.mockRestore()
  await session.setAccessToken('access-4')
  expect([await tokens(), store.get('accessToken')]).toEqual([['access-4', 'of another window'], 'access-4'])
})

test('a refused token never outlives its session, even where the old one stays on the phone', async () => {
  await signIn('refresh')
  vi.spyOn(kv, 'set').mockRejectedValueOnce(new Error('disk'))
  await session.setAccessToken('access-2')
  vi.spyOn(kv, 'remove').mockResolvedValueOnce()
  await session.clearSession()
  expect(await session.getAccessToken()).toBe('access')

  await session.clearSession()
  vi.spyOn(kv, 'set').mockRejectedValueOnce(new Error('disk'))
  await expect(session.setAccessToken('access-3')).rejects.toThrow('disk')
  expect(await session.getAccessToken()).toBeNull()
})

test.each(['', '<html>', '"text"', '[]', 'null'])(
  'an unreadable stored user %s counts as none and stays',
  async (text) => {
    store.set('user', text)
    await session.updateUser((user) => ({ ...user, age: 30 }))
    expect(await session.getUser()).toBeNull()
    expect(store.get('user')).toBe(text)
  },
)

test('changes of the user follow one another, and none reaches the next person', async () => {
  await signIn('refresh')
  const addCoin = () =>
    session.updateUser((user) => ({ ...user, wallets: { yuvoCoins: (user.wallets?.yuvoCoins ?? 0) + 1 } }))

  await Promise.all([addCoin(), addCoin()])
  expect((await session.getUser())?.wallets?.yuvoCoins).toBe(7)

  addCoin()
  session.clearSession()
  addCoin()
  await session.setSession({ tokens: { accessToken: 'access' }, user: { _id: 'can' } })
  expect(await session.getUser()).toEqual({ _id: 'can' })
})

test('half a sign-up that the service completes later counts as a sign-in', async () => {
  await session.setHalfSession({ tokens: { accessToken: 'access' } })
  expect(heard).toEqual([])
  await session.keepAccount(session.sessionNumber(), { user: ayse })
  await session.keepAccount(session.sessionNumber(), { user: ayse })
  expect(heard).toEqual(['in'])
})

test.each<[string, Parameters<typeof session.keepAccount>[1], left: object]>([
  ['tokens and user', { tokens: { accessToken: 'a2', refreshToken: 'r2' }, user: { _id: 'new' } }, ['a2', 'r2', 'new']],
  ['an access token alone', { tokens: { accessToken: 'a2' } }, ['a2', 'refresh', 'ayse']],
  ['a user alone', { user: { _id: 'new' } }, ['access', 'refresh', 'new']],
])(
  'an answer brings %s: in one step, without an event, and never after the session has ended',
  async (_name, news, left) => {
    const texts = () => [store.get('accessToken'), store.get('refreshToken'), JSON.parse(store.get('user') ?? '{}')._id]
    await signIn('refresh')
    const number = session.sessionNumber()
    const write = vi.spyOn(kv, 'set')
    expect(await session.keepAccount(number, news)).toBe(true)
    expect([texts(), write.mock.calls.length, heard]).toEqual([left, 1, ['in']])

    // Signed out, and somebody else has come.
    session.clearSession()
    const late = session.keepAccount(number, news)
    await session.setSession({ tokens: { accessToken: 'can' }, user: { _id: 'can' } })
    expect([await late, await session.keepAccount(number, news)]).toEqual([false, false])
    expect(texts()).toEqual(['can', undefined, 'can'])
  },
)
