import { fieldsOf } from '@/core/records'
import { toPerson } from '@/features/people/toPerson'
import { useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'

/** The name under which a notice tells who did something: as the room shows them, masked while they hide. */
export function resolveActorName(payload: unknown, unknown = i18n.t('user')): string {
  const { id, name } = toPerson(fieldsOf(payload).user ?? payload, { name: unknown })
  const { hidden, members, seats } = useRoom.getState()
  const known = id ? [...hidden, ...seats, ...members].find((person) => person?.id === id) : undefined
  return (known?.id && known.name) || name
}
