/*
 * Fills a fresh database with chats in every state that the screens have to show: ended, waiting,
 * held by an agent, and still with the bot. Each is built by one helper that sets ids and times,
 * and all times are counted back from one `now`. Building them also leaves an order in the store's
 * books, so the database is changed along the way. At the end the chats are sorted by their start
 * and keyed by id.
 */
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'
import { type NewLine, newChat, type SupportChat } from './chats'
import { answerTo } from './questions'
import { complaints, impatient, ownTalks, type Talk, talks } from './sampleTalk'

const MINUTE = 60_000
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR
const ENDED_BY_OTHERS = 27
const LONGEST = 80
const UNREAD = 150

/**
 * Without those that `chatOf` sets itself: details are spread over a new chat and would otherwise
 * replace its id or its asker.
 */
type Details = Partial<Omit<SupportChat, '_id' | 'userId' | 'lines'>>

/** Lines half a minute apart, the first one at `startedAt`. */
function chatOf(userId: string, startedAt: number, lines: readonly NewLine[], details: Details): SupportChat {
  const chat = { ...newChat(userId, startedAt), ...details }
  // Ids come from the chat's id and the place of the line. The third line, with i = 2, is written
  // a minute after the start.
  chat.lines = lines.map((line, i) => ({ ...line, _id: `${chat._id}-${i}`, at: startedAt + i * (MINUTE / 2) }))
  return chat
}

const system = (code: NonNullable<NewLine['code']>, text = ''): NewLine => ({ from: 'bot', type: 'system', code, text })
const asked = (text: string): NewLine => ({ from: 'user', type: 'text', text })

function ended(userId: string, startedAt: number, { topic, lines }: Talk, details: Details = {}): SupportChat {
  const said = lines.map((text, i): NewLine => ({ from: i % 2 ? 'staff' : 'user', type: 'text', text, isRead: true }))
  const [first = asked(''), ...others] = said
  // The first question stands alone, since the chat is queued and taken only after it. Three lines
  // of the service come on top of the talk.
  const all = [first, system('queued'), system('agent_joined'), ...others, system('closed_staff')]
  // `endedAt` is the time of the last line: 80 lines end 79 half minutes after the start. The
  // details come last, so a caller can replace any of these.
  return chatOf(userId, startedAt, all, {
    stage: 'closed',
    queuedAt: startedAt,
    endedAt: startedAt + (all.length - 1) * (MINUTE / 2),
    holder: idOf(startedAt % 2 ? 'emre' : 'elif'),
    topic,
    ...details,
  })
}

/** What Can has behind him: one rated, one not, one with a reply that he hasn't seen. */
function ownChats(now: number): SupportChat[] {
  const can = idOf('can')
  // Kept apart because `ended` marks every line as read, and the last reply has to be set back to
  // unread afterwards.
  const last = ended(can, now - 20 * HOUR, ownTalks.unread, { isRatingOver: true })
  const reply = last.lines.findLast(({ from }) => from === 'staff')
  if (reply) reply.isRead = false
  const ratedTalk = { rating: 5, ratingComment: 'Quick and kind!', isRatingOver: true }
  return [
    ended(can, now - 40 * DAY, ownTalks.rated, ratedTalk),
    ended(can, now - 12 * DAY, ownTalks.skipped, { isRatingOver: true }),
    last,
  ]
}

function endedByOthers(guests: readonly string[], now: number): SupportChat[] {
  return Array.from({ length: ENDED_BY_OTHERS }, (_, i) => {
    // With fewer talks than chats, they begin again from the first.
    const { topic, lines } = talks[i % talks.length] ?? talks[0]
    // One chat has its talk repeated to 77 lines. With the three that `ended` adds, that makes 80.
    const isLong = i === 4
    // Every third chat has no rating and can still get one. The others have 4 or 5: i = 1 gives 4,
    // i = 2 gives 5.
    const rating = i % 3 === 0 ? undefined : 3 + (i % 3)
    // They lie 1.2 days apart: the first began 32.4 days ago, the last 1.2 days ago.
    return ended(
      guests[i] ?? '',
      now - (ENDED_BY_OTHERS - i) * 1.2 * DAY,
      // With the four lines of the service.
      { topic, lines: isLong ? Array.from({ length: LONGEST - 3 }, (_, n) => lines[n % lines.length] ?? '') : lines },
      {
        rating,
        isRatingOver: rating !== undefined,
        closeNote: i % 5 === 0 ? 'Aynı kişi geçen hafta da yazdı.' : undefined,
      },
    )
  })
}

/** Paid in the store, and the coins never came. */
function leaveOrder({ coinPackages, storeOrders }: Db, accountId: string, paidAt: number) {
  const productId = coinPackages[0]?.googlePlayProductId ?? ''
  // Counts on from the orders already there: with none, the first is GPA.000001.
  const orderId = `GPA.${String(storeOrders.size + 1).padStart(6, '0')}`
  // The order number is the purchase token too. It isn't entered among the credited purchases, so
  // the staff see this order as failed, or as blocked if the account is limited.
  const order = { productId, accountId, orderId, paidAt, purchaseToken: orderId, deviceId: accountId, isSettled: false }
  storeOrders.set(orderId, order)
  return { orderId, productId }
}

function waiting(db: Db, [one = '', two = '', three = '']: readonly string[], now: number): SupportChat[] {
  const [yesterday, earlier, justNow] = [now - 26 * HOUR, now - 25 * MINUTE, now - 6 * MINUTE]
  // Has to come before the list, as the chat's line and its context both name the order. It
  // belongs to the same person as the chat, otherwise admins wouldn't find it from there.
  const order = leaveOrder(db, two, earlier - 2 * MINUTE)
  const photo = { from: 'user', type: 'image', text: '', imageUrl: '/art/support/frozen.webp' } as const
  return [
    chatOf(one, yesterday, [asked(complaints.moderation), system('queued_offline')], {
      stage: 'queue',
      queuedAt: yesterday,
      isOffHours: true,
    }),
    chatOf(two, earlier, [asked(complaints.payment), system('queued'), system('context_attached', order.orderId)], {
      stage: 'queue',
      queuedAt: earlier,
      context: { code: 'VERIFY_FAILED', platform: 'google_play', at: new Date(earlier).toISOString(), ...order },
    }),
    chatOf(three, justNow, [photo, system('queued'), asked(complaints.room)], { stage: 'queue', queuedAt: justNow }),
  ]
}

/** In the order in which they began. */
export function sampleChats(db: Db, now: number): Map<string, SupportChat> {
  // The first 200 of the crowd are left out. Two guests are taken one by one, three wait and 27
  // have ended chats, so 232 people are needed for each chat to have one of its own.
  const guests = [...db.crowd.keys()].slice(200)
  const [asking = '', angry = '', ...others] = guests
  // Left without `isRead`, unlike the question before them. With the three lines in front, the
  // last one falls 76 minutes after the start. The chat began three hours ago, so beyond 358 such
  // lines the times would lie in the future.
  const withEmre = Array.from({ length: UNREAD }, (_, i) => asked(impatient[i % impatient.length] ?? ''))
  const chats = [
    ...endedByOthers(others.slice(3), now),
    ...ownChats(now),
    ...waiting(db, others, now),
    chatOf(
      angry,
      now - 3 * HOUR,
      [{ ...asked(complaints.games), isRead: true }, system('queued'), system('agent_joined'), ...withEmre],
      {
        stage: 'human',
        queuedAt: now - 3 * HOUR,
        holder: idOf('emre'),
      },
    ),
    chatOf(asking, now - 3 * MINUTE, answerTo('payment-1', 'tr'), {}),
  ]
  // A Map keeps the order in which entries are put in, so the sorting has to happen before it is
  // built.
  const inOrder = chats.toSorted((one, other) => one.startedAt - other.startedAt)
  return new Map(inOrder.map((chat) => [chat._id, chat]))
}
