import { ApiError } from '@protocol/apiError'
import type { LuckyPouch, NewPouch } from '@protocol/pouches'
import { beforeEach, expect, test, vi } from 'vitest'
import type { AppSocket } from '@/core/connection/socket'
import { followSocket } from '@/features/visit/line/roomSocket'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { grabPouch, sendPouch } from './pouchRequests'
import './pouchState'

const { server } = vi.hoisted(() => ({ server: { answer: async (): Promise<unknown> => null } }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('@/platform/storage/kv', () => ({ kv: { get: async () => null, set: async () => {} } }))
vi.mock('@/features/visit/line/askOnce', () => ({ askOnce: () => server.answer() }))
vi.mock('@/features/visit/line/askBare', () => ({ askBare: () => server.answer() }))

const pouch: LuckyPouch = { id: 'a', status: 'active', activeAt: 0 }
const fail = async () => {
  throw new ApiError('timeout', '')
}

beforeEach(() => {
  visit.begin()
  followSocket({ connected: true } as AppSocket)
})

test.each<[string, answer: unknown, failure: string | undefined]>([
  ['sent', { ok: true }, undefined],
  ['refused', { message: 'Bu odada olmaz.' }, 'refused Bu odada olmaz.'],
  ['an empty answer is no yes', null, 'refused '],
  ['without an answer it may be there', 'none', 'network NO_ANSWER'],
])('a pouch: %s', async (_name, answer, failure) => {
  server.answer = async () => answer
  const order: NewPouch = { roomId: 'r', tier: 'normal', amount: 1000, people: 5 }
  expect(await sendPouch(order).catch(({ kind, message, error = '' }) => `${kind} ${message || error}`)).toBe(failure)
})

test('an answer that comes in the next room tells nobody there', async () => {
  const open = () => useRoom.setState({ pouches: [pouch], pouchCard: { pouch, step: 'ready' } })
  let say = (_answer: unknown) => {}
  server.answer = () => new Promise((resolve) => (say = resolve))
  open()
  const grab = grabPouch()
  visit.begin()
  open()
  say({ ok: true, amount: 25 })
  await grab
  expect(useRoom.getState()).toMatchObject({ pouches: [pouch], pouchCard: { step: 'ready' } })
})

test('a grab without an answer can be pressed again', async () => {
  useRoom.setState({ pouches: [pouch], pouchCard: { pouch, step: 'ready' } })
  server.answer = fail
  await grabPouch()
  server.answer = async () => ({ ok: true, amount: 25 })
  await grabPouch()
  expect(useRoom.getState()).toMatchObject({ pouches: [], pouchCard: { step: 'won', amount: 25 } })
})
