/*
 * Gives the operator buttons that bring simulated followers into a room, make somebody leave and
 * come back hidden or visible, and grant or take away the agency role.
 */
import type { Area } from '../core/service'
import { followersOf } from '../people/follows'
import { idOf } from '../people/samplePeople'
import { namedRooms } from '../room/namedRooms'
import { announce, bringIn, enterRoom, leaveRoom } from '../room/places'
import { seatPerson } from '../room/seats/seating'
import { seatNumberOf } from '../room/seats/seats'

const GUESTS = 10

/** What the operator does with people, to see how rooms show them. */
export const area: Area = (service) => {
  const { control, db } = service
  const { find, names } = namedRooms(db)

  control.add({
    area: 'People',
    label: 'Followers of Ayşe come in',
    fields: () => ({ room: names() }),
    run({ room: name }) {
      const room = find(name)
      const followers = followersOf(db, idOf('ayse')).filter(({ _id }) => db.crowd.has(_id) && !room.people.has(_id))
      // Can's friend comes first.
      const isFriend = ({ _id }: { _id: string }) => Number(db.friends.get(idOf('can'))?.has(_id) ?? false)
      // isFriend gives 1 or 0, so a friend sorts before the rest, who keep their order. The cut to
      // 10 comes afterwards, or it could drop the friend.
      const guests = followers.toSorted((one, other) => isFriend(other) - isFriend(one)).slice(0, GUESTS)
      for (const { _id } of guests) bringIn(service, room, _id)
    },
  })
  control.add({
    area: 'People',
    label: 'Come back hidden',
    fields: () => ({ room: names(), isHidden: true }),
    runFor(user, { room: name, isHidden }) {
      const room = find(name)
      // Noted before they leave, so that they can be put back on the same seat. Whoever had none
      // comes back without one.
      const seatNumber = seatNumberOf(room, user._id)
      leaveRoom(service, room, user._id)
      // Changed between leaving and entering, so that they enter with the new setting.
      user.vipSettings = { ...user.vipSettings, isInvisible: isHidden }
      enterRoom(service, room, user._id)
      announce(service, room, user._id)
      if (seatNumber) seatPerson(service, room, user._id, seatNumber, true)
    },
  })
  // Apps know of it from their next load.
  control.add({
    area: 'People',
    label: 'Agency owner',
    fields: () => ({ isOwner: true }),
    runFor(user, { isOwner }) {
      // The role is taken out in both cases, so granting it twice doesn't list it twice.
      const others = (user.businessRoles ?? []).filter((role) => role !== 'agency_owner')
      user.businessRoles = isOwner ? [...others, 'agency_owner'] : others
    },
  })
}
