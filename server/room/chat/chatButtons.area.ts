import type { Area } from '../../core/service'
import { anyStanding } from '../guests'
import { namedRooms } from '../namedRooms'
import type { Room } from '../rooms'
import { roomUser } from '../roomUser'
import { tellRoom } from '../tellRoom'
import { clearLines, linesOf, removeLine, say, tellLine } from './chat'
import { sampleLines } from './sampleChats'

const deeds = [
  'sample history',
  'last line again',
  'delete the last line',
  'lock as host',
  'unlock as host',
  'clear as host',
] as const

/** What the operator does with the chat of a room. */
export const area: Area = (service) => {
  const { control, db } = service
  const { find, names } = namedRooms(db)

  function carryOut(room: Room, deed: (typeof deeds)[number]) {
    const last = linesOf(db, room).at(-1)
    const host = { user: roomUser(room.host) }
    if (deed === 'sample history') for (const line of sampleLines(room.host._id)) say(service, room, line)
    if (deed === 'last line again' && last) tellLine(service, room, last)
    if (deed === 'delete the last line' && last) removeLine(service, room, last)
    if (deed === 'clear as host') {
      clearLines(db, room)
      tellRoom(service, room, 'voice:chat_cleared', host)
    }
    if (deed !== 'lock as host' && deed !== 'unlock as host') return
    room.isChatLocked = deed === 'lock as host'
    tellRoom(service, room, room.isChatLocked ? 'voice:chat_locked' : 'voice:chat_unlocked', host)
  }

  control.add({
    area: 'Chat',
    label: 'Room chat',
    fields: () => ({ room: names(), do: deeds }),
    run: ({ room, do: deed }) => carryOut(find(room), deed),
  })
  control.add({
    area: 'Chat',
    label: 'Write in a room',
    fields: () => ({ room: names(), message: 'Merhaba' }),
    runFor: ({ _id }, { room, message }) => say(service, find(room), { from: _id, message }),
  })
  control.add({
    area: 'Chat',
    label: 'Numbered lines',
    // Of so many lines one flies; 0: none.
    fields: () => ({ room: names(), perSecond: 50, seconds: 30, flyOneOf: 0 }),
    run: ({ room, perSecond, seconds, flyOneOf }) => flood(find(room), perSecond, perSecond * seconds, flyOneOf),
  })

  function flood(room: Room, perSecond: number, count: number, flyOneOf: number) {
    const from = anyStanding(service, room) ?? room.host._id
    const began = performance.now()
    let said = 0
    const timer = setInterval(() => {
      const due = Math.min(count, ((performance.now() - began) * perSecond) / 1000)
      while (said < Math.floor(due)) {
        said++
        say(service, room, { from, message: String(said), flying: said % flyOneOf === 0 })
      }
      if (said >= count) clearInterval(timer)
    }, 5)
    timer.unref()
  }
}
