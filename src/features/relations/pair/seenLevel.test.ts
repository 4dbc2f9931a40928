import { expect, test, vi } from 'vitest'
import { noteLevel } from './seenLevel'

const store = vi.hoisted(() => new Map<string, string>())
vi.mock('@/platform/storage/kv', () => ({
  kv: {
    get: async (key: string) => store.get(key) ?? null,
    set: async (entries: Record<string, string>) => {
      for (const [key, value] of Object.entries(entries)) store.set(key, value)
    },
  },
}))

test('a level is news once: not at the first look, nor when it falls', async () => {
  // The last two come from answers that follow each other closely.
  const looks = [4, 3, 3, 5, 5].map((level) => noteLevel('can', level))
  expect(await Promise.all(looks)).toEqual([false, false, false, true, false])
  expect(await noteLevel('deniz', 6)).toBe(false)
  expect(store.get('cpCenter.seenLevel.can')).toBe('5')
})
