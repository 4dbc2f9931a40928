import { useSyncExternalStore } from 'react'
import { kv } from '@/platform/storage/kv'

export type Codec<Value> = {
  read(text: string): Value | undefined
  write(value: Value): string
  /** Where earlier versions kept it, for as long as nothing newer is stored. */
  older?: { key: string; read(text: string): Value | undefined }
}

export type Preference<Value> = {
  get(): Promise<Value>
  set(value: Value): Promise<void>
  /** Present value, as far as it has been read. */
  now(): Value
  subscribe(listener: () => void): () => void
}

/**
 * A choice that this device remembers. A text nobody can read counts as the initial value.
 * Texts are stored as they are, anything else as JSON; a `codec` reads older forms, or takes certain values only.
 */
export function definePreference<Value>(
  key: string,
  initial: Value,
  { read, write, older }: Codec<Value> = codecFor(initial),
): Preference<Value> {
  const listeners = new Set<() => void>()
  let value = initial
  let reading: Promise<void> | undefined
  let isChosen = false

  const change = (next: Value) => {
    value = next
    for (const listener of [...listeners]) listener()
  }

  async function load() {
    const text = await kv.get(key).catch(() => null)
    const olderText = text === null && older ? await kv.get(older.key).catch(() => null) : null
    // Whoever chose meanwhile knows better than the store.
    if (isChosen) return
    if (text !== null) change(readOr(initial, read, text))
    else if (older && olderText !== null) change(readOr(initial, older.read, olderText))
  }

  const get = async () => {
    reading ??= load()
    await reading
    return value
  }

  return {
    get,
    now: () => value,
    set: async (next) => {
      isChosen = true
      change(next)
      // The choice holds all the same, until the next start.
      await kv.set({ [key]: write(next) }).catch(() => {})
    },
    subscribe: (listener) => {
      listeners.add(listener)
      get()
      return () => listeners.delete(listener)
    },
  }
}

/** All holders change together. */
export function usePreference<Value>(preference: Preference<Value>): [Value, (value: Value) => void] {
  return [useSyncExternalStore(preference.subscribe, preference.now), preference.set]
}

/** For switches that have always been stored as "1" and "0". */
export const oneOrZero: Codec<boolean> = { read: (text) => text === '1', write: (isOn) => (isOn ? '1' : '0') }

/** For a choice between a few texts. */
export const oneOf = <Value extends string>(...values: readonly Value[]): Codec<Value> => ({
  read: (text) => values.find((value) => value === text),
  write: (value) => value,
})

function codecFor<Value>(initial: Value): Codec<Value> {
  if (typeof initial === 'string') return { read: (text) => text as Value, write: String }
  return {
    read: (text) => {
      const value: unknown = JSON.parse(text)
      return typeof value === typeof initial ? (value as Value) : undefined
    },
    write: JSON.stringify,
  }
}

function readOr<Value>(initial: Value, read: Codec<Value>['read'], text: string): Value {
  try {
    return read(text) ?? initial
  } catch {
    return initial
  }
}
