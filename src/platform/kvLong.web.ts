import type { Kv } from './kv.types'

const STORE = 'texts'

let opened: Promise<IDBDatabase> | undefined

function open(): Promise<IDBDatabase> {
  opened ??= new Promise((resolve, reject) => {
    const request = indexedDB.open('long_texts', 1)
    request.onupgradeneeded = () => request.result.createObjectStore(STORE)
    request.onsuccess = () => {
      // Whoever clears the browser's data closes it under the page.
      request.result.onclose = () => {
        opened = undefined
      }
      resolve(request.result)
    }
    request.onerror = () => reject(request.error)
  })
  // Some private windows refuse for a while.
  opened.catch(() => {
    opened = undefined
  })
  return opened
}

/** Runs `work` as one unit, and ends when it is on the disk. */
async function inStore<Result>(
  mode: IDBTransactionMode,
  work: (store: IDBObjectStore) => IDBRequest<Result> | undefined,
): Promise<Result | undefined> {
  const database = await open()
  return new Promise((resolve, reject) => {
    const transaction = database.transaction(STORE, mode)
    const request = work(transaction.objectStore(STORE))
    transaction.oncomplete = () => resolve(request?.result)
    transaction.onabort = () => reject(transaction.error)
  })
}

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
}
