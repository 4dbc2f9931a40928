import { ApiError } from '@protocol/apiError'
import type { LuckyPouch } from '@protocol/pouches'
import { beforeEach, expect, test, vi } from 'vitest'
import type { AppSocket } from '@/core/connection/socket'
import { followSocket } from '@/features/visit/line/roomSocket'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { grabPouch, sendPouch } from './pouchRequests'
import './pouchState'
import type { PouchOrder } from './pouchState'

const { server } = vi.hoisted(() => ({ server: { answer: async (): Promise<unknown> => null } }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('@/platform/storage/kv', () => ({ kv: { get: async () => null, set: async () => {} } }))
vi.mock('@/features/visit/line/askOnce', () => ({
  askOnce: () => server.answer(),
}))

const order: PouchOrder = { pouch: { roomId: 'r', tier: 'normal', amount: 1000, people: 5 }, requestId: 'first' }
const pouch: LuckyPouch = { id: 'a', status: 'active', activeAt: 0 }
const fail = (kind: 'network' | 'timeout') => async () => {
  throw new ApiError(kind, '')
}

beforeEach(() => {
  visit.begin()
  followSocket({ connected: true } as AppSocket)
})

test.each<[string, answer: () => Promise<unknown>, failure: string | undefined, isOpen: boolean, isRepeat?: boolean]>([
  ['sent', async () => ({ ok: true }), undefined, false],
  ['refused', async () => ({ message: 'Bu odada olmaz.' }), 'refused Bu odada olmaz.', false],
  ['an empty answer is no yes', async () => null, 'refused ', false],
  ['never left', fail('network'), 'network ', false],
  ['without an answer it may be paid', fail('timeout'), 'timeout ', true],
  ['… also when it can’t be repeated', fail('network'), 'network ', true, true],
  ['… until the server has said no', async () => ({ ok: false }), 'refused ', false, true],
])('%s', async (_name, answer, failure, isOpen, isRepeat = false) => {
  useRoom.setState({ pouchOrder: isRepeat ? order : null })
  server.answer = answer
  const outcome = await sendPouch(order).catch(({ kind, message }) => `${kind} ${message}`)
  expect([outcome, useRoom.getState().pouchOrder]).toEqual([failure, isOpen ? order : null])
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
  server.answer = fail('timeout')
  await grabPouch()
  server.answer = async () => ({ ok: true, amount: 25 })
  await grabPouch()
  expect(useRoom.getState()).toMatchObject({ pouches: [], pouchCard: { step: 'won', amount: 25 } })
})
