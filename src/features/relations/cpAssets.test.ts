/*
 * Takes the catalogue through one timeline with a false clock, network and store: a good answer,
 * one without art, then failure. The steps share the module's state, so their order matters.
 */
import { expect, test, vi } from 'vitest'
import { call } from '@/core/calls/call'
import { kv } from '@/platform/storage/kv'
import { loadCpAssets, refreshCpAssetsIfStale } from './cpAssets'

vi.mock('@/core/calls/call', () => ({ call: vi.fn() }))
vi.mock('@/platform/storage/kv', () => ({ kv: { get: vi.fn(async () => null), set: vi.fn(async () => {}) } }))

/**
 * Reads back what was last written, whatever its key, or null if nothing was.
 */
const stored = () => JSON.parse(Object.values(vi.mocked(kv.set).mock.lastCall?.[0] ?? {})[0] ?? 'null')

test('keeps what has a web address, asks once at a time and every ten minutes, and lives through failures', async () => {
  vi.useFakeTimers()
  const assets = { card: 'https://a.example/card.webp', path: '/card.webp', number: 7 }
  vi.mocked(call).mockResolvedValue({ version: 'abc', assets } as never)
  await Promise.all([loadCpAssets(), loadCpAssets()])
  // "abc" is no number and becomes version 0; the bare path and the 7 are dropped.
  expect(stored()).toEqual({ version: 0, assets: { card: 'https://a.example/card.webp' } })

  // An answer that says nothing of art takes none away.
  vi.mocked(call).mockResolvedValueOnce({ version: 2 } as never)
  await loadCpAssets()
  expect(kv.set).toHaveBeenCalledOnce()
  vi.mocked(call).mockClear()

  vi.mocked(call).mockRejectedValue(new Error('offline'))
  // One millisecond short of the ten minutes, counted from the second load.
  vi.advanceTimersByTime(599_999)
  refreshCpAssetsIfStale()
  expect(call).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  refreshCpAssetsIfStale()
  // Joins the request that the refresh has just started, hence a single call.
  await loadCpAssets()
  expect(call).toHaveBeenCalledTimes(1)
  expect(kv.set).toHaveBeenCalledOnce()
  vi.useRealTimers()
})
