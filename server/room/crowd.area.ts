/*
 * Keeps the rooms lively with three bots: one lets a simulated person enter or leave, one opens a
 * passing room and closes an old one, and one changes a room name. They share db.rooms and
 * db.crowd and keep no list of their own. The control at the end sets the pace of the coming and
 * going, or puts the bots to rest.
 */
import type { Area } from '../core/service'
import { anyOf } from './guests'
import { ideas, openSomeRoom } from './openSomeRoom'
import { isWelcome } from './order'
import { enterRoom, leaveRoom } from './places'
import { closeRoom, isListed, type Room, tellHomes } from './rooms'

const USUAL_COUNTS = 3.3
const HALF_MINUTE = 30_000
/** So many rooms are open beside the lasting ones. */
const PASSING = 4

/** Life in the rooms: people come and go, open rooms and close them. */
export const area: Area = (service) => {
  const { bots, control, db } = service
  let countsPerSecond = USUAL_COUNTS

  const openRooms = () => [...db.rooms.values()].filter((room) => isListed(room) && room.password === undefined)
  const roomOf = (userId: string) => [...db.rooms.values()].find(({ people }) => people.has(userId))

  /** Where many are, more go. */
  function chooseRoom(): Room | undefined {
    const rooms = openRooms()
    // Each room is in this list once for each person inside, so nine people make it nine times as
    // likely as one. Empty rooms are found only through the even choice below.
    const followed = anyOf(rooms.flatMap((room) => Array<Room>(room.people.size).fill(room)))
    return Math.random() < 0.7 ? followed : anyOf(rooms)
  }

  // Tries again with another pick if it meets a host, or half the time somebody who is in a room.
  // That is what holds the balance: with two thirds inside, half of them leave, which is one
  // third, as many as come in.
  function comeOrGo() {
    const guest = anyOf([...db.crowd.keys()]) ?? ''
    const room = roomOf(guest)
    if (!room) {
      const next = chooseRoom()
      if (next && isWelcome(service, next, guest)) enterRoom(service, next, guest)
      // Hosts stay, and two thirds of all are in some room.
    } else if (room.host._id === guest || Math.random() < 0.5) comeOrGo()
    else leaveRoom(service, room, guest)
  }

  function openAndClose() {
    openSomeRoom(service, anyOf(Object.keys(ideas)) ?? '', { isPassing: true })
    // A Map keeps the order of insertion, so the first match is the room that was opened earliest.
    const passing = [...db.rooms.values()].filter(({ isPassing }) => isPassing)
    // Nobody who tries the app is thrown out.
    const oldest = passing.find(({ people }) => [...people].every((id) => db.crowd.has(id)))
    // The room just opened counts too. At four or fewer, nothing closes.
    if (!oldest || passing.length <= PASSING) return
    closeRoom(service, oldest)
    db.rooms.delete(oldest._id)
  }

  function renameSomeRoom() {
    const room = anyOf(openRooms().filter(({ isPassing }) => isPassing))
    if (!room) return
    // The space and the emoji take three UTF-16 units, hence -3.
    room.roomName = room.roomName.endsWith(' 🔥') ? room.roomName.slice(0, -3) : `${room.roomName} 🔥`
    tellHomes(service, { type: 'updated', roomId: room._id, roomName: room.roomName })
  }

  // At 3.3 a second this gives about 303 ms, spread by the random factor from roughly 203 to 403
  // ms. The rate is read at each call, so a new one needs no new bot.
  bots.add(() => (1000 / countsPerSecond) * (0.67 + Math.random() * 0.66), comeOrGo)
  bots.add(() => HALF_MINUTE, openAndClose)
  bots.add(() => HALF_MINUTE * (0.5 + Math.random()), renameSomeRoom)

  control.add({
    area: 'Rooms',
    label: 'Simulated people',
    // 0: they hold still.
    fields: () => ({ countsPerSecond: bots.isAwake() ? countsPerSecond : 0 }),
    run(chosen) {
      bots.rest()
      // Returns before the rate is overwritten, because a rate of 0 would make the wait above
      // infinite.
      if (chosen.countsPerSecond <= 0) return
      countsPerSecond = chosen.countsPerSecond
      bots.wake()
    },
  })
}
