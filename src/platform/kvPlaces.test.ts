import { expect, test } from 'vitest'
import type { Kv } from './kv.types'
import { withLongPlace } from './kvPlaces'

const cache = '@yuvolive_dm_cache_v1_c'

function createPlace(texts: Record<string, string>) {
  const stored = new Map(Object.entries(texts))
  const place: Kv = {
    get: async (key) => stored.get(key) ?? null,
    set: async (pairs) => {
      for (const [key, text] of Object.entries(pairs)) stored.set(key, text)
    },
    remove: async (...keys) => {
      for (const key of keys) stored.delete(key)
    },
  }
  return { place, texts: () => Object.fromEntries(stored) }
}

test('conversations of older apps are found, and move to their own place with the next write', async () => {
  const usual = createPlace({ user: 'ayse', [cache]: 'old' })
  const long = createPlace({})
  const kv = withLongPlace(usual.place, long.place)
  expect(await kv.get(cache)).toBe('old')

  await kv.set({ [cache]: 'new', language: 'tr' })
  expect([usual.texts(), long.texts()]).toEqual([{ user: 'ayse', language: 'tr' }, { [cache]: 'new' }])
  expect([await kv.get(cache), await kv.get('user')]).toEqual(['new', 'ayse'])

  await kv.remove(cache, 'user')
  expect([usual.texts(), long.texts()]).toEqual([{ language: 'tr' }, {}])
})
