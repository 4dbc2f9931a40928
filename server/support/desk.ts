import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import { staffRights } from '@protocol/rules/staffRights'
import type { SentPaymentContext, SupportSystemCode, SupportTopic } from '@protocol/support'
import type { Service } from '../core/service'
import { chatsOf, hoursNow, type NewLine, queueOf, type SupportChat, unreadFrom } from './chats'
import { tellAgent, tellAsker, tellNewcomer } from './notices'
import { lineRecord, sessionForUser } from './records'

/** To those who have the chats or their number before them. */
function tellStaff({ connections, db, push }: Service, { _id }: SupportChat): void {
  for (const userId of new Set(connections.all().map(({ data }) => data.user._id as string))) {
    const user = db.people.get(userId)
    if (user && staffRights(user).answersSupport) push.toUser(userId, 'support:staff_update', { sessionId: _id })
  }
}

/** Only of the newest chat: apps hold one, and a late topic or rating must not put an ended one in its place. */
function tellSession(service: Service, chat: SupportChat): void {
  const { connections, db, push } = service
  if (connections.of(chat.userId).length === 0 || chatsOf(db, chat.userId).at(-1) !== chat) return
  push.toUser(chat.userId, 'support:session', sessionForUser(service, chat))
}

/**
 * The one way a chat changes. Whoever asks hears of new lines and of the stage, the staff that there is something to
 * load, and everybody who waits of a new place in the queue. What `work` refuses leaves nothing behind.
 */
export function change(service: Service, chat: SupportChat, work: () => void): void {
  const { connections, db, push } = service
  const known = chat.lines.length
  const queue = queueOf(db)
  work()
  db.support.chats.set(chat._id, chat)

  if (connections.of(chat.userId).length > 0) {
    for (const line of chat.lines.slice(known)) push.toUser(chat.userId, 'support:message', lineRecord(chat, line))
  }
  tellSession(service, chat)
  queueOf(db).forEach((waiting, place) => {
    if (waiting !== chat && queue[place] !== waiting) tellSession(service, waiting)
  })
  tellStaff(service, chat)
}

/** Everything below happens within a `change`. */
export function write({ clock }: Pick<Service, 'clock'>, chat: SupportChat, line: NewLine) {
  const at = Math.max(clock.now(), (chat.lines.at(-1)?.at ?? 0) + 1)
  const written = { ...line, _id: randomUUID(), at }
  chat.lines.push(written)
  return written
}

const note = (service: Service, chat: SupportChat, code: SupportSystemCode, text = '') =>
  write(service, chat, { from: 'bot', type: 'system', code, text })

/** Asks for a person. Whoever waits already, or has one, keeps their place. */
export function enqueue(service: Service, chat: SupportChat): void {
  if (chat.stage !== 'bot') return
  const { enabled, open, nextOpenAt } = hoursNow(service)
  chat.isOffHours = enabled === true && open === false
  chat.stage = 'queue'
  chat.queuedAt = service.clock.now()
  if (chat.isOffHours) note(service, chat, 'queued_offline', nextOpenAt)
  else note(service, chat, 'queued')
  tellNewcomer(service, chat)
}

export function attach(service: Service, chat: SupportChat, { code, platform, ...order }: SentPaymentContext): void {
  const { orderId, productId } = order
  chat.context = { code, platform, orderId, productId, at: new Date(service.clock.now()).toISOString() }
  note(service, chat, 'context_attached', orderId)
}

/** From now on this one answers, and nobody else. */
export function hold(service: Service, chat: SupportChat, staff: SessionUser): void {
  if (chat.holder === staff._id) return
  note(service, chat, chat.stage === 'human' ? 'transferred' : 'agent_joined')
  chat.stage = 'human'
  chat.holder = staff._id
}

export function writeAsStaff(service: Service, chat: SupportChat, staff: SessionUser, lines: readonly NewLine[]) {
  hold(service, chat, staff)
  const written = lines.map((line) => write(service, chat, line))
  tellAsker(service, chat, written)
  return written
}

export function writeAsAsker(service: Service, chat: SupportChat, lines: readonly NewLine[]): void {
  const written = lines.map((line) => write(service, chat, line))
  if (chat.stage === 'human') tellAgent(service, chat, written)
  enqueue(service, chat)
}

export function close(
  service: Service,
  chat: SupportChat,
  by: 'staff' | 'user',
  { note: closeNote, topic }: { note?: string; topic?: SupportTopic } = {},
): void {
  note(service, chat, by === 'staff' ? 'closed_staff' : 'closed_user')
  chat.stage = 'closed'
  chat.endedAt = service.clock.now()
  chat.closeNote = closeNote
  chat.topic = topic ?? chat.topic
}

/** The other side sees it, and the numbers of the staff change. */
export function markRead(service: Service, chat: SupportChat, by: 'user' | 'staff'): void {
  const unread = unreadFrom(by === 'user' ? 'staff' : 'user', chat)
  if (unread.length === 0) return
  for (const line of unread) line.isRead = true
  if (by === 'staff') service.push.toUser(chat.userId, 'support:read', { sessionId: chat._id })
  tellStaff(service, chat)
}
