import { ApiError } from '@protocol/apiError'
import type { SessionUser } from '@protocol/auth'
import { beforeEach, expect, test, vi } from 'vitest'
import { clearSession, getUser, setSession } from '@/core/session'
import { expectBalance, hearOfWallet, refreshWallet, setWalletInStorage } from './wallet'

const { call } = vi.hoisted(() => ({ call: vi.fn() }))
vi.mock('@/core/calls/call', () => ({ call }))

const memory = new Map<string, string>()
const writes = vi.fn((key: string, value: string) => memory.set(key, value))
vi.stubGlobal('localStorage', {
  getItem: (key: string) => memory.get(key) ?? null,
  setItem: writes,
  removeItem: (key: string) => memory.delete(key),
})

const signIn = (_id: string, yuvoCoins: number) =>
  setSession({ tokens: { accessToken: _id }, user: { _id, wallets: { yuvoCoins, diamonds: 7 } } as SessionUser })
const wallets = async () => (await getUser())?.wallets
/** The server's own balance, once it answers. */
const server = (yuvoCoins: number) =>
  call.mockResolvedValue({ user: { _id: 'can', wallets: { yuvoCoins, diamonds: 7 } } })
const broken = () => call.mockRejectedValue(new ApiError('network', ''))

beforeEach(async () => {
  call.mockReset()
  await signIn('can', 100)
})

test.each<[string, object, object]>([
  ['numbers on top', { yuvoCoins: 40 }, { yuvoCoins: 40, diamonds: 7 }],
  [
    'in `wallets`, with one on top that wins',
    { yuvoCoins: 0, wallets: { yuvoCoins: 5, diamonds: 6 } },
    { yuvoCoins: 0, diamonds: 6 },
  ],
  ['a text in place of a number', { yuvoCoins: '40', diamonds: 3 }, { yuvoCoins: 100, diamonds: 3 }],
  ['no number at all, so the server is asked', { wallets: { yuvoCoins: '40' } }, { yuvoCoins: 900, diamonds: 7 }],
])('a notice with %s', async (_name, news, expected) => {
  server(900)
  await hearOfWallet(news)
  expect(await wallets()).toEqual(expected)
})

test('a hundred notices at once are written a few times, the last one last', async () => {
  writes.mockClear()
  await Promise.all(Array.from({ length: 100 }, (_, i) => setWalletInStorage({ yuvoCoins: i })))
  expect(await wallets()).toMatchObject({ yuvoCoins: 99 })
  expect(writes.mock.calls.length).toBeLessThan(5)
})

test.each<[string, () => unknown, number]>([
  ['a wallet that can be read', () => server(70), 70],
  ['a broken line, so the answer counts', broken, 60],
])('what a purchase leaves: %s', async (_name, answer, expected) => {
  const take = expectBalance()
  answer()
  await take(60)
  expect(await wallets()).toMatchObject({ yuvoCoins: expected })
})

test('a notice is newer than the answer and the read that it overtakes', async () => {
  const take = expectBalance()
  await hearOfWallet({ yuvoCoins: 55 })
  await take(60)
  expect(await wallets()).toMatchObject({ yuvoCoins: 55 })

  let answer = (_: object) => {}
  call.mockReturnValue(new Promise((resolve) => (answer = resolve)))
  const read = refreshWallet()
  await hearOfWallet({ yuvoCoins: 50 })
  answer({ user: { _id: 'can', wallets: { yuvoCoins: 60 } } })
  await read
  expect(await wallets()).toMatchObject({ yuvoCoins: 50 })
})

test('nothing of one account reaches the next', async () => {
  const take = expectBalance()
  broken()
  const late = setWalletInStorage({ yuvoCoins: 1 })
  const later = setWalletInStorage({ yuvoCoins: 2 })
  await clearSession()
  await signIn('ayse', 500)
  await Promise.all([late, later, take(60)])
  expect(await wallets()).toMatchObject({ yuvoCoins: 500 })
})
