import type { Service } from '../core/service'
import { move } from './move'

/**
 * Coins between somebody and the service itself; below zero they pay. Of simulated people's money the wire says
 * nothing: it would push everything else off.
 */
export function settle(service: Service, userId: string, coins: number, type: string, notes?: string): void {
  const { db, push } = service
  const isQuiet = db.crowd.has(userId)
  const teller = isQuiet ? { ...service, push: { ...push, toUser: () => {} } } : service
  move(teller, userId, { coins }, { type, notes, ...(coins < 0 ? { to: null } : { from: null }) })
}
