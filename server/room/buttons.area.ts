import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { befriend } from '../people/friends'
import { idOf } from '../people/samplePeople'
import { settleCover } from './looks/covers'
import { namedRooms } from './namedRooms'
import { ideas, openSomeRoom } from './openSomeRoom'
import { closeRoom, tellHomes } from './rooms'

const changes = ['hidden', 'shown', 'closed', 'closed without a word'] as const

export const area: Area = (service) => {
  const { control, db } = service
  const { find, names } = namedRooms(db)

  control.add({
    area: 'Rooms',
    label: 'Open a room',
    fields: () => ({ name: '', country: Object.keys(ideas), friendOf: ['nobody', 'ayse', 'can'], isPinned: false }),
    run({ name, country, friendOf, isPinned }) {
      const friend = db.people.get(idOf(friendOf))
      const room = openSomeRoom(service, country, { pinnedTop: isPinned, ...(name && { roomName: name }) })
      if (!room) return refuse('NOBODY_FREE', `Nobody in ${country} is free to open a room.`)
      if (friend) befriend(db, friend, room.host)
    },
  })
  control.add({
    area: 'Rooms',
    label: 'Rename a room',
    fields: () => ({ room: names(), name: 'Yeni isim ✨' }),
    run({ room: chosen, name }) {
      const room = find(chosen)
      room.roomName = name
      tellHomes(service, { type: 'updated', roomId: room._id, roomName: name })
    },
  })
  control.add({
    area: 'Rooms',
    label: 'Change a room',
    fields: () => ({ room: names(), to: changes }),
    run({ room: chosen, to }) {
      const room = find(chosen)
      const roomId = room._id
      if (to === 'closed') closeRoom(service, room)
      if (to === 'closed without a word') closeRoom(service, room, true)
      if (to === 'hidden' || to === 'shown') {
        room.isHidden = to === 'hidden'
        tellHomes(service, { type: room.isHidden ? 'hidden' : 'visible', roomId })
      }
    },
  })
  control.add({
    area: 'Rooms',
    label: 'Late joins',
    fields: () => ({ room: names(), seconds: 3 }),
    run: ({ room, seconds }) => db.lateJoins.set(find(room)._id, seconds * 1000),
  })

  control.add({
    area: 'Rooms',
    label: 'New covers wait for approval',
    fields: () => ({ wait: db.coversWait.on }),
    run: ({ wait }) => {
      db.coversWait.on = wait
    },
  })
  const settleAll = (isApproved: boolean) => () =>
    Promise.all([...db.rooms.values()].map((room) => settleCover(service, room, isApproved)))
  control.add({ area: 'Rooms', label: 'Approve all covers', run: settleAll(true) })
  control.add({ area: 'Rooms', label: 'Refuse all covers', run: settleAll(false) })
}
