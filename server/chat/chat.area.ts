import { randomUUID } from 'node:crypto'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'

declare module '../core/db' {
  interface Db {
    /** Unread messages by user. */
    unread: Map<string, number>
  }
}

export const area: Area = ({ clock, control, db, push, route, seed }) => {
  seed('unread', () => new Map([[idOf('ayse'), 99]]))

  route('GET /chat/unread-count', ({ user }) => ({ unreadCount: db.unread.get(user._id) ?? 0 }))

  control.add({
    area: 'Chat',
    label: 'Set unread messages',
    fields: () => ({ count: 99 }),
    runFor: (user, { count }) => db.unread.set(user._id, count),
  })
  control.add({
    area: 'Chat',
    label: 'Send one message',
    fields: () => ({ text: 'Bu akşam odaya gelecek misin?' }),
    runFor(user, { text }) {
      const sender = [...db.people.values()].find((person) => person !== user) ?? user
      db.unread.set(user._id, (db.unread.get(user._id) ?? 0) + 1)
      push.toUser(user._id, 'chat_message_receive', {
        messageId: randomUUID(),
        conversationId: [user._id, sender._id].sort().join('-'),
        senderId: sender._id,
        senderName: sender.fullName,
        senderUsername: sender.username,
        senderProfilePicture: sender.profilePicture,
        recipientId: user._id,
        messageType: 'text',
        message: text,
        timestamp: new Date(clock.now()).toISOString(),
      })
    },
  })
}
