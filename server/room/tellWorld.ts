import type { ServerEventName, ServerEvents } from '@protocol/events'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { faceOf } from './faceOf'
import { isSecret } from './presence'
import { isListed, type Room } from './rooms'

export type WorldFace = { id?: string; name: string; avatar: string | null }

/** Beside a room's name, an id would tell where somebody is as well as a name. */
function worldFace(db: Db, userId: string): WorldFace {
  const user = db.people.get(userId)
  return user && isSecret(user) ? { name: 'Hidden User', avatar: null } : { id: userId, ...faceOf(db, userId) }
}

/**
 * Tells everybody, wherever they are, what happens in a room; nothing of rooms that stand in no list. `write` gets
 * people as all may see them: whoever can't be found is masked.
 */
export function tellWorld<Name extends ServerEventName>(
  { connections, db }: Service,
  room: Room,
  event: Name,
  write: (face: (userId: string) => WorldFace) => ServerEvents[Name],
): void {
  if (isListed(room))
    connections.send('everybody', connections.all(), event, [write((userId) => worldFace(db, userId))])
}
