import { beforeEach, expect, test, vi } from 'vitest'
import type { Payer } from '@/core/calls/payOnce'
import { Ludo106Controller } from '../controller/Ludo106Controller'
import { sampleSnapshot } from '../controller/sampleTable'
import type { Thrown } from '../l106'
import type { Reply } from '../view/useRefusals'
import { throwOnce } from './useThrow'

vi.mock('@/platform/network', () => ({ network: { subscribe: () => () => {} } }))
vi.mock('@/features/wallet/wallet', () => ({ refreshWallet: () => {} }))

const egg: Thrown = { toUid: 'can', itemId: 'egg', count: 1 }
const payer: Payer = { money: 'coins', isGone: false, showBalance: () => {} }
const awaited = new Map<string, () => void>()
const paid = new Set<string>()
/** What becomes of the next throws. With a line, each of them arrives. */
let line: ('fine' | 'answer lost' | 'down' | 'no line')[] = []
let controller: Ludo106Controller

/** Everybody sees a thing fly before its answer leaves, and only once. */
async function throwPrank({ requestId }: Thrown & { requestId: string }): Promise<Reply> {
  const state = line.shift() ?? 'fine'
  if (state === 'no line') return { ok: false, error: 'no_socket' }
  const isNew = !paid.has(requestId)
  paid.add(requestId)
  if (isNew && state !== 'down') for (const hear of awaited.values()) hear()
  return state === 'fine' ? { ok: true } : { ok: false, error: 'ack_timeout' }
}

beforeEach(() => {
  vi.useFakeTimers()
  awaited.clear()
  paid.clear()
  controller = new Ludo106Controller('g1')
  controller.applySnapshot(sampleSnapshot())
})

async function hurl(): Promise<boolean> {
  const reply = throwOnce({ controller, throwPrank }, payer, awaited, egg)
  await vi.advanceTimersByTimeAsync(30_000)
  return (await reply).ok
}

test.each<[string, typeof line, boolean[], number, number]>([
  ['seen by all, its answer lost', ['answer lost'], [true], 1, 0],
  ['the line was down: it is asked for again, and shown here', ['down'], [true], 1, 1],
  ['no answer at all: thrown again, it is the same', ['down', 'down', 'down', 'down'], [false, true], 1, 1],
  ['no line: they hear so at once', ['no line'], [false], 0, 0],
  ['no line any more when it is asked for again', ['down', 'no line'], [true], 1, 1],
  ['two of them', [], [true, true], 2, 0],
])('%s', async (_name, faults, replies, payments, shownHere) => {
  line = faults
  const show = vi.spyOn(controller, 'showPrank')
  const got: boolean[] = []
  for (const _ of replies) got.push(await hurl())
  expect([got, paid.size, show.mock.calls.length]).toEqual([replies, payments, shownHere])
})
