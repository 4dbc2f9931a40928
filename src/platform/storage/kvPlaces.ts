import type { Kv } from './kv.types'

const LONG = '@yuvolive_dm_cache_v1_'
const isLong = (key: string) => key.startsWith(LONG)

/**
 * Cached conversations lie in a place of their own: the usual one holds a few MB, and full of them it couldn't even
 * take the next sign-in. Older apps left theirs there, so it is read too, until the first write.
 */
export function withLongPlace(usual: Kv, long: Kv): Kv {
  return {
    async get(key) {
      const text = isLong(key) ? await long.get(key) : null
      return text ?? usual.get(key)
    },

    async set(pairs) {
      const entries = Object.entries(pairs)
      const longOnes = entries.filter(([key]) => isLong(key))
      const others = entries.filter(([key]) => !isLong(key))
      if (others.length > 0) await usual.set(Object.fromEntries(others))
      if (longOnes.length === 0) return
      await long.set(Object.fromEntries(longOnes))
      await usual.remove(...longOnes.map(([key]) => key))
    },

    async remove(...keys) {
      const longOnes = keys.filter(isLong)
      if (longOnes.length > 0) await long.remove(...longOnes)
      await usual.remove(...keys)
    },

    async removeAll(start) {
      if (isLong(start) || LONG.startsWith(start)) await long.removeAll(start)
      await usual.removeAll(start)
    },
  }
}
