import { expect, test, vi } from 'vitest'
import { dialog } from '@/ui/sheets/dialog'
import type { Reply } from '../view/useRefusals'
import { throwOnce } from './useThrow'

vi.mock('@/features/wallet/wallet', () => ({ refreshWallet: async () => true }))

const awaited = new Map<string, () => void>()
const LOOK = 'No answer came. It may be done all the same: look before you try again.'

test.each<[string, Reply, isSeen: boolean, reply: Reply | null, told: string[]]>([
  ['answered', { ok: true }, false, { ok: true }, []],
  ['seen by all, its answer lost', { ok: false, error: 'ack_timeout' }, true, { ok: true }, []],
  ['no answer at all: they are told to look', { ok: false, error: 'ack_timeout' }, false, null, [LOOK]],
  ['no line: they hear so at once', { ok: false, error: 'no_socket' }, false, { ok: false, error: 'no_socket' }, []],
])('%s', async (_name, answer, isSeen, reply, words) => {
  const told: unknown[] = []
  vi.spyOn(dialog, 'tell').mockImplementation(async ({ message }) => void told.push(message))
  const throwPrank = vi.fn(async () => {
    if (isSeen) for (const hear of awaited.values()) hear()
    await new Promise((resolve) => setTimeout(resolve, 5))
    return answer
  })
  expect(await throwOnce({ throwPrank }, awaited, { toUid: 'can', itemId: 'egg', count: 1 })).toEqual(reply)
  expect([throwPrank.mock.calls.length, told]).toEqual([1, words])
})
