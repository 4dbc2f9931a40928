import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { AppNotification } from '@protocol/notifications'
import type { Service } from '../core/service'

declare module '../core/db' {
  interface Db {
    /** By person, the newest first. */
    notifications: Map<string, AppNotification[]>
  }
}

export type News = Partial<Omit<AppNotification, '_id' | 'sender' | 'isRead' | 'createdAt'>> & {
  type: string
  /** Whose deed it is told of. Nobody hears of their own. */
  from?: string
  /** In place of `from`, for those who hide. */
  sender?: AppNotification['sender']
}

export const listOf = ({ db }: Pick<Service, 'db'>, userId: string): AppNotification[] => {
  const list = db.notifications.get(userId) ?? []
  db.notifications.set(userId, list)
  return list
}

export const unreadOf = (service: Pick<Service, 'db'>, userId: string): number =>
  listOf(service, userId).filter(({ isRead }) => !isRead).length

/** The one way to tell somebody of something: into their inbox, their bell and their apps. */
export function notify(
  service: Pick<Service, 'db' | 'clock' | 'push'>,
  userId: string,
  { from, sender, ...news }: News,
): AppNotification | undefined {
  const { db, clock, push } = service
  if (from === userId || !db.people.has(userId)) return undefined
  const person = from === undefined ? undefined : db.people.get(from)
  const notification: AppNotification = {
    title: '',
    message: '',
    ...news,
    _id: randomUUID(),
    sender: sender ?? (person && senderOf(person)) ?? null,
    isRead: false,
    createdAt: new Date(clock.now()).toISOString(),
  }
  listOf(service, userId).unshift(notification)
  push.toUser(userId, 'notification_new', notification)
  return notification
}

const senderOf = ({ _id, username, fullName, profilePicture, equippedFrameUrl }: SessionUser) => ({
  _id,
  username,
  fullName,
  profilePicture,
  equippedFrameUrl,
})
