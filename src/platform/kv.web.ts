import type { Kv } from './kv.types'

// `?as=ayse` gives a tab a storage of its own, so that two tabs are two people.
const person = new URLSearchParams(globalThis.location?.search).get('as')
const prefix = person ? `${person}:` : ''

export const kv: Kv = {
  get: async (key) => localStorage.getItem(prefix + key),
  set: async (pairs) => {
    for (const [key, text] of Object.entries(pairs)) localStorage.setItem(prefix + key, text)
  },
  remove: async (...keys) => {
    for (const key of keys) localStorage.removeItem(prefix + key)
  },
}
