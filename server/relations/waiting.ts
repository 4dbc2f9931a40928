import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { isBlockBetween } from '../people/blocks'
import { personCalled } from '../people/personCalled'

/** Simulated people take so long, and mostly say yes. */
const ANSWER_MS = 2000
const YES = 0.85

/** Apps show another state than the server has. */
export function stale(): never {
  return refuse('STATE_CHANGED', 'This is no longer open.', 409)
}

/** Whom somebody wants to ask for something. Nobody is asked by those they have blocked. */
export function checkMayAsk(db: Db, from: string, to: string): void {
  if (from === to) refuse('USER_NOT_FOUND', 'There is nobody to ask.', 404)
  personCalled(db, to)
  if (isBlockBetween(db, from, to)) {
    refuse('USER_BLOCKED', 'You cannot ask this user.', 403)
  }
}

/** Simulated people answer by themselves, also those who hold still, unless somebody is signed in as them. */
export function awaitAnswer(service: Service, userId: string, answer: (accept: boolean) => unknown): void {
  const { clock, connections, db } = service
  if (!db.crowd.has(userId) || connections.of(userId).length > 0) return
  clock.at(clock.now() + ANSWER_MS, () => answer(Math.random() < YES))
}
