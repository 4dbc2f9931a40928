/*
 * Keeps two things in db.support, the number of waiting chats and each person's unread answers,
 * and serves both over routes. The controls change them by hand and push the matching event, so an
 * app can be watched reacting without a real conversation. State is changed before the push, so
 * whoever asks again on hearing it gets the new number.
 */
import type { Area } from '../core/service'

const UPDATES = 10
const UPDATES_APART_MS = 50

declare module '../core/db' {
  interface Db {
    support: {
      waitingChats: number
      /** Answers that people haven't read, by their ids. */
      unread: Map<string, number>
    }
  }
}

export const area: Area = ({ clock, control, db, push, route, seed }) => {
  seed('support', () => ({ waitingChats: 3, unread: new Map() }))

  route('GET /support/chat/unread', ({ user }) => ({ unread: db.support.unread.get(user._id) ?? 0 }))

  route('GET /admin/support-chat/summary', () => {
    const { waitingChats } = db.support
    // Nobody holds a chat here, so the total is the queue alone.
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
    label: 'Answer from support',
    fields: () => ({ text: 'Your coins have arrived.' }),
    runFor({ _id }, { text }) {
      const now = clock.now()
      // Somebody without an entry counts as zero. Only the count is kept; the message itself lives
      // in the push.
      db.support.unread.set(_id, (db.support.unread.get(_id) ?? 0) + 1)
      push.toUser(_id, 'support:message', {
        _id: `support-${now}`,
        from: 'staff',
        type: 'text',
        text,
        createdAt: new Date(now).toISOString(),
      })
    },
  })
  control.add({
    area: 'Support',
    label: 'Set waiting chats',
    // A function, so the count is read when the fields are asked for and not once at the start.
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
      // The updates go out at 0, 50, 100 and so on up to 450 ms, and the count stays as it was.
      // Without unref, pending timers would keep the process alive after the server stops.
      for (let i = 0; i < UPDATES; i++) setTimeout(tellStaff, i * UPDATES_APART_MS).unref()
    },
  })
}
