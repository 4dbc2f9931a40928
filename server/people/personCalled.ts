import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'

declare module '../core/db' {
  interface Db {
    /** Whose accounts were deleted. Their empty records stay among `people`: others point to them. */
    deletedPeople: Set<string>
  }
}

/** For all that is given to somebody: what a deleted account gets is lost. */
export const personCalled = ({ deletedPeople, people }: Db, id: string): SessionUser =>
  (deletedPeople.has(id) ? undefined : people.get(id)) ??
  refuse('USER_NOT_FOUND', 'This account no longer exists.', 404)
