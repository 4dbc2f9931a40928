import type { DirectMessage, MessageGift } from '@protocol/chat'
import { getUserId } from '@protocol/rules/roomRoles'
import { timeOf } from '../talk/messageList'

/** Somebody has given this: the server doesn't say who. */
export type AnnouncedGift = { gift: MessageGift; at: number }

/** An announcement and its message come within this time, in any order. */
const TOGETHER_MS = 60_000

/** Whether the partner gave it. A chat with somebody else may lie over this one, or below. */
export function isGiftOf(partnerId: string, messages: readonly DirectMessage[], { gift, at }: AnnouncedGift): boolean {
  return messages.some(
    (message) =>
      message.giftData?.giftId === gift.giftId &&
      message.giftData?.quantity === gift.quantity &&
      getUserId(message.senderId) === partnerId &&
      Math.abs(timeOf(message) - at) < TOGETHER_MS,
  )
}
