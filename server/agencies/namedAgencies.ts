/*
 * Lists agencies by name and finds one by its name.
 */
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Agency } from '../people/agencies'

/** Agencies as the operator chooses them: by name. */
export const namedAgencies = (db: Db) => ({
  names: () => [...db.agencies.values()].map(({ name }) => name),
  // Letters and case must match exactly; of two namesakes the first in the map wins.
  find: (wanted: string): Agency =>
    [...db.agencies.values()].find(({ name }) => name === wanted) ?? refuse('NO_AGENCY', `No agency "${wanted}".`),
})
