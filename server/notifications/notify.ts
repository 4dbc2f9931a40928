import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { AppNotification } from '@protocol/notifications'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { hasBlocked } from '../people/blocks'
import { ownWords } from './ownWords'

/** So long simulated people keep quiet after one of them was heard. */
const QUIET_MS = 40_000

declare module '../core/db' {
  interface Db {
    /** By person, the newest first. */
    notifications: Map<string, AppNotification[]>
    /** When people last heard of somebody simulated. */
    heardOfCrowd: Map<string, number>
  }
}

export type News = Partial<Omit<AppNotification, '_id' | 'sender' | 'isRead' | 'createdAt'>> & {
  type: string
  /** Whose deed it is told of. Nobody hears of their own. */
  from?: string
  /** How those who hide are shown in place of themselves. */
  sender?: AppNotification['sender']
}

const senderOf = ({ _id, username, fullName, profilePicture, equippedFrameUrl }: SessionUser) => ({
  _id,
  username,
  fullName,
  profilePicture,
  equippedFrameUrl,
})

/** The record as apps get it. What it doesn't say in words of its own, it says in those of its key. */
export function makeNotification({ people }: Db, { from = '', sender, ...news }: News, at: number): AppNotification {
  const person = people.get(from)
  const shown = sender ?? (person && senderOf(person)) ?? null
  return {
    ...ownWords(news.i18nKey, { name: shown?.username ?? '', ...news.i18nParams }),
    ...news,
    _id: randomUUID(),
    sender: shown,
    isRead: false,
    createdAt: new Date(at).toISOString(),
  }
}

type Told = Pick<Service, 'clock' | 'connections' | 'db' | 'push'>

/** The one way to tell somebody of something: into their inbox, their bell and their apps. */
export function notify(service: Told, userId: string, news: News): void {
  const { clock, connections, db, push } = service
  const { from = '' } = news
  if (from === userId || !db.people.has(userId) || hasBlocked(db, userId, from)) return
  const notification = makeNotification(db, news, clock.now())
  db.notifications.set(userId, [notification, ...listOf(db, userId)])
  // Simulated people have no app that listens, unless somebody signs in as one.
  if (!db.crowd.has(userId) || connections.of(userId).length > 0) {
    push.toUser(userId, 'notification_new', notification)
  }
}

/**
 * For what simulated people do all day: one or two toasts a minute show that they are there, more would annoy.
 * Everybody else is heard each time.
 */
export function notifyNowAndThen(service: Told & Pick<Service, 'bots'>, userId: string, news: News): void {
  const { bots, clock, db } = service
  if (bots.isAwake() && db.crowd.has(news.from ?? '')) {
    const now = clock.now()
    if (now - (db.heardOfCrowd.get(userId) ?? 0) < QUIET_MS) return
    db.heardOfCrowd.set(userId, now)
  }
  notify(service, userId, news)
}

export const listOf = ({ notifications }: Db, userId: string): AppNotification[] => notifications.get(userId) ?? []

export const unreadOf = (db: Db, userId: string): number => listOf(db, userId).filter(({ isRead }) => !isRead).length

export const tellCount = ({ db, push }: Pick<Service, 'db' | 'push'>, userId: string): void =>
  push.toUser(userId, 'notification_count_update', { unreadCount: unreadOf(db, userId) })

/** Their other devices count anew. */
export function setList(service: Pick<Service, 'db' | 'push'>, userId: string, list: AppNotification[]): void {
  service.db.notifications.set(userId, list)
  tellCount(service, userId)
}
