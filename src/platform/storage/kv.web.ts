import type { Kv } from './kv.types'
import { kvLong } from './kvLong'
import { withLongPlace } from './kvPlaces'
import { tabPrefix as prefix } from './tabPerson'

const usual: Kv = {
  get: async (key) => localStorage.getItem(prefix + key),
  set: async (pairs) => {
    for (const [key, text] of Object.entries(pairs)) localStorage.setItem(prefix + key, text)
  },
  remove: async (...keys) => {
    for (const key of keys) localStorage.removeItem(prefix + key)
  },
  removeAll: async (start) => {
    const own = Object.keys(localStorage).filter((key) => key.startsWith(prefix + start))
    for (const key of own) localStorage.removeItem(key)
  },
}

const named = (key: string) => prefix + key
const long: Kv = {
  get: (key) => kvLong.get(named(key)),
  set: (pairs) => kvLong.set(Object.fromEntries(Object.entries(pairs).map(([key, text]) => [named(key), text]))),
  remove: (...keys) => kvLong.remove(...keys.map(named)),
  removeAll: (start) => kvLong.removeAll(named(start)),
}

export const kv: Kv = withLongPlace(usual, long)
