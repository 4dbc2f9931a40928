import type { SessionUser } from '@protocol/auth'
import type { ContactMethods } from '@protocol/dealer'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import { isDealer } from '../people/roles'

type DealerDetails = {
  /** Whether the market shows them. */
  isListed: boolean
  isVerified: boolean
  contacts: ContactMethods
  /** Coins that they and their sellers may sell in a day. */
  dailyLimit: number
}

declare module '../core/db' {
  interface Db {
    /** By person. Read with `detailsOf`: new dealers have none yet. */
    dealers: Map<string, DealerDetails>
  }
}

export const USUAL_LIMIT = 500_000

/** Whoever asks for what is only for dealers. */
export const asDealer = (user: SessionUser): SessionUser =>
  isDealer(user) ? user : refuse('NOT_COINDEALER', 'This is for coin dealers.', 403)

export function detailsOf({ dealers }: Db, dealerId: string): DealerDetails {
  const details = dealers.get(dealerId) ?? {
    ...{ isListed: false, isVerified: false, contacts: {} },
    dailyLimit: USUAL_LIMIT,
  }
  dealers.set(dealerId, details)
  return details
}

const ways = ['whatsapp', 'telegram', 'phone', 'instagram'] as const satisfies (keyof ContactMethods)[]

/** The whole record: what is missing is emptied. */
export function setContacts(db: Db, dealerId: string, given: Record<string, unknown>): ContactMethods {
  const kept = ways.map((way) => [way, String(given[way] ?? '').trim()]).filter(([, value]) => value)
  const contacts: ContactMethods = Object.fromEntries(kept)
  detailsOf(db, dealerId).contacts = contacts
  return contacts
}
