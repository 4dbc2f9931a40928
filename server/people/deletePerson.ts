import type { SessionUser } from '@protocol/auth'
import { createHook } from '../core/hook'
import type { Service } from '../core/service'
import { newPerson } from './newPerson'

const NAME = 'Deleted User'

/** Nobody's any more, and nobody finds it. Chats and families still point to it. */
const emptied = ({ _id, playerId }: SessionUser): SessionUser =>
  newPerson(_id, Number(playerId), { username: NAME, fullName: NAME, vipSettings: { disableFindMe: true } })

const deletions = createHook<SessionUser>()

/** `onDeletion(service, listener)`: whoever is about to be deleted. Each area clears what it holds of them. */
export const onDeletion = deletions.on

/** For good. Their names, number, address and Google account are free for others. */
export function deletePerson(service: Service, user: SessionUser): void {
  const { connections, db } = service
  deletions.tell(service, user)
  db.deletedPeople.add(user._id)
  const blank = emptied(user)
  // In place: others hold this very record.
  for (const field of Object.keys(user)) Reflect.deleteProperty(user, field)
  Object.assign(user, blank)
  // Their app comes back, and hears that nobody is signed in.
  connections.cut(user._id)
}
