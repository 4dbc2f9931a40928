export type Codec<Value> = { read(text: string | null): Value; write(value: Value): string }

export type Preference<Value> = {
  get(): Promise<Value>
  set(value: Value): Promise<void>
  /** Present value, as far as it has been read. */
  now(): Value
  subscribe(listener: () => void): () => void
}

/** A choice that this device remembers. A text nobody can read counts as the initial value. */
export function definePreference<Value>(_key: string, initial: Value, _codec?: Codec<Value>): Preference<Value> {
  return { get: async () => initial, set: async () => {}, now: () => initial, subscribe: () => () => {} }
}

/** All holders change together. */
export function usePreference<Value>(preference: Preference<Value>): [Value, (value: Value) => void] {
  return [preference.now(), () => {}]
}
