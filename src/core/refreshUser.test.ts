import type { SessionUser } from '@protocol/auth'
import { beforeEach, expect, test, vi } from 'vitest'
import { call } from './calls/call'
import { hearOf, readUser, refreshUser } from './refreshUser'
import { getUser, setSession, updateUser } from './session'

vi.mock('./calls/call', () => ({ call: vi.fn() }))

const signIn = (user: SessionUser) => setSession({ tokens: { accessToken: user._id }, user })

const memory = new Map<string, string>()
vi.stubGlobal('localStorage', {
  getItem: (key: string) => memory.get(key) ?? null,
  setItem: (key: string, text: string) => memory.set(key, text),
  removeItem: (key: string) => memory.delete(key),
})

/** The server answers once `meanwhile` has happened. */
const answerAfter = (meanwhile: () => Promise<void>, user: SessionUser) =>
  vi.mocked(call).mockImplementationOnce(async () => {
    await meanwhile()
    return { user }
  })

beforeEach(() => signIn({ _id: 'ayse', friendCount: 1, wallets: { yuvoCoins: 500 } }))

test.each<[string, () => Promise<void>, number]>([
  ['a change', () => updateUser((user) => ({ ...user, wallets: { yuvoCoins: 400 } })), 400],
  ['news that it is what it was', async () => void hearOf('wallets'), 500],
  ['nothing', async () => {}, 300],
])('while the answer is on its way comes %s', async (_case, meanwhile, yuvoCoins) => {
  answerAfter(meanwhile, { _id: 'ayse', friendCount: 2, wallets: { yuvoCoins: 300 } })
  await readUser()
  expect(await getUser()).toEqual({ _id: 'ayse', friendCount: 2, wallets: { yuvoCoins } })
})

test('whoever asks during a read gets the next one, which all who wait share', async () => {
  answerAfter(async () => {}, { _id: 'ayse', age: 1 })
  answerAfter(async () => {}, { _id: 'ayse', age: 2 })
  await Promise.all([refreshUser(), refreshUser(), refreshUser()])
  expect(await getUser()).toMatchObject({ age: 2 })
})

test('a late answer changes nothing for the next person', async () => {
  answerAfter(() => signIn({ _id: 'can' }), { _id: 'ayse' })
  await expect(readUser()).rejects.toMatchObject({ kind: 'abandoned' })
  expect(await getUser()).toEqual({ _id: 'can' })
})
