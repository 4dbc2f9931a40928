import { getUserId } from '@protocol/rules/roomRoles'
import { resolveDisplayUser } from '@/features/people/hiddenNames'
import { useRoom } from '../session/useRoom'

/** The name under which a notice tells who did something: as the room shows them, masked while they hide. */
export function resolveActorName(payload: { user?: unknown }): string {
  const record = payload.user ?? payload
  const id = getUserId(record)
  const { seats, members } = useRoom.getState()
  const known = id ? [...seats, ...members].find((person) => person?.id === id) : undefined
  return (known?.id && known.name) || resolveDisplayUser(record).displayName
}
