import type { RoomChatRecord } from '@protocol/roomChat'
import { getUserId } from '@protocol/rules/roomRoles'
import { isRecord, textIn } from '@/core/records'
import { giftNameOf, localizeHiddenName, resolveDisplayUser } from '@/features/people/hiddenNames'
import { i18n } from '@/i18n/i18n'
import type { RoomMember } from '../roomTypes'
import type { GiftLine, RoomChatMessage, UserLine } from './chatTypes'

/** So many lines stay. */
export const MAX_LINES = 10
/** So many of them tell what has happened, once there are enough words of people. */
const MAX_NOTICES = 3

type Lines = readonly RoomChatMessage[]

/** For lines the server gives no id. */
export const newLineId = (): number => Date.now() + Math.random()

/** The newest line goes last. The same list when it is there already. A room's rockets share one line. */
export function appendLine(lines: Lines, line: RoomChatMessage): Lines {
  if (hasLine(lines, idOf(line))) return lines
  const others = line.type === 'rocket' ? lines.filter((old) => !isRocketOf(old, line.rocketInfo.roomId)) : lines
  return [...others, line]
}

/** What there is place for: old lines make room for new ones. */
export function trimLines(lines: Lines): Lines {
  let all = lines
  while (all.length > MAX_LINES) {
    const notices = all.filter(({ type }) => type !== 'message')
    const gone = notices.length > MAX_NOTICES ? notices[0] : (all.find((line) => !staysNow(line)) ?? all[0])
    all = all.filter((line) => line !== gone)
  }
  return all
}

export const staysNow = (line: RoomChatMessage): boolean =>
  line.type === 'message' && (line.staysUntil ?? 0) > Date.now()

const isRocketOf = (line: RoomChatMessage, roomId: string) =>
  line.type === 'rocket' && line.rocketInfo.roomId === roomId

export const hasLine = (lines: Lines, messageId: string | undefined): boolean =>
  messageId !== undefined && lines.some((line) => idOf(line) === messageId)

export const withoutLine = (lines: Lines, messageId: string): Lines => lines.filter((line) => idOf(line) !== messageId)

const idOf = (line: RoomChatMessage): string | undefined => ('messageId' in line ? line.messageId : undefined)

/** What was said before, which takes the place of all there is. */
export const historyLines = (records: readonly unknown[], members: readonly RoomMember[]): Lines =>
  records.filter(isRecord).map((record) => toLine(record, members))

/** Somebody's line without anything that is theirs but the words. */
export const maskSender = (line: UserLine, { name, avatar }: { name: string; avatar: string }): UserLine => ({
  ...line,
  username: name,
  avatar,
  isInvisible: true,
  isHost: false,
  bubble: null,
  vipLevel: 0,
  badges: undefined,
  equippedNickEffect: null,
  equippedFrameUrl: null,
  age: null,
  gender: null,
  wealthLevel: 0,
  charmingLevel: 0,
  appRole: null,
  businessRoles: [],
})

/**
 * A record as the chat shows it; any of its fields may be missing or broken.
 * What a new message (`isLive`) doesn't say of its sender, the room may know. Old ones show their sender as they were.
 */
export function toLine(record: RoomChatRecord, members: readonly RoomMember[], isLive = false): RoomChatMessage {
  const { _id, type, giftInfo, replyTo, bubble } = record
  const ids = _id ? { id: _id, messageId: String(_id) } : { id: newLineId() }
  if (type === 'gift' && isRecord(giftInfo)) return { ...ids, type, text: '', giftInfo: toGiftInfo(giftInfo) }

  const user: NonNullable<RoomChatRecord['user']> = isRecord(record.user) ? record.user : {}
  const senderId = getUserId(user) || (isLive ? getUserId(record.userId) : '')
  const member = members.find(({ id }) => id === senderId)
  const known = isLive ? member : undefined
  const { displayName, displayAvatar, isInvisible } = resolveDisplayUser(user)
  const line: UserLine = {
    ...ids,
    type: 'message',
    text: textOf(record.message),
    senderId,
    username: displayName,
    avatar: displayAvatar,
    isInvisible: false,
    isHost: user.isHost === true || user.role === 'host',
    replyTo: isRecord(replyTo) ? { name: localizeHiddenName(textOf(replyTo.name)), text: textOf(replyTo.text) } : null,
    bubble: textIn(bubble, 'imageUrl') ? { imageUrl: textIn(bubble, 'imageUrl') } : null,
    image: imageOf(record),
    vipLevel: firstNumber(user.vipLevel, user.vip?.level, known?.vipLevel) ?? 0,
    badges: badgesOf(user.badges),
    equippedNickEffect: isLive
      ? (textIn(record, 'equippedNickEffect') ?? textIn(user, 'equippedNickEffect') ?? null)
      : undefined,
    equippedFrameUrl: textIn(user, 'equippedFrameUrl') ?? member?.equippedFrameUrl ?? null,
    age: firstNumber(user.age, known?.age),
    gender: textOf(user.gender) || known?.gender || null,
    wealthLevel: firstNumber(user.levelInfo?.wealthLevel, known?.wealthLevel) ?? 0,
    charmingLevel: firstNumber(user.levelInfo?.charmingLevel, known?.charmingLevel) ?? 0,
    appRole: textOf(user.appRole) || null,
    businessRoles: Array.isArray(user.businessRoles) ? user.businessRoles.filter((role) => textOf(role)) : [],
  }
  if (isInvisible) return maskSender(line, { name: displayName, avatar: displayAvatar })
  return member?.isInvisible ? maskSender(line, member) : line
}

const toGiftInfo = (info: Record<string, unknown>): GiftLine['giftInfo'] => ({
  senderName: giftNameOf(textOf(info.senderName)),
  recipientName: giftNameOf(textOf(info.recipientName)),
  // Some gifts bring their name in several languages.
  giftName: textOf(info.giftName) || (textIn(info.giftName, i18n.language ?? '') ?? textIn(info.giftName, 'en')),
  quantity: Number(info.quantity) || 1,
  imageUrl: textIn(info, 'imageUrl'),
})

/** The picture of a record that has one to show. */
export function imageOf({ type, image }: RoomChatRecord): UserLine['image'] {
  const url = type === 'image' ? textOf(image?.url) : ''
  return url ? { url, width: Number(image?.width) || 0, height: Number(image?.height) || 0 } : null
}

/** Each is an address, or a record with one. */
function badgesOf(badges: unknown): string[] | undefined {
  if (!Array.isArray(badges)) return undefined
  const urls = badges.map((badge) => textOf(isRecord(badge) ? badge.imageUrl || badge.url : badge)).filter(Boolean)
  return urls.length > 0 ? urls : undefined
}

/** Anything else than a text would stop the whole list from being drawn. */
const textOf = (value: unknown): string => (typeof value === 'string' || typeof value === 'number' ? `${value}` : '')

const firstNumber = (...values: unknown[]): number | null =>
  values.find((value): value is number => typeof value === 'number') ?? null
