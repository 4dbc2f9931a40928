import type { SessionUser } from '@protocol/auth'

/**
 * Everything the service knows, an entry per area: plain maps and records.
 * An area declares its own entry beside its code (`declare module '../core/db'`).
 */
export interface Db {
  people: Map<string, SessionUser>
}

export type Seed = <Area extends keyof Db>(area: Area, make: (db: Db) => Db[Area]) => void

/** Each area's data is made when first read, so one area can build on another's without an order between them. */
export function createDb(): { db: Db; seed: Seed } {
  const db = {} as Db
  const seed: Seed = (area, make) => {
    Object.defineProperty(db, area, {
      configurable: true,
      enumerable: true,
      get() {
        const value = make(db)
        Object.defineProperty(db, area, { value, writable: true })
        return value
      },
    })
  }
  return { db, seed }
}
