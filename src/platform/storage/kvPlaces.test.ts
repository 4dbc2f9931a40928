import { expect, test, vi } from 'vitest'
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
    removeAll: async (start) => {
      for (const key of stored.keys()) if (key.startsWith(start)) stored.delete(key)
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

test.each([
  ['animCache:', ['user', cache], [cache]],
  ['@yuvolive_dm_cache_v1_', ['animCache:a', 'user'], []],
  ['', [], []],
])('every key that begins with "%s" goes, wherever it lies', async (start, usualLeft, longLeft) => {
  const usual = createPlace({ 'animCache:a': '1', user: 'ayse', [cache]: 'old' })
  const long = createPlace({ [cache]: 'new' })
  await withLongPlace(usual.place, long.place).removeAll(start)
  expect([Object.keys(usual.texts()), Object.keys(long.texts())]).toEqual([usualLeft, longLeft])
})

const iPhone = createPlace({})
vi.mock('@react-native-async-storage/async-storage', () => ({
  default: {
    getItem: iPhone.place.get,
    multiSet: (pairs: [string, string][]) => iPhone.place.set(Object.fromEntries(pairs)),
    multiRemove: (keys: string[]) => iPhone.place.remove(...keys),
    getAllKeys: async () => Object.keys(iPhone.texts()),
  },
}))

test('on iPhones, where both places are the same store, conversations stay until they are removed', async () => {
  const { kvLong } = await import('./kvLong.ios')
  const kv = withLongPlace(iPhone.place, kvLong)
  await kv.set({ [cache]: 'new', [`${cache}2`]: 'other', user: 'ayse' })
  expect(await kv.get(cache)).toBe('new')
  await kv.remove(cache)
  expect([await kv.get(cache), await kv.get(`${cache}2`)]).toEqual([null, 'other'])
  await kv.removeAll('@yuvolive_dm_cache_v1_')
  expect(iPhone.texts()).toEqual({ user: 'ayse' })
})
