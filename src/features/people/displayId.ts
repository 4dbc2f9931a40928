import type { SessionUser } from '@protocol/auth'
import { serverNow } from '@/core/serverClock'
import { msOf } from '@/core/times'

type WithIds = Partial<SessionUser> | null | undefined

/** The number people read out to be found: a bought one while it lasts. '' when there is none. */
export function getDisplayId(user: WithIds): string {
  const { specialId, displayId, playerId } = user ?? {}
  return String((hasSpecialId(user) && specialId?.value) || displayId || playerId || '')
}

/** Whether somebody's bought number is in force. */
export function hasSpecialId(user: WithIds, now = serverNow()): boolean {
  const { value, expiresAt } = user?.specialId ?? {}
  return Boolean(value) && (!expiresAt || msOf(expiresAt) > now)
}
