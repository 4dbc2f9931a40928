/*
 * Serves the asking person's side of support: the present chat, questions from the list, messages,
 * closing, rating, feedback, read marks and past chats. Chats are looked up among the caller's
 * own, so an id from somebody else finds nothing. The three routes that write lines go through
 * `act`, which picks or begins the chat, does the work within `change` and returns the lines that
 * came of it. Lists are cut into parts by `partOf`, newest first.
 */
import type { SessionUser } from '@protocol/auth'
import type { SentPaymentContext } from '@protocol/support'
import { createFirstAnswers } from '../core/firstAnswers'
import { textsIn } from '../core/forms'
import { readJson } from '../core/readJson'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { chatsOf, hoursNow, isOpen, newChat, openChatOf, partOf, type SupportChat, unreadBy, unreadFrom } from './chats'
import { attach, change, close, enqueue, markRead, write, writeAsAsker } from './desk'
import { linesOf } from './photos'
import { answerTo } from './questions'
import { historyRecord, lineRecord, sessionForUser } from './records'

/** So many messages in so long are too many. */
const AT_ONCE = 5
const ONCE_MS = 10_000
const LONGEST_COMMENT = 300

/** What people ask support, and read of it. */
export const area: Area = (service) => {
  const { clock, db, push, route } = service
  const once = createFirstAnswers()

  // `before` is the id of the oldest line the app already has; without it the newest part comes.
  const linesFor = (chat: SupportChat, before?: string) => {
    const { rows, hasMore } = partOf(chat.lines, before)
    return { messages: rows.map((line) => lineRecord(chat, line)), hasMore }
  }
  const ownChat = (user: SessionUser, id: string): SupportChat =>
    chatsOf(db, user._id).find(({ _id }) => _id === id) ??
    refuse('SESSION_NOT_FOUND', 'This support chat does not exist.', 404)

  // Counts the person's lines in closed chats too, so beginning a new chat doesn't reset the pace.
  // With five in the last ten seconds the next call is refused.
  function checkPace({ _id }: SessionUser): void {
    const lines = chatsOf(db, _id).flatMap((chat) => chat.lines)
    const recent = lines.filter(({ at, from }) => from === 'user' && at > clock.now() - ONCE_MS)
    if (recent.length >= AT_ONCE) refuse('TOO_MANY', 'Too many messages. Please wait a moment.', 429)
  }

  /** Does something in the present chat, or begins one with it. The same `tempId` again gives the same lines. */
  async function act(user: SessionUser, tempId: string | undefined, work: (chat: SupportChat) => void) {
    // The pace is checked in here, so a repeat that `once` answers from before isn't refused for
    // its haste.
    const carryOut = async () => {
      if (tempId) checkPace(user)
      // `newChat` only makes the object and stores nothing.
      const chat = openChatOf(db, user._id) ?? newChat(user._id, clock.now())
      // Whatever the work appends lies behind this index, and that is what the caller gets back.
      const known = chat.lines.length
      change(service, chat, () => work(chat))
      return { chat, lines: chat.lines.slice(known) }
    }
    // The user's id is part of the key, as two people may send the same `tempId`.
    const { chat, lines } = await (tempId ? once(`${user._id} ${tempId}`, carryOut) : carryOut())
    // Made after `once`, so a repeat gets its old lines with the session as it is now.
    return { messages: lines.map((line) => lineRecord(chat, line)), session: sessionForUser(service, chat) }
  }

  route('GET /support/chat', ({ user }) => {
    // The latest chat, open or not. A closed one still gives its session, but no lines.
    const chat = chatsOf(db, user._id).at(-1)
    return {
      session: chat ? sessionForUser(service, chat) : null,
      ...(chat && isOpen(chat) ? linesFor(chat) : { messages: [], hasMore: false }),
      unread: chat ? unreadFrom('staff', chat).length : 0,
      hours: hoursNow(service),
    }
  })
  route('GET /support/chat/messages', ({ user, params }) => {
    const chat = openChatOf(db, user._id)
    return chat ? linesFor(chat, params.before) : { messages: [], hasMore: false }
  })

  route('POST /support/chat/faq', ({ user, body: { faqId, tempId, lang } }) => {
    // Looked up before `act`, so a failure here begins no chat.
    const lines = answerTo(faqId, lang)
    return act(user, tempId, (chat) => {
      for (const line of lines) write(service, chat, { ...line, tempId })
    })
  })
  route('POST /support/chat/agent', ({ user, body }) =>
    act(user, undefined, (chat) => {
      enqueue(service, chat)
      if (body?.context) attach(service, chat, body.context)
    }),
  )
  route('POST /support/chat/messages', async ({ user, body, files: { image } }) => {
    const form = textsIn(body)
    // A form carries the context as JSON text, a plain body as an object.
    const context = form.context ? (readJson(form.context) as SentPaymentContext) : body.context
    // Awaited first because the work within `change` is synchronous. If it fails, the chat is
    // untouched.
    const lines = await linesOf({ from: 'user', text: form.text, image, tempId: form.tempId })
    return act(user, form.tempId, (chat) => {
      writeAsAsker(service, chat, lines)
      // Lets null, a missing context and plain values pass without attaching them.
      if (context instanceof Object) attach(service, chat, context)
    })
  })

  route('POST /support/chat/close', ({ user }) => {
    // Closing twice is no error: the latest chat is returned, or nothing if there was none.
    const chat = openChatOf(db, user._id)
    if (chat) change(service, chat, () => close(service, chat, 'user'))
    const last = chat ?? chatsOf(db, user._id).at(-1)
    return { session: last && sessionForUser(service, last) }
  })
  route('POST /support/chat/rate', ({ user, body }) => {
    const chat = ownChat(user, body.sessionId)
    if (!sessionForUser(service, chat).canRate) refuse('ALREADY_RATED', 'This chat can not be rated.', 409)
    // The body holds either `rating` or `skip`. With neither, the rating is undefined, becomes NaN
    // below and is refused.
    const { rating, comment = '' } = 'rating' in body ? body : {}
    const isRated = !('skip' in body)
    if (isRated && ![1, 2, 3, 4, 5].includes(Number(rating))) refuse('VALIDATION_ERROR', 'A rating is 1 to 5.')
    change(service, chat, () => {
      // Set for a skip as well, so the app needn't ask again.
      chat.isRatingOver = true
      if (isRated) Object.assign(chat, { rating, ratingComment: String(comment).trim().slice(0, LONGEST_COMMENT) })
    })
    return { session: sessionForUser(service, chat) }
  })
  route('POST /support/chat/messages/:messageId/feedback', ({ user, params, body }) => {
    const chats = chatsOf(db, user._id)
    // Looks through closed chats too, since feedback may come late. Only a text by the bot can get
    // it.
    const chat = chats.find(({ lines }) => lines.some(({ _id }) => _id === params.messageId))
    const answer = chat?.lines.find(
      ({ _id, from, type }) => _id === params.messageId && from === 'bot' && type === 'text',
    )
    if (!chat || !answer) return refuse('MESSAGE_NOT_FOUND', 'The assistant has not said this.', 404)
    change(service, chat, () => {
      answer.feedback = body.helpful ? 'up' : 'down'
    })
    // Made after the change, so that it carries the new feedback. It also goes to the person's
    // live connections.
    const message = lineRecord(chat, answer)
    push.toUser(user._id, 'support:message', message)
    return { message }
  })

  route('GET /support/chat/unread', ({ user }) => ({ unread: unreadBy(db, user._id) }))
  route('POST /support/chat/read', ({ user, body }) => {
    // Without a session id all of the person's chats are marked.
    const chats = body?.sessionId ? [ownChat(user, body.sessionId)] : chatsOf(db, user._id)
    for (const chat of chats) markRead(service, chat, 'user')
  })

  route('GET /support/chat/history', ({ user, params }) => {
    const ended = chatsOf(db, user._id).filter((chat) => !isOpen(chat))
    // With 45 ended chats the first part holds the newest 20, the next 20, and the last 5 with
    // `hasMore` false. An unknown `before` gives an empty part.
    const { rows, hasMore } = partOf(ended, params.before, 20)
    return { items: rows.map((chat) => historyRecord(service, chat)), hasMore }
  })
  route('GET /support/chat/history/:id/messages', ({ user, params }) => {
    const chat = ownChat(user, params.id)
    return { session: sessionForUser(service, chat), ...linesFor(chat, params.before) }
  })
}
