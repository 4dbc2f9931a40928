import type { SessionUser } from '@protocol/auth'
import axios from 'axios'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { clearSession, getUser, setSession } from '@/core/session'
import { checkAuth, userIn } from './firstRoute'

const ayse: SessionUser = { _id: 'ayse', location: 'Turkey' }
const can: SessionUser = { _id: 'can', location: 'Germany' }
const answer = (user: unknown) => Promise.resolve({ data: { data: { user } } })
const fails = () => Promise.reject(new Error('timeout of 10000ms exceeded'))
const signIn = (user: SessionUser) => setSession({ tokens: { accessToken: 'token' }, user })

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'warn').mockReturnValue()
  const stored = new Map<string, string>()
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => stored.set(key, text),
    removeItem: (key: string) => stored.delete(key),
  })
})
afterEach(() => void vi.useRealTimers())

async function start(get: () => Promise<unknown>) {
  const asked = vi.spyOn(axios, 'get').mockImplementation(get)
  const route = checkAuth()
  await vi.advanceTimersByTimeAsync(2000)
  return { route: await route, asked }
}

test('without a token nothing is asked', async () => {
  const { route, asked } = await start(fails)
  expect(route).toBe('Login')
  expect(asked).not.toHaveBeenCalled()
})

test.each<[string, () => Promise<unknown>, string]>([
  ['complete', () => answer(ayse), 'MainTabs'],
  ['without a country', () => answer({ _id: 'ayse' }), 'CompleteProfile'],
  ['a country, but no profile', () => answer({ ...ayse, profileCompleted: false }), 'CompleteProfile'],
  ['banned', () => answer({ ...ayse, isBanned: true }), 'Banned'],
  ['banned, as a text', () => answer({ ...ayse, isBanned: 'true' }), 'Banned'],
  ['not banned, as texts', () => answer({ ...ayse, isBanned: 'false', isAdvancedBanned: '0' }), 'MainTabs'],
  ['both bans', () => answer({ ...ayse, isBanned: true, isAdvancedBanned: true }), 'DeviceBanned'],
  ['no answer: the stored user decides', fails, 'MainTabs'],
  ["a proxy's page: the stored user decides", () => Promise.resolve({ data: '<html>' }), 'MainTabs'],
])('signed in, %s', async (_name, get, route) => {
  await signIn(ayse)
  expect((await start(get)).route).toBe(route)
  expect((await getUser())?._id).toBe('ayse')
})

test('an answer for somebody who has left meanwhile changes nothing', async () => {
  await signIn(ayse)
  const { route } = await start(async () => {
    await clearSession()
    await signIn(can)
    return answer({ ...ayse, isBanned: true })
  })
  expect(route).toBe('MainTabs')
  expect(await getUser()).toEqual(can)
})

test.each<[string, unknown, SessionUser | null]>([
  ['data.user', { data: { user: ayse } }, ayse],
  ['data', { data: ayse }, ayse],
  ['the whole body, with "id"', { id: 'x' }, { id: 'x' } as unknown as SessionUser],
  ['an empty user', { data: { user: {} } }, null],
  ['a list', [ayse], null],
  ['nothing', undefined, null],
])('finds the user in %s', (_name, body, user) => expect(userIn(body)).toEqual(user))
