import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'

type Family = { _id: string; name: string; emblem?: string; memberIds: string[] }

declare module '../core/db' {
  interface Db {
    families: Family[]
  }
}

export const area: Area = ({ clock, control, db, push, seed }) => {
  seed('families', () => [
    {
      _id: idOf('Gece Kuşları'),
      name: 'Gece Kuşları',
      emblem: '/art/emoji/1f989.webp',
      memberIds: ['ayse', 'can', 'elif'].map(idOf),
    },
  ])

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
