import { randomUUID } from 'node:crypto'
import type {
  SupportHours,
  SupportMessage,
  SupportPaymentContext,
  SupportStage,
  SupportSystemCode,
  SupportTopic,
} from '@protocol/support'
import type { Db } from '../core/db'
import type { Service } from '../core/service'

export type StoredLine = Pick<
  SupportMessage,
  '_id' | 'from' | 'type' | 'text' | 'faqId' | 'link' | 'linkLabel' | 'feedback' | 'tempId'
> & {
  /** No two of a chat have the same. */
  at: number
  imageUrl?: string
  code?: SupportSystemCode
  /** By the other side. */
  isRead?: boolean
}

export type NewLine = Omit<StoredLine, '_id' | 'at'>

export type SupportChat = {
  _id: string
  userId: string
  stage: SupportStage
  startedAt: number
  queuedAt?: number
  endedAt?: number
  /** Who of the staff answers, or did at the end. */
  holder?: string
  topic?: SupportTopic
  isOffHours?: boolean
  context?: Omit<SupportPaymentContext, 'package' | 'purchase'> & { productId?: string }
  closeNote?: string
  rating?: number
  ratingComment?: string
  /** Rated, or they would rather not. */
  isRatingOver?: boolean
  lines: StoredLine[]
}

declare module '../core/db' {
  interface Db {
    support: {
      /** By their ids, in the order in which they began. */
      chats: Map<string, SupportChat>
      hours: SupportHours
    }
  }
}

export const newChat = (userId: string, startedAt: number): SupportChat => ({
  _id: randomUUID(),
  userId,
  stage: 'bot',
  startedAt,
  lines: [],
})

const allChats = ({ support }: Db): SupportChat[] => [...support.chats.values()]

export const chatsOf = (db: Db, userId: string): SupportChat[] => allChats(db).filter((chat) => chat.userId === userId)

export const isOpen = ({ stage }: SupportChat): boolean => stage !== 'closed'

export const openChatOf = (db: Db, userId: string): SupportChat | undefined => chatsOf(db, userId).find(isOpen)

/** Those who wait, the longest first. */
export const queueOf = (db: Db): SupportChat[] =>
  allChats(db)
    .filter(({ stage }) => stage === 'queue')
    .sort((one, other) => (one.queuedAt ?? 0) - (other.queuedAt ?? 0))

const lastAt = ({ lines, startedAt }: SupportChat): number => lines.at(-1)?.at ?? startedAt

/** The lists of the staff. */
export function chatsFor(db: Db, tab: string, staffId: string): SupportChat[] {
  if (tab === 'queue') return queueOf(db)
  const wanted = allChats(db).filter((chat) => {
    if (tab === 'closed') return !isOpen(chat)
    return isOpen(chat) && (tab === 'open' || chat.holder === staffId)
  })
  return wanted.sort((one, other) => lastAt(other) - lastAt(one))
}

/** What one side has written and the other hasn't read. Questions from the list are the assistant's. */
export const unreadFrom = (from: 'user' | 'staff', { lines }: SupportChat): StoredLine[] =>
  lines.filter((line) => line.from === from && line.type !== 'system' && !line.faqId && !line.isRead)

export const unreadBy = (db: Db, userId: string): number =>
  chatsOf(db, userId).flatMap((chat) => unreadFrom('staff', chat)).length

/** Opens by itself when its time comes. */
export function hoursNow({ clock, db }: Pick<Service, 'clock' | 'db'>): SupportHours {
  const { hours } = db.support
  return Date.parse(hours.nextOpenAt ?? '') <= clock.now() ? { ...hours, open: true, nextOpenAt: undefined } : hours
}

const LINES_AT_ONCE = 30

/** The newest first, from the end or from before a line. */
export function partOf<Row extends { _id: string }>(
  all: readonly Row[],
  before: string | undefined,
  size = LINES_AT_ONCE,
) {
  const end = before ? all.findIndex(({ _id }) => _id === before) : all.length
  return { rows: all.slice(Math.max(0, end - size), Math.max(0, end)).reverse(), hasMore: end > size }
}
