import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'

export const personCalled = ({ people }: Db, id: string): SessionUser =>
  people.get(id) ?? refuse('USER_NOT_FOUND', 'There is nobody with this id.', 404)
