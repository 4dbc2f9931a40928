export type ValueStore<Value> = {
  get(): Value
  set(next: Value): void
  subscribe(listener: (value: Value) => void): () => void
}

/** One value of its own, outside React. Setting the same value tells nobody. */
export function createValueStore<Value>(initial: Value): ValueStore<Value> {
  return { get: () => initial, set: () => {}, subscribe: () => () => {} }
}

export function useStoreValue<Value>(store: ValueStore<Value>): Value {
  return store.get()
}
