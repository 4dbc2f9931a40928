import type { SessionUser } from '@protocol/auth'
import type { Service } from '../core/service'
import { newPerson } from '../people/newPerson'
import { leaveRoom } from '../rooms/places'

const NAME = 'Deleted User'

/** Nobody's any more, and nobody finds it. Rooms, chats and families still point to it. */
const emptied = ({ _id, playerId }: SessionUser): SessionUser =>
  newPerson(_id, Number(playerId), { username: NAME, fullName: NAME, vipSettings: { disableFindMe: true } })

/** Signs somebody out for good. Their names, number, address and Google account are free for others. */
export function deletePerson(service: Service, user: SessionUser): void {
  const { connections, db } = service
  const { _id } = user
  for (const room of db.rooms.values()) if (room.people.has(_id)) leaveRoom(service, room, _id)

  if (db.auth.signIns.isSignedIn(_id)) db.auth.signIns.end(_id)
  db.auth.passwords.delete(_id)
  for (const [account, owner] of db.auth.linked) if (owner === _id) db.auth.linked.delete(account)
  db.approvals.pictures.delete(_id)
  db.nicknameChanges.delete(_id)
  for (const [id, request] of db.accountRequests) if (request.userId === _id) db.accountRequests.delete(id)

  db.deletedPeople.add(_id)
  const blank = emptied(user)
  // In place: others hold this very record.
  for (const field of Object.keys(user)) Reflect.deleteProperty(user, field)
  Object.assign(user, blank)
  // Their app comes back, and hears that nobody is signed in.
  connections.cut(_id)
}
