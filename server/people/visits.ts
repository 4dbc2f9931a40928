import type { SessionUser } from '@protocol/auth'
import type { Service } from '../core/service'

/** Apps ask for a profile again after each press there. */
const ONE_VISIT_MS = 10 * 60_000

export type Visit = { by: string; at: number; isSeen: boolean }

declare module '../core/db' {
  interface Db {
    /** Who looked at whose profile, the latest first. */
    visits: Map<string, Visit[]>
  }
}

export const visitsTo = ({ db }: Service, userId: string): Visit[] => db.visits.get(userId) ?? []

export function recordVisit(service: Service, visitor: SessionUser, person: SessionUser): void {
  const now = service.clock.now()
  const visits = visitsTo(service, person._id)
  if (visitor.vipSettings?.hideProfileVisits) return
  const isSameVisit = visits.some(({ by, at }) => by === visitor._id && now - at < ONE_VISIT_MS)
  if (visitor === person || isSameVisit) return
  service.db.visits.set(person._id, [{ by: visitor._id, at: now, isSeen: false }, ...visits])
}
