/*
 * Serves the staff's side of the support chat: counting, listing, reading, claiming, answering,
 * passing on, sorting and closing. A request first goes through a guard, chatFor where looking is
 * enough and chatToAnswer where the chat must be open and no colleague's. Changes then run inside
 * change from the desk, while what goes back is shaped for the person who asks, by
 * sessionForStaff, userCard and lineForStaff. Guards stop a request by calling refuse, so code
 * after them can rely on what they checked.
 */
import type { SessionUser } from '@protocol/auth'
import { staffRights } from '@protocol/rules/staffRights'
import { SUPPORT_TOPICS, type SupportTopic } from '@protocol/support'
import { textsIn } from '../core/forms'
import { pageOf } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { cannedReplies } from './cannedReplies'
import { chatsFor, isOpen, partOf, queueOf, type SupportChat, unreadFrom } from './chats'
import { change, close, hold, markRead, writeAsStaff } from './desk'
import { tellSuccessor } from './notices'
import { linesOf } from './photos'
import { isSupporter, isTheirs, lineForStaff, mayWrite, sessionForStaff, userCard } from './records'

const LONGEST_NOTE = 500

/** The chats as those see them who answer. */
export const area: Area = (service) => {
  const { connections, db, route } = service

  function checkSupporter(user: SessionUser): void {
    if (!isSupporter(user)) refuse('NO_PERMISSION', 'You do not answer support chats.', 403)
  }
  // The right is checked before the lookup, so somebody without it gets 403 for every id and
  // cannot tell which chats exist.
  function chatFor(staff: SessionUser, id: string): SupportChat {
    checkSupporter(staff)
    return db.support.chats.get(id) ?? refuse('SESSION_NOT_FOUND', 'This support chat does not exist.', 404)
  }
  /** The chat, if it is open and no colleague's. */
  function chatToAnswer(staff: SessionUser, id: string): SupportChat {
    const chat = chatFor(staff, id)
    if (!isOpen(chat)) refuse('SESSION_CLOSED', 'This support chat is over.', 409)
    if (!mayWrite(chat, staff)) refuse('NOT_YOUR_SESSION', 'A colleague answers here.', 409)
    return chat
  }
  // Takes whatever the request carried and gives back the matching entry of SUPPORT_TOPICS, so an
  // unknown string never becomes a chat's topic.
  const topicIn = (topic: unknown): SupportTopic =>
    SUPPORT_TOPICS.find((known) => known === topic) ?? refuse('VALIDATION_ERROR', 'There is no such topic.')

  // Lines pass through lineForStaff together with the reader, as colleagues may not all see the
  // same.
  const linesFor = (staff: SessionUser, chat: SupportChat, before?: string) => {
    const { rows, hasMore } = partOf(chat.lines, before)
    return { messages: rows.map((line) => lineForStaff(chat, line, staff)), hasMore }
  }

  route('GET /admin/support-chat/summary', ({ user }) => {
    if (!staffRights(user).answersSupport) refuse('NO_PERMISSION', 'You do not answer support chats.', 403)
    const mine = chatsFor(db, 'mine', user._id)
    const queue = queueOf(db).length
    const mineUnread = mine.filter((chat) => unreadFrom('user', chat).length > 0).length
    // The total counts what needs attention, not what somebody holds: 4 in the queue and 3 own
    // chats, one of them with unread lines, make 5.
    return { queue, mine: mine.length, mineUnread, total: queue + mineUnread }
  })
  route('GET /admin/support-chat/sessions', ({ user, params: { tab, page } }) => {
    checkSupporter(user)
    // The page size is fixed here; a limit in the request is not looked at.
    const { rows } = pageOf(chatsFor(db, tab, user._id), { page, limit: '20' })
    return { sessions: rows.map((chat) => sessionForStaff(service, chat, user)) }
  })
  route('GET /admin/support-chat/sessions/:id', ({ user, params }) => {
    const chat = chatFor(user, params.id)
    return {
      session: sessionForStaff(service, chat, user),
      user: userCard(service, chat, user),
      ...linesFor(user, chat),
    }
  })
  route('GET /admin/support-chat/sessions/:id/messages', ({ user, params }) =>
    linesFor(user, chatFor(user, params.id), params.before),
  )

  route('POST /admin/support-chat/sessions/:id/claim', ({ user, params, body }) => {
    const chat = chatFor(user, params.id)
    if (!isOpen(chat)) refuse('SESSION_CLOSED', 'This support chat is over.', 409)
    // Taking a chat from a colleague needs both an admin and force as a real true; the string
    // 'true' is not enough. A chat that is over cannot be claimed even so.
    const mayTakeOver = body?.force === true && staffRights(user).isAdmin
    if (!mayWrite(chat, user) && !mayTakeOver) refuse('ALREADY_CLAIMED', 'A colleague was faster.', 409)
    change(service, chat, () => hold(service, chat, user))
  })
  route('POST /admin/support-chat/sessions/:id/messages', async ({ user, params, body, files: { image } }) => {
    // Checked before the photo is handled, so a refused answer stores nothing. The result is not
    // kept, because the chat is fetched and checked again afterwards.
    chatToAnswer(user, params.id)
    const lines = await linesOf({ from: 'staff', text: textsIn(body).text, image })
    // Somebody may have taken it while the photo was stored.
    const chat = chatToAnswer(user, params.id)
    // Counted after the last await, so no other request can add lines in between. Whatever the
    // change appends is returned, also a notice that somebody joined, not just the lines written.
    const known = chat.lines.length
    change(service, chat, () => writeAsStaff(service, chat, user, lines))
    return { messages: chat.lines.slice(known).map((line) => lineForStaff(chat, line, user)) }
  })
  route('POST /admin/support-chat/sessions/:id/transfer', ({ user, params, body }) => {
    const chat = chatToAnswer(user, params.id)
    const colleague = db.people.get(body.staffId)
    // An unknown id, oneself and a person without support rights all get the same refusal.
    if (!colleague || colleague === user || !isSupporter(colleague)) {
      return refuse('NOT_STAFF', 'Nobody who answers support has this id.')
    }
    change(service, chat, () => hold(service, chat, colleague))
    // Comes after the change because it is handed only the chat, which by then has passed to the
    // colleague.
    tellSuccessor(service, chat)
  })
  route('POST /admin/support-chat/sessions/:id/topic', ({ user, params, body }) => {
    const chat = chatFor(user, params.id)
    // Uses no check for an open chat, so a topic can still be corrected when the chat is over, by
    // an admin or by whoever held it.
    const maySet = staffRights(user).isAdmin || chat.holder === user._id || mayWrite(chat, user)
    if (!maySet) refuse('NOT_YOUR_SESSION', 'A colleague answers here.', 409)
    // Read before the change begins, so a wrong topic is refused with the chat untouched.
    const topic = topicIn(body.topic)
    change(service, chat, () => {
      chat.topic = topic
    })
  })
  route('POST /admin/support-chat/sessions/:id/close', ({ user, params, body }) => {
    const chat = chatToAnswer(user, params.id)
    // A missing or empty topic is passed on as it is; only a given one has to be known.
    const topic = body.topic && topicIn(body.topic)
    // A missing note becomes an empty string, and one of nothing but spaces ends as undefined.
    // Trimming comes before the cut, so leading spaces don't use up the 500 characters.
    const note = String(body.note ?? '').trim()
    change(service, chat, () =>
      close(service, chat, 'staff', { note: note.slice(0, LONGEST_NOTE) || undefined, topic }),
    )
  })
  route('POST /admin/support-chat/sessions/:id/read', ({ user, params }) => {
    // An ended chat can be read too, since the last line may have come just before the end. A
    // colleague who looks on gets no refusal; the request simply marks nothing.
    const chat = chatFor(user, params.id)
    // Who only looks on reads for nobody else.
    if (isTheirs(chat, user)) markRead(service, chat, 'staff')
  })

  route('GET /admin/support-chat/staff', ({ user }) => {
    checkSupporter(user)
    const staff = [...db.people.values()].filter(isSupporter)
    return {
      staff: staff.map(({ _id, username, role }) => ({
        _id,
        username,
        role,
        isOnline: connections.of(_id).length > 0,
      })),
    }
  })
  route('GET /admin/support-chat/canned', ({ user }) => {
    checkSupporter(user)
    return { replies: cannedReplies }
  })
}
