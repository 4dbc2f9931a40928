import { refuse } from '../core/refuse'
import type { Service } from '../core/service'

/** Simulated people take so long, and mostly say yes. */
const ANSWER_MS = 2000
const YES = 0.85

/** Apps show another state than the server has. */
export function stale(): never {
  return refuse('STATE_CHANGED', 'This is no longer open.', 409)
}

/** Simulated people answer by themselves, also those who hold still, unless somebody is signed in as them. */
export function awaitAnswer(service: Service, userId: string, answer: (accept: boolean) => unknown): void {
  const { clock, connections, db } = service
  if (!db.crowd.has(userId) || connections.of(userId).length > 0) return
  clock.at(clock.now() + ANSWER_MS, () => answer(Math.random() < YES))
}
