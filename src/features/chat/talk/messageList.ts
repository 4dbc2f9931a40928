import type { DirectMessage, MessageMedia, MessageStatus } from '@protocol/chat'
import { getUserId } from '@protocol/rules/roomRoles'

export type OwnFile = { uri: string; name: string; type: string }

/** An own file that the server doesn't have yet, for all that is known. */
export type Upload = {
  /** The same for all that leave together. */
  key: string
  caption: string
  file: OwnFile
}

/** A message of a conversation. */
export type ThreadMessage = DirectMessage & {
  /** The id it was born with. Rows are drawn by it, and late confirmations still find it. */
  key: string
  /** Its time is this phone's guess, until the server's copy comes. */
  isTimedHere?: boolean
  /** How it was before an own change that nobody has confirmed. */
  before?: ThreadMessage
  /** How it was before it took its server id on a guess. */
  unguessed?: ThreadMessage
  upload?: Upload
}

type NewMessage = DirectMessage & Pick<ThreadMessage, 'isTimedHere'>

/** What was said of a message that isn't there yet. */
type Note = { status?: MessageStatus; text?: string; isRecalled?: boolean }

export type Thread = {
  /** The oldest first, each server id once. */
  messages: readonly ThreadMessage[]
  notes: ReadonlyMap<string, Note>
}

export type ThreadNews =
  /** Written here, or received. */
  | { type: 'added'; message: NewMessage }
  /** The server has it. Without `key` it doesn't say which of those under way it means. */
  | { type: 'confirmed'; id: string; key?: string; conversationId?: string }
  /** The server has stored an own file, or turned out to have it. */
  | { type: 'uploaded'; key: string; id: string; conversationId?: string; content?: string; media?: MessageMedia }
  /** It never reached the server, as far as anybody knows. */
  | { type: 'failed'; key: string }
  | { type: 'delivered' | 'read' | 'recalled'; ids: readonly string[] }
  | { type: 'edited'; id: string; text: string }
  /** An own edit, or without `text` an own recall, before the server has agreed. */
  | { type: 'changing'; id: string; text?: string }
  | { type: 'settled'; id: string; isAgreed: boolean }
  /** What the server holds, of any time. */
  | { type: 'history'; messages: readonly DirectMessage[] }
  /** Taken off this phone, unless the server turned out to have it meanwhile. */
  | { type: 'dropped'; key: string }
  /** The server no longer has the conversation. Only what it never had stays. */
  | { type: 'forgotten' }
  /** Something is missing before that moment: what is older waits to be loaded again, unless the server never had it. */
  | { type: 'cut'; before: number }
  /** One of several conversations that share the list is over, and can be read elsewhere. */
  | { type: 'ended'; conversationId: string }

export const emptyThread: Thread = { messages: [], notes: new Map() }

/** "failed" is the lowest: a late answer still makes it "sent". */
const ranks: Record<MessageStatus, number> = { failed: 0, sending: 1, sent: 2, delivered: 3, read: 4 }
const SAME_MS = 120_000
const RECALLED = 'This message was deleted'

const higher = (one: MessageStatus, other: MessageStatus = 'failed') => (ranks[other] > ranks[one] ? other : one)
export const isUnsent = ({ status }: DirectMessage): boolean => status === 'sending' || status === 'failed'

/**
 * The only way into the list. Whatever order news come in, the same ones end in the same list: one message for each
 * server id, a status that only rises, and what was recalled stays so.
 */
export function changeThread(thread: Thread, news: ThreadNews): Thread {
  switch (news.type) {
    case 'added':
      // A second copy of an event knows nothing of what has been edited since.
      return thread.messages.some((message) => isSettled(message, news.message._id))
        ? thread
        : add(thread, news.message)
    case 'history':
      return addAll(thread, news.messages)
    case 'confirmed':
    case 'uploaded':
      return confirm(thread, news)
    case 'failed':
      return change(thread, news.key, (message) =>
        message.status === 'sending' ? { ...message, status: 'failed' } : message,
      )
    case 'dropped':
      return { ...thread, messages: thread.messages.filter((one) => one.key !== news.key || !isUnsent(one)) }
    case 'forgotten':
      return { ...emptyThread, messages: thread.messages.map((one) => one.unguessed ?? one).filter(isUnsent) }
    case 'cut':
      return { ...thread, messages: thread.messages.filter((one) => isUnsent(one) || timeOf(one) >= news.before) }
    case 'ended':
      return { ...thread, messages: thread.messages.filter((one) => one.conversationId !== news.conversationId) }
    case 'delivered':
    case 'read':
      return news.ids.reduce((all, id) => note(all, id, { status: news.type as MessageStatus }), thread)
    case 'recalled':
      return news.ids.reduce((all, id) => note(all, id, { isRecalled: true }), thread)
    case 'edited':
      return note(thread, news.id, { text: news.text })
    case 'changing':
      return change(thread, news.id, (message) => {
        const changed = withNote(message, news.text === undefined ? { isRecalled: true } : { text: news.text })
        return { ...changed, before: message.before ?? message }
      })
    case 'settled':
      return change(thread, news.id, ({ before, ...message }) => (news.isAgreed || !before ? message : before))
  }
}

const isSettled = (message: ThreadMessage, id: string) => message._id === id && !isUnsent(message) && !message.unguessed

const isNamed = (name: string) => (message: ThreadMessage) => message._id === name || message.key === name

function change(thread: Thread, name: string, how: (message: ThreadMessage) => ThreadMessage): Thread {
  const { messages } = thread
  const place = messages.findIndex(isNamed(name))
  const message = messages[place]
  const changed = message && how(message)
  return changed && changed !== message ? { ...thread, messages: messages.with(place, changed) } : thread
}

/** News about an id that isn't there yet, or only by a guess, waits for it: a read mark can overtake the answer that names the message. */
function note(thread: Thread, id: string, news: Note): Thread {
  const holder = thread.messages.find(({ _id }) => _id === id)
  const noted = holder ? change(thread, id, (message) => withNote(message, news)) : thread
  if (holder && !holder.unguessed) return noted
  const known = thread.notes.get(id) ?? {}
  const status = news.status && higher(news.status, known.status)
  return { ...noted, notes: new Map(thread.notes).set(id, { ...known, ...news, ...(status && { status }) }) }
}

function withNote(message: ThreadMessage, { status, text, isRecalled }: Note): ThreadMessage {
  const next = { ...message, status: higher(message.status, status) }
  if (isRecalled) return { ...next, isDeleted: true, content: RECALLED, media: undefined, before: undefined }
  if (text === undefined || message.isDeleted) return next
  return { ...next, content: text, isEdited: true }
}

/** What nobody here knows yet comes in at once. One by one, 500 would take ten times as long. */
function addAll(thread: Thread, records: readonly DirectMessage[]): Thread {
  const { messages, notes } = thread
  // Each of them may be a text that is under way.
  if (messages.some((message) => isUnsent(message) || message.unguessed) || records.some(isUnsent)) {
    // In their order: photos are known by nothing else.
    return [...records].sort(byTime).reduce(add, thread)
  }
  const names = new Set(messages.flatMap(({ _id, key }) => [_id, key]))
  const news: ThreadMessage[] = []
  const others: DirectMessage[] = []
  for (const record of records) {
    const { _id } = record
    const key = record.tempMessageId ?? _id
    if (names.has(_id) || names.has(key) || notes.has(_id)) others.push(record)
    else news.push({ ...record, key })
    names.add(_id).add(key)
  }
  const all = [...messages, ...news].sort(byTime)
  return others.reduce(add, news.length > 0 ? { messages: all, notes } : thread)
}

/** Takes in a record, and all that was said of it before it came. */
function add(thread: Thread, record: NewMessage): Thread {
  const isWrong = (message: ThreadMessage) => isWrongGuess(message, record)
  const messages = thread.messages.some(isWrong)
    ? thread.messages.map((message) => (isWrong(message) ? (message.unguessed ?? message) : message))
    : thread.messages
  const known = findCopy(messages, record)
  const message = known ? merge(known, record) : { ...record, key: record.tempMessageId ?? record._id }
  // Most of what comes again says nothing new, and nobody has to draw it again.
  if (messages === thread.messages && !known?.unguessed && isSame(known, message)) return thread
  return settle({ ...thread, messages }, message, known)
}

const isSame = (one: ThreadMessage | undefined, other: ThreadMessage) => JSON.stringify(one) === JSON.stringify(other)

const isWrongGuess = ({ _id, unguessed, content }: ThreadMessage, record: DirectMessage) =>
  unguessed !== undefined && _id === record._id && content !== record.content

/** Puts a message in its place, for good under its id. `known` is how it was before. */
function settle({ messages, notes }: Thread, news: ThreadMessage, known?: ThreadMessage): Thread {
  const { unguessed: _, ...message } = withNote(news, { ...notes.get(news._id) })
  const rest = new Map(notes)
  rest.delete(message._id)
  const others = messages.filter((other) => other === known || other._id !== message._id)
  const place = known ? others.indexOf(known) : -1
  if (!known || place < 0) return { messages: inPlace(others, message), notes: rest }
  // Others may be of the same moment, and a new mark below it is no reason to change places with them.
  if (timeOf(known) === timeOf(message)) return { messages: others.with(place, message), notes: rest }
  // What was written after it stays below it, though a clock that is late has dated it before.
  const isBelow = (other: ThreadMessage, i: number) =>
    i > place && other.isTimedHere && timeOf(other) <= timeOf(message)
  const below = others.filter(isBelow).map((other) => ({ ...other, sentAt: message.sentAt }))
  const above = others.filter((other, i) => i !== place && !isBelow(other, i))
  return { messages: [message, ...below].reduce(inPlace, above), notes: rest }
}

/** The same message: by the server's id, by the id it was born with, else by what an own one holds that has no server id yet. */
function findCopy(messages: readonly ThreadMessage[], record: DirectMessage): ThreadMessage | undefined {
  const { _id, tempMessageId } = record
  const byName = messages.find(isNamed(tempMessageId ?? _id)) ?? messages.find(isNamed(_id))
  if (byName || tempMessageId) return byName
  const alike = messages.filter(
    (message) =>
      isUnsent(message) &&
      message._id === message.key &&
      holdsSame(message, record) &&
      getUserId(message.senderId) === getUserId(record.senderId) &&
      Math.abs(timeOf(message) - timeOf(record)) < SAME_MS,
  )
  // Whoever picks the same photo again after a failure means the second one.
  return alike.find(({ status }) => status === 'sending') ?? alike[0]
}

/** Uploads have no name of their own in the history. There they are known by kind, order and length. */
function holdsSame(message: ThreadMessage, record: DirectMessage): boolean {
  if (!message.upload) {
    return message.content === record.content && message.media?.originalUrl === record.media?.originalUrl
  }
  const [own, stored] = [message, record].map(({ media }) => Math.round(Number(media?.duration) || 0)) as [
    number,
    number,
  ]
  // Some servers learn the length of a clip only when it goes to its receiver.
  return message.messageType === record.messageType && (stored === 0 || Math.abs(own - stored) <= 1)
}

/** The server's copy wins, but neither over an own change under way nor over what has been recalled. */
function merge(known: ThreadMessage, record: NewMessage): ThreadMessage {
  const status = higher(known.status, record.status)
  const stored = record.media && { ...record.media, duration: record.media.duration || known.media?.duration }
  const { isTimedHere } = record
  const merged = { ...known, ...record, isTimedHere, key: known.key, status, ...(stored && { media: stored }) }
  if (known.isDeleted && !known.before) return withNote(merged, { isRecalled: true })
  if (!known.before) return merged
  const { content, media, isDeleted, isEdited } = known
  return { ...merged, content, media, isDeleted, isEdited, before: merge(known.before, record) }
}

type Confirmation = Extract<ThreadNews, { type: 'confirmed' | 'uploaded' }>

function confirm(thread: Thread, news: Confirmation): Thread {
  const { id, key, conversationId } = news
  const { messages } = thread
  const holder = messages.find(({ _id }) => _id === id)
  if (!key) return holder ? note(thread, id, { status: 'sent' }) : guess(thread, id)
  const meant = messages.find((message) => message.key === key)
  if (!meant) return thread

  const { tempMessageId: _, upload: _file, ...message } = meant.unguessed ?? meant
  const isUpload = news.type === 'uploaded'
  const confirmed = {
    ...message,
    ...(isUpload && { content: news.content ?? message.content, media: news.media ?? message.media }),
    _id: id,
    status: higher(message.status, isUpload ? 'delivered' : 'sent'),
    conversationId: conversationId ?? message.conversationId,
  }
  if (!holder || holder === meant) return settle(thread, confirmed, meant)
  // Another one has this id: by a wrong guess, and waits again, or as the server's copy that came first.
  const others = messages.flatMap((other) =>
    other === meant || (other === holder && !holder.unguessed) ? [] : (other === holder && holder.unguessed) || other,
  )
  return settle({ ...thread, messages: others }, holder.unguessed ? confirmed : merge(confirmed, holder))
}

/** Whoever doesn't say which one means the oldest text under way. The right one may still claim the id. */
function guess(thread: Thread, id: string): Thread {
  const noted = note(thread, id, { status: 'sent' })
  const oldest = thread.messages.find((message) => message.status === 'sending' && message.messageType === 'text')
  if (!oldest) return noted
  return change(noted, oldest.key, (message) => ({
    ...withNote(message, { ...noted.notes.get(id) }),
    _id: id,
    unguessed: message,
  }))
}

export const timeOf = ({ sentAt }: DirectMessage): number => Date.parse(sentAt ?? '') || 0
const byTime = (one: DirectMessage, other: DirectMessage) => timeOf(one) - timeOf(other)

/** Behind all that is not newer. Halving finds the place: sorting thousands for each new one would be felt. */
function inPlace(messages: readonly ThreadMessage[], message: ThreadMessage): readonly ThreadMessage[] {
  const time = timeOf(message)
  let [from, to] = [0, messages.length]
  while (from < to) {
    const middle = (from + to) >> 1
    if (timeOf(messages[middle] as ThreadMessage) <= time) from = middle + 1
    else to = middle
  }
  return messages.toSpliced(from, 0, message)
}
