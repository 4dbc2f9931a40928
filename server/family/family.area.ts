import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'

type Family = { _id: string; name: string; emblem?: string; memberIds: string[] }

declare module '../core/db' {
  interface Db {
    families: Family[]
    /** Messages of the family's chat that people haven't seen, by their ids. */
    familyUnread: Map<string, number>
  }
}

const WATCHERS = 'watches the family chat'

export const area: Area = ({ clock, connections, control, db, onEvent, push, route, seed }) => {
  seed('families', () => [
    {
      _id: idOf('Gece Kuşları'),
      name: 'Gece Kuşları',
      emblem: '/art/emoji/1f989.webp',
      memberIds: ['ayse', 'can', 'elif'].map(idOf),
    },
  ])

  seed('familyUnread', () => new Map())

  route('GET /family/chat/unread', ({ user }) => ({ count: db.familyUnread.get(user._id) ?? 0 }))
  onEvent('family:watch', (_user, _data, socket) => void socket.join(WATCHERS))
  onEvent('family:unwatch', (_user, _data, socket) => void socket.leave(WATCHERS))

  control.add({
    area: 'Family',
    label: 'Messages in the family chat',
    fields: () => ({ count: 3 }),
    runFor({ _id }, { count }) {
      db.familyUnread.set(_id, (db.familyUnread.get(_id) ?? 0) + count)
      const isWatching = connections.of(_id).some(({ rooms }) => rooms.has(WATCHERS))
      for (let i = 0; isWatching && i < count; i++) push.toUser(_id, 'family:message_notify', {})
    },
  })
  control.add({
    area: 'Family',
    label: 'Call the family',
    // An empty room: the call names none. 0 seconds: it is over on arrival.
    fields: () => ({ room: 'Gece Sohbeti', seconds: 30 }),
    runFor(caller, { room, seconds }) {
      const family = db.families.find(({ memberIds }) => memberIds.includes(caller._id))
      if (!family) return refuse('NO_FAMILY', `${caller.username} has no family.`)
      for (const memberId of family.memberIds) {
        if (memberId === caller._id) continue
        push.toUser(memberId, 'family:call', {
          roomId: room && idOf(room),
          roomName: room,
          familyName: family.name,
          familyEmblem: family.emblem,
          callerName: caller.username,
          expiresAt: new Date(clock.now() + seconds * 1000).toISOString(),
        })
      }
    },
  })
}
