/*
 * Makes the records that go out to the apps from the chats as they are stored. The asker's view of
 * a chat is the base, and the history and the staff's view each spread it and add their own
 * fields. Who is looking decides what is in a record: order numbers, balances and purchases are
 * put in only for admins. Nothing here changes a chat, and places in the queue and unread counts
 * are worked out at each call.
 */
import type { SessionUser } from '@protocol/auth'
import { staffRights } from '@protocol/rules/staffRights'
import type { SupportMessage, SupportSession, SupportUserCard } from '@protocol/support'
import { withBanFlags } from '../auth/bans'
import type { Service } from '../core/service'
import { presenceOf } from '../room/presence'
import { beansOf } from '../wallet/move'
import { chatsOf, isOpen, queueOf, type StoredLine, type SupportChat, unreadFrom } from './chats'
import { contextFor, purchasesOf } from './payments'

/**
 * A time that isn't set has to stay undefined: `toISOString` throws on an invalid date.
 */
const textOf = (at: number | undefined) => (at === undefined ? undefined : new Date(at).toISOString())

/**
 * `isRead` is taken out and goes back in under the name of whoever reads: staff for the user's
 * lines, the user for the staff's. Lines of the bot get neither. The default of false makes an
 * unread line say so instead of lacking the field.
 */
export const lineRecord = ({ _id }: SupportChat, { at, isRead = false, ...line }: StoredLine): SupportMessage => ({
  ...line,
  session: _id,
  createdAt: new Date(at).toISOString(),
  ...(line.from === 'user' && { readByStaff: isRead }),
  ...(line.from === 'staff' && { readByUser: isRead }),
})

/** Which order it was is for admins. */
export const lineForStaff = (chat: SupportChat, line: StoredLine, staff: SessionUser): SupportMessage =>
  lineRecord(chat, line.code === 'context_attached' && !staffRights(staff).isAdmin ? { ...line, text: '' } : line)

/** As whoever asks sees it. */
export const sessionForUser = ({ db }: Pick<Service, 'db'>, chat: SupportChat): SupportSession => ({
  _id: chat._id,
  stage: chat.stage,
  createdAt: textOf(chat.startedAt),
  closedAt: textOf(chat.endedAt),
  queuePosition: queueOf(db).indexOf(chat) + 1,
  canRate: !isOpen(chat) && Boolean(chat.holder) && !chat.isRatingOver,
})

/** In the list of ended ones. */
export function historyRecord(service: Pick<Service, 'db'>, chat: SupportChat): SupportSession {
  // Undefined as long as the user has written nothing. If a photo came first, the type is "image"
  // and the text is empty.
  const first = chat.lines.find(({ from }) => from === 'user')
  return {
    ...sessionForUser(service, chat),
    firstMessage: first && { type: first.type, text: first.text },
    withAgent: Boolean(chat.holder),
    rating: chat.rating,
    unread: unreadFrom('staff', chat).length,
  }
}

/** Who answers, and may see what people write. */
export const isSupporter = (user: SessionUser): boolean => staffRights(user).areas.includes('support')

/** Until somebody holds a chat, it is everybody's who answers support. */
export const isTheirs = ({ holder }: SupportChat, { _id }: SessionUser): boolean => !holder || holder === _id

/**
 * An ended chat takes no more lines, not even from its holder, and an open one that a colleague
 * holds can't be written in either.
 */
export const mayWrite = (chat: SupportChat, staff: SessionUser): boolean => isOpen(chat) && isTheirs(chat, staff)

/**
 * `unread` counts the user's lines here, while in the history it counts those of the staff. It
 * replaces no field of the asker's view, it only comes on top.
 */
export function sessionForStaff(service: Service, chat: SupportChat, staff: SessionUser): SupportSession {
  const { db } = service
  const asker = db.people.get(chat.userId)
  const holder = db.people.get(chat.holder ?? '')
  // Lines of the service are passed over, so that the preview shows what was really said. The time
  // of the last line counts them: after a question and "queued", the preview is the question and
  // the time that of "queued".
  const last = chat.lines.findLast(({ type }) => type !== 'system')
  return {
    ...sessionForUser(service, chat),
    user: asker && {
      username: asker.username,
      profilePicture: asker.profilePicture,
      playerId: asker.playerId,
      vipLevel: asker.vip?.level,
      isBanned: withBanFlags(db, asker, '', service.clock.now()).isBanned,
    },
    assignedTo: holder ? { _id: holder._id, username: holder.username } : null,
    canWrite: mayWrite(chat, staff),
    topic: chat.topic ?? null,
    queuedOffHours: chat.isOffHours ?? false,
    context: contextFor(service, chat, staffRights(staff).isAdmin),
    unread: unreadFrom('user', chat).length,
    closeNote: chat.closeNote,
    rating: chat.rating,
    ratingComment: chat.ratingComment,
    lastMsgFrom: last?.from,
    lastMsgPreview: last?.type === 'image' ? '📷 Fotoğraf' : last?.text.slice(0, 120),
    queuedAt: textOf(chat.queuedAt),
    lastMsgAt: textOf(chat.lines.at(-1)?.at),
  }
}

/**
 * The order is the rank, because the search below stops at the first role held. Whoever is both
 * owner and broadcaster is shown as "owner".
 */
const agencyRoles = { agency_owner: 'owner', agency_assistant: 'assistant', broadcaster: 'broadcaster' } as const

/** What the staff can look up without asking. Balances are for admins. */
export function userCard(service: Service, { _id, userId }: SupportChat, staff: SessionUser): SupportUserCard {
  const { clock, db } = service
  const user = db.people.get(userId)
  // The chat may outlive its asker's entry. The card is empty then, even for admins.
  if (!user) return {}
  const role = Object.entries(agencyRoles).find(([known]) => user.businessRoles?.some((held) => held === known))
  const { isBanned, banReason } = withBanFlags(db, user, '', clock.now())
  // The chat on the screen isn't counted among the previous ones, even when it has ended itself.
  // For others than admins, `wallet` and `purchases` are missing altogether, as spreading false
  // adds nothing. `usdWithdrawable` comes after the wallets, so it wins over a field of that name
  // in them.
  return {
    ...presenceOf(service, user, staff),
    vipLevel: user.vip?.level,
    isBanned,
    banReason,
    agencyRole: role?.[1],
    language: db.languages.get(userId),
    createdAt: user.createdAt,
    previousSessions: chatsOf(db, userId).filter((chat) => chat._id !== _id && !isOpen(chat)).length,
    ...(staffRights(staff).isAdmin && {
      wallet: { ...user.wallets, usdWithdrawable: beansOf(service, userId) },
      purchases: purchasesOf(service, userId),
    }),
  }
}
