import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { RoomChatRecord } from '@protocol/roomChat'
import type { Db } from '../../core/db'
import type { Service } from '../../core/service'
import { lookIn, wornThing } from '../../mall/holdings'
import type { Room } from '../rooms'
import { isHidden, roomUser } from '../roomUser'
import { tellRoom } from '../tellRoom'

/** An answer looks for its line among these: a full room says hundreds while somebody writes. */
const KEPT_LINES = 500

/** A message as it is kept: by whom, and whom it answers. Names are looked up when it is told, for people may hide by then. */
export type ChatLine = Omit<RoomChatRecord, '_id' | 'user' | 'replyTo'> & {
  _id: string | number
  from: string
  answers?: Pick<ChatLine, 'from' | 'message'>
}

/** Most get their id when they are said. */
export type NewLine = Omit<ChatLine, '_id'> & { _id?: ChatLine['_id'] }

declare module '../../core/db' {
  interface Db {
    /** What was said last, by room, the oldest first. */
    chats: Map<string, ChatLine[]>
  }
}

export const linesOf = (db: Db, room: Room): ChatLine[] => db.chats.get(room._id) ?? []

export const findLine = (db: Db, room: Room, id: unknown): ChatLine | undefined =>
  linesOf(db, room).find(({ _id }) => String(_id) === id)

export function clearLines(db: Db, room: Room): void {
  db.chats.set(room._id, [])
}

/** Tells the room, and keeps it for those who come later. */
export function say(service: Service, room: Room, line: NewLine): void {
  const { db } = service
  // Who comes later reads it, but sees nothing fly.
  const { flying, ...said } = { _id: randomUUID(), ...line }
  db.chats.set(room._id, [...linesOf(db, room), said].slice(-KEPT_LINES))
  tellLine(service, room, { ...said, flying })
}

/** Takes a line away from everybody. */
export function removeLine(service: Service, room: Room, line: ChatLine): void {
  const { db } = service
  db.chats.set(
    room._id,
    linesOf(db, room).filter((other) => other !== line),
  )
  tellRoom(service, room, 'voice:message_deleted', { messageId: line._id })
}

export const tellLine = (service: Service, room: Room, line: ChatLine): void =>
  tellRoom(
    service,
    room,
    'voice:message_received',
    { message: chatRecord(service.db, room, line) },
    service.db.crowd.has(line.from),
  )

export function chatRecord(db: Db, room: Room, { from, answers, ...line }: ChatLine): RoomChatRecord {
  const user = db.people.get(from)
  return {
    type: 'text',
    ...line,
    ...(user && { user: speaker(user, room) }),
    ...(user && !isHidden(user) && { bubble: bubbleOf(db, user) }),
    ...(answers && { replyTo: { name: shownName(db.people.get(answers.from)), text: answers.message } }),
  }
}

/** Of those who hide, not even their role. */
const speaker = (user: SessionUser, room: Room): RoomChatRecord['user'] =>
  isHidden(user) ? roomUser(user) : { ...roomUser(user), isHost: room.host === user, appRole: user.role }

function shownName(user: SessionUser | undefined): string {
  if (!user) return 'User'
  const { username = 'User', hiddenId } = roomUser(user)
  return isHidden(user) ? `Hidden User ${hiddenId}` : username
}

function bubbleOf(db: Db, user: SessionUser): RoomChatRecord['bubble'] {
  const bubble = wornThing(db, user._id, 'bubble')
  return bubble ? { imageUrl: lookIn(bubble).imageUrl } : null
}
