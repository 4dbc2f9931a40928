import type { Service } from '../core/service'
import { move } from './move'

/** Of simulated people's money the wire says nothing: it would push everything else off. */
export const tellerFor = (service: Service, userId: string): Service =>
  service.db.crowd.has(userId) ? { ...service, push: { ...service.push, toUser: () => {} } } : service

/** Coins between somebody and the service itself; below zero they pay. */
export function settle(service: Service, userId: string, coins: number, type: string, notes?: string): void {
  move(tellerFor(service, userId), userId, { coins }, { type, notes, ...(coins < 0 ? { to: null } : { from: null }) })
}
