import { ApiError } from '@protocol/apiError'
import type { GiftSendResult, NewGift } from '@protocol/gifts'
import { beforeEach, expect, test, vi } from 'vitest'
import { type ApiRequest, send } from '@/core/calls/apiClient'
import { clearSession } from '@/core/session'
import { dialog } from '@/ui/sheets/dialog'
import type { GiftPlace } from './newGift'
import { newGift } from './newGift'
import { type Giver, sendGift } from './sendGift'

vi.mock('@/core/calls/apiClient', () => ({ send: vi.fn() }))
vi.mock('@/platform/network', () => ({ network: { subscribe: () => () => {} } }))
vi.mock('@/features/wallet/wallet', () => ({
  expectBalance: () => async () => {},
  refreshWallet: async () => told.push('balance'),
}))

const place: GiftPlace = {
  context: 'room',
  roomId: 'room',
  participants: [{ id: 'ayse', name: 'Ayşe' }, null, { id: 'can', name: 'Can' }],
  coinBalance: 0,
}
const battle = { isActive: true, roomId: 'room' }

test.each<[string, string[], Partial<GiftPlace>, Partial<NewGift>]>([
  ['one', ['ayse'], {}, { recipientId: 'ayse', roomId: 'room' }],
  ['several', ['can', 'ayse'], {}, { recipientId: ['can', 'ayse'], roomId: 'room' }],
  ['in a conversation', ['ayse'], { context: 'chat', activeBattle: battle }, { recipientId: 'ayse', context: 'chat' }],
  [
    'a battle, some without a seat',
    ['can', 'ben', 'ayse'],
    { activeBattle: { ...battle, battleId: 'battle' } },
    { recipientId: ['can', 'ben', 'ayse'], roomId: 'room', battleId: 'battle', seatNumbers: [3, null, 1] },
  ],
  [
    'a battle without an id of its own, one',
    ['can'],
    { activeBattle: battle },
    { recipientId: 'can', roomId: 'room', battleId: 'room', seatNumber: 3 },
  ],
  [
    'a battle, one without a seat',
    ['ben'],
    { activeBattle: battle },
    { recipientId: 'ben', roomId: 'room', battleId: 'room' },
  ],
  [
    'a battle that is over',
    ['can'],
    { activeBattle: { ...battle, isActive: false } },
    { recipientId: 'can', roomId: 'room' },
  ],
])('what is sent: %s', (_name, recipientIds, more, body) => {
  const snapshot = { gift: { id: 'rose' }, recipientIds, quantity: 7 }
  expect(newGift(snapshot, 3, { ...place, ...more })).toEqual({
    giftId: 'rose',
    quantity: 21,
    context: 'room',
    ...body,
  })
})

type Fault = 'before' | 'after' | 'never'

/** As the service does it: a repeated key gets its first answer, and nothing moves again. */
const server = { coins: 100, answers: new Map<unknown, unknown>(), lost: [] as Fault[] }
const lostAnswer = new ApiError('network', '')

async function answer({ headers, body, timeoutMs }: ApiRequest): Promise<unknown> {
  const key = headers?.['Idempotency-Key']
  const fault = server.lost.shift()
  if (fault === 'before') throw lostAnswer
  if (!server.answers.has(key)) {
    const price = 10 * (body as NewGift).quantity
    const data = { available: server.coins }
    if (price > server.coins) throw new ApiError('refused', '', { error: 'INSUFFICIENT_COINS', data: { data } })
    server.coins -= price
    server.answers.set(key, { newBalance: server.coins })
  }
  if (fault === 'never') await new Promise((resolve) => setTimeout(resolve, timeoutMs ?? 30_000))
  if (fault) throw lostAnswer
  return server.answers.get(key)
}

let shown: GiftSendResult[] = []
let told: string[] = []
let visit = new AbortController()
const give = (more: Partial<Giver> = {}, quantity = 1) =>
  sendGift(
    {
      ...place,
      listenerMembers: [],
      signal: visit.signal,
      onRecharge: () => {},
      onGiftSent: (result) => shown.push(result),
      ...more,
    },
    { gift: { _id: 'rose', name: 'Rose', coinPrice: 10 }, recipientIds: ['can'], quantity },
    1,
  )

beforeEach(() => {
  Object.assign(server, { coins: 100, answers: new Map(), lost: [] })
  shown = []
  told = []
  visit = new AbortController()
  vi.mocked(send).mockImplementation(answer)
  vi.spyOn(dialog, 'tell').mockImplementation(async ({ title, message }) => void told.push(`${title}: ${message}`))
  vi.spyOn(dialog, 'ask').mockImplementation(async ({ title }) => told.push(title) < 0)
})

async function patiently<Answer>(run: () => Promise<Answer>): Promise<Answer> {
  vi.useFakeTimers()
  const answer = run()
  await vi.advanceTimersByTimeAsync(20_000)
  vi.useRealTimers()
  return answer
}

test('two equal gifts are paid twice, however fast they follow each other', async () => {
  expect(await Promise.all([give(), give()])).toEqual([
    { ok: true, newBalance: 90 },
    { ok: true, newBalance: 80 },
  ])
  expect(shown).toHaveLength(2)
})

test.each<[string, Fault[]]>([
  ['was carried out', ['after']],
  ['was carried out in silence', ['never']],
  ['never arrived', ['before']],
])('a gift that %s, its answer lost, is paid and shown once, and nobody is told', async (_name, lost) => {
  server.lost = lost
  // The balance may be that of the first try.
  expect(await patiently(give)).toEqual({ ok: true, newBalance: null })
  expect([server.coins, shown.length, told]).toEqual([90, 1, []])
})

const LOOK = 'Rose → Can: No answer came. It may be done all the same: look before you try again.'

test.each<[string, Fault[]]>([
  ['whatever is asked', ['after', 'before', 'before', 'before']],
  ['in silence', ['never', 'never']],
])('lost for good, %s: they are told to look, and the next rose is another one', async (_name, lost) => {
  server.lost = lost
  expect(await patiently(give)).toEqual({ ok: false, insufficient: false, available: null })
  expect(await give()).toEqual({ ok: true, newBalance: 80 })
  expect([server.coins, shown.length, told]).toEqual([80, 1, ['balance', LOOK]])
})

test('too dear: they are told what they have', async () => {
  expect(await give({}, 11)).toEqual({ ok: false, insufficient: true, available: 100 })
  expect(told).toEqual(['Not Enough Coins'])
})

test('what is paid counts as sent, whatever its show does', async () => {
  const onGiftSent = () => {
    throw new Error('no such seat')
  }
  expect(await give({ onGiftSent })).toMatchObject({ ok: true })
  expect(told).toEqual([])
})

test.each<[string, () => unknown, string[]]>([
  ['in another room', () => visit.abort(), ['balance', LOOK]],
  ['signed out', clearSession, []],
])('%s by now: nothing is sent again, and they hear %j', async (_name, leave, words) => {
  vi.mocked(send).mockImplementationOnce(async () => {
    leave()
    throw lostAnswer
  })
  expect(await give()).toMatchObject({ ok: false })
  expect([server.coins, told]).toEqual([100, words])
})
