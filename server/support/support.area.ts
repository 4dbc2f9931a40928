import type { Area } from '../core/service'

const UPDATES = 10
const UPDATES_APART_MS = 50

declare module '../core/db' {
  interface Db {
    support: { waitingChats: number }
  }
}

export const area: Area = ({ control, db, push, route, seed }) => {
  seed('support', () => ({ waitingChats: 3 }))

  route('GET /admin/support-chat/summary', () => {
    const { waitingChats } = db.support
    return { queue: waitingChats, mine: 0, mineUnread: 0, total: waitingChats }
  })

  /** To all staff: those without support have to ignore it by themselves. */
  function tellStaff() {
    for (const { _id, role } of db.people.values()) {
      if (role === 'admin' || role === 'moderator') push.toUser(_id, 'support:staff_update', {})
    }
  }

  control.add({
    area: 'Support',
    label: 'Set waiting chats',
    fields: () => ({ count: db.support.waitingChats }),
    run({ count }) {
      db.support.waitingChats = count
      tellStaff()
    },
  })
  control.add({
    area: 'Support',
    label: 'Ten updates in half a second',
    run() {
      for (let i = 0; i < UPDATES; i++) setTimeout(tellStaff, i * UPDATES_APART_MS).unref()
    },
  })
}
