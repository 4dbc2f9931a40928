import { beforeEach, expect, test, vi } from 'vitest'
import type { Reply } from '../view/useRefusals'
import { throwOnce } from './useThrow'

const told = vi.fn()
vi.mock('@/features/wallet/tellLost', () => ({
  watchCoins: () => ({ end: () => {} }),
  tellLost: (_gone: unknown, price: number) => told(price),
}))

const awaited = new Map<string, () => void>()
beforeEach(() => told.mockClear())

test.each<[string, Reply, isSeen: boolean, reply: Reply | null, told: number[][]]>([
  ['answered', { ok: true }, false, { ok: true }, []],
  ['seen by all, its answer lost', { ok: false, error: 'ack_timeout' }, true, { ok: true }, []],
  ['no answer at all: the coins tell', { ok: false, error: 'ack_timeout' }, false, null, [[20]]],
  ['no line: they hear so at once', { ok: false, error: 'no_socket' }, false, { ok: false, error: 'no_socket' }, []],
])('%s', async (_name, answer, isSeen, reply, words) => {
  const throwPrank = vi.fn(async () => {
    if (isSeen) for (const hear of awaited.values()) hear()
    await new Promise((resolve) => setTimeout(resolve, 5))
    return answer
  })
  expect(await throwOnce({ throwPrank }, awaited, { toUid: 'can', itemId: 'egg', count: 1 }, 20)).toEqual(reply)
  expect([throwPrank.mock.calls.length, told.mock.calls]).toEqual([1, words])
})
