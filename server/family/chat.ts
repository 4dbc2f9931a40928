/*
 * Stores the messages of a family and brings them to the connections concerned. `send` and
 * `remove` check what an app asks for; `write` does no such checks and also serves the operator
 * and simulated members. It appends the message, sends it to open chats, sends a bare notice to
 * watchers and then tells the listeners of `onFamilyMessage`. Messages stand in strictly rising
 * order of time, and a deleted one is only marked.
 */
import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { FamilyChatMessage, FamilyClientEvents, FamilyServerEvents } from '@protocol/family'
import type { Socket } from 'socket.io'
import { createHook } from '../core/hook'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { checkRight, ownFamily, type StoredFamily, type StoredFamilyMessage } from './families'
import { ownPicture } from './pictures'
import { familyPerson } from './records'

const LONGEST = 500

/** For connections that have the chat open. */
export const chatOf = ({ _id }: StoredFamily): string => `family chat ${_id}`
/** For those that show how many messages wait. */
export const WATCHERS = 'watches the family chat'

const writings = createHook<{ family: StoredFamily; message: StoredFamilyMessage }>()

/** `onFamilyMessage(service, listener)`: for each new one. */
export const onFamilyMessage = writings.on

/**
 * Made for one viewer: the `tempId` goes only to the author, whose app can match it with what it
 * sent.
 */
export function messageRecord(
  { db }: Pick<Service, 'db'>,
  viewerId: string,
  { _id, from, at, message, imageUrl, tempId }: StoredFamilyMessage,
): FamilyChatMessage {
  return {
    _id,
    message,
    type: imageUrl ? 'image' : 'text',
    imageUrl: imageUrl ?? null,
    createdAt: new Date(at).toISOString(),
    user: familyPerson(db, from),
    tempId: from === viewerId ? tempId : undefined,
  }
}

/** The newest first. */
export const messagesBefore = ({ messages }: StoredFamily, before: number): StoredFamilyMessage[] =>
  messages.filter(({ at, isDeleted }) => !isDeleted && at < before).reverse()

/**
 * Who has never read has a `seenAt` of 0, so everything from others counts. With a `seenAt` of 100
 * and messages at 90, 110 and 120, of which the one at 110 is their own, the result is 1.
 */
export function countUnseen({ members, messages }: StoredFamily, userId: string): number {
  const seenAt = members.get(userId)?.seenAt ?? 0
  return messages.filter(({ at, from, isDeleted }) => at > seenAt && from !== userId && !isDeleted).length
}

function tell<Name extends keyof FamilyServerEvents>(
  { connections }: Service,
  family: StoredFamily,
  sockets: Socket[],
  event: Name,
  data: FamilyServerEvents[Name],
): void {
  if (sockets.length > 0) connections.send(`family ${family.name}`, sockets, event, [data])
}

/** Keeps a message, and tells the family of it. */
export function write(
  service: Service,
  family: StoredFamily,
  from: string,
  written: Pick<StoredFamilyMessage, 'message' | 'imageUrl' | 'tempId'>,
): void {
  const { clock, push } = service
  // No two messages of a family share a time: if the last is at 1000 and the clock says 1000 or
  // less, this one gets 1001. Paging by `before` and counting by `seenAt` compare times only and
  // would skip one of two equal ones. It also holds when the clock is turned back.
  const at = Math.max(clock.now(), (family.messages.at(-1)?.at ?? 0) + 1)
  const message: StoredFamilyMessage = { ...written, _id: randomUUID(), from, at }
  // Stored before anybody is told, so a listener finds it as the last message.
  family.messages.push(message)

  const here = push.inRoom(chatOf(family))
  const isOwn = ({ data }: Socket) => data.user._id === from
  const news = (viewerId: string) => ({ ...messageRecord(service, viewerId, message), family: family._id })
  tell(service, family, here.filter(isOwn), 'family:new_message', news(from))
  tell(
    service,
    family,
    here.filter((socket) => !isOwn(socket)),
    'family:new_message',
    news(''),
  )

  // Goes by person, not by connection: who has the chat open on one device gets no notice on
  // another, and neither does the author.
  const reading = new Set([from, ...here.map(({ data }) => data.user._id)])
  const watching = push
    .inRoom(WATCHERS)
    .filter(({ data: { user } }) => !reading.has(user._id) && isMember(family, user._id))
  tell(service, family, watching, 'family:message_notify', {})
  writings.tell(service, { family, message })
}

/**
 * Applicants stand in the same map, so being in it is not enough.
 */
const isMember = ({ members }: StoredFamily, userId: string): boolean =>
  members.has(userId) && members.get(userId)?.role !== 'apply'

type Sent = Partial<FamilyClientEvents['family:send_message']['data']>

/** What somebody's app sends. Asked twice, it stands there once. */
export function send(service: Service, user: SessionUser, { message, tempId, type, imageUrl }: Sent): void {
  const { db } = service
  const family = ownFamily(db, user)
  // A repeat ends quietly, and the app gets the same answer as the first time. Deleted messages
  // are compared too, so a late repeat does not bring one back. Without a `tempId` nothing is
  // compared.
  if (tempId && family.messages.some((known) => known.tempId === tempId && known.from === user._id)) return
  if (type === 'image') {
    write(service, family, user._id, { message: '', imageUrl: ownPicture(db, user, imageUrl), tempId })
    return
  }
  // The data comes from an app and may be of another type, hence `String`. The length is measured
  // after trimming, in UTF-16 units, so a 👋 counts as 2.
  const words = String(message ?? '').trim()
  if (!words) refuse('MESSAGE_EMPTY', 'There is nothing to send.')
  if (words.length > LONGEST) refuse('MESSAGE_TOO_LONG', `A message has at most ${LONGEST} characters.`)
  write(service, family, user._id, { message: words, tempId })
}

export function remove(service: Service, user: SessionUser, messageId: unknown): void {
  const family = ownFamily(service.db, user)
  // Asked for one's own messages as well.
  checkRight(family, user, 'manage')
  const message =
    family.messages.find(({ _id }) => _id === messageId) ??
    refuse('MESSAGE_NOT_FOUND', 'This message no longer exists.', 404)
  // The entry stays in the list, because `send` needs its `tempId` to recognise repeats.
  message.isDeleted = true
  const news = { familyId: family._id, messageId: message._id }
  tell(service, family, service.push.inRoom(chatOf(family)), 'family:message_deleted', news)
}
