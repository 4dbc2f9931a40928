/** Texts that survive a restart. */
export type Kv = {
  get(key: string): Promise<string | null>
  /** Writes all pairs as one unit, in the given order. */
  set(pairs: Record<string, string>): Promise<void>
  /** Removes all keys as one unit. */
  remove(...keys: string[]): Promise<void>
  /** Removes every key that begins so. In browsers only those of this window's person. */
  removeAll(start: string): Promise<void>
}
