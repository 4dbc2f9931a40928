import type { ChatServerEvents } from '@protocol/chat'
import type { Service } from '../core/service'

const LATEST_MS = 3000
const TWICE = 0.3

declare module '../core/db' {
  interface Db {
    /** How conversations reach people, by their ids. */
    chatLines: {
      /** Late, in any order, and some of it twice. */
      unruly: Set<string>
      /** Whose own messages nobody confirms for now, and what waits to be said. */
      held: Map<string, (() => void)[]>
    }
  }
}

/** The room in which somebody has a chat open. */
export const chatWith = (userId: string): string => `chat with ${userId}`

export const isReading = ({ connections }: Service, readerId: string, partnerId: string): boolean =>
  connections.of(readerId).some(({ rooms }) => rooms.has(chatWith(partnerId)))

type Event = keyof ChatServerEvents

const confirmations = new Set<Event>([
  'chat_message_sent',
  'chat_messages_delivered',
  'chat_message_read',
  'conversation_messages_read',
])
/** They have no id or time by which an app could tell an old sign from a new one. */
const inOrder = new Set<Event>(['typing_start', 'typing_stop'])

function pass({ db }: Service, userId: string, run: () => void, isConfirmation = false): void {
  const waiting = isConfirmation ? db.chatLines.held.get(userId) : undefined
  if (waiting) waiting.push(run)
  else if (db.chatLines.unruly.has(userId)) setTimeout(run, Math.random() * LATEST_MS).unref()
  else run()
}

/** All events of conversations go this way. */
export function tell<Name extends Event>(
  service: Service,
  userId: string,
  event: Name,
  data: ChatServerEvents[Name],
): void {
  const send = service.push.toUser as (userId: string, event: Name, data: ChatServerEvents[Name]) => void
  const run = () => send(userId, event, data)
  if (inOrder.has(event)) {
    run()
    return
  }
  const isConfirmation = confirmations.has(event)
  pass(service, userId, run, isConfirmation)
  if (service.db.chatLines.unruly.has(userId) && Math.random() < TWICE) pass(service, userId, run, isConfirmation)
}

/** And all answers. */
export const answer = <Answer>(
  service: Service,
  userId: string,
  data: Answer,
  { isConfirmation = false } = {},
): Promise<Answer> => new Promise((resolve) => pass(service, userId, () => resolve(data), isConfirmation))

export function setUnruly({ db }: Service, userId: string, isOn: boolean): void {
  if (isOn) db.chatLines.unruly.add(userId)
  else db.chatLines.unruly.delete(userId)
}

export function holdConfirmations({ db }: Service, userId: string, isOn: boolean): void {
  const { held } = db.chatLines
  const waiting = held.get(userId) ?? []
  if (isOn) {
    held.set(userId, waiting)
    return
  }
  held.delete(userId)
  for (const run of waiting) run()
}
