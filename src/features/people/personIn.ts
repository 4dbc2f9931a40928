import type { FoundPerson } from '@protocol/agencies'
import { fieldsOf, isRecord, textIn } from '@/core/records'

/** Whom a search has found, in the whole answer: below "data", or beside it. It may also succeed without anybody. */
export function personIn(body: unknown): FoundPerson | null {
  const { data, user = fieldsOf(data).user } = fieldsOf(body)
  return isRecord(user) && textIn(user, '_id') ? (user as FoundPerson) : null
}
