import { createBrowserStore } from './browserStore'
import type { Kv } from './kv.types'

const inStore = createBrowserStore('long_texts', 'texts')

/** Long texts, in the browser's own database. */
export const kvLong: Kv = {
  get: async (key) => (await inStore<string | undefined>('readonly', (store) => store.get(key))) ?? null,
  async set(pairs) {
    await inStore('readwrite', (store) => {
      for (const [key, text] of Object.entries(pairs)) store.put(text, key)
      return undefined
    })
  },
  async remove(...keys) {
    await inStore('readwrite', (store) => {
      for (const key of keys) store.delete(key)
      return undefined
    })
  },
  async removeAll(start) {
    await inStore('readwrite', (store) => store.delete(IDBKeyRange.bound(start, `${start}\uffff`)))
  },
}
