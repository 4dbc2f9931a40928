import type { SessionUser } from '@protocol/auth'
import { serverNow } from '@/core/serverClock'

/** The number people read out to be found: a bought one while it lasts. '' when there is none. */
export function getDisplayId(user: Partial<SessionUser> | null | undefined): string {
  const { specialId, displayId, playerId } = user ?? {}
  const isValid = specialId?.value && (!specialId.expiresAt || Date.parse(specialId.expiresAt) > serverNow())
  return String((isValid && specialId.value) || displayId || playerId || '')
}
