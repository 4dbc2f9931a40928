import type { GiftAnswer, GiftSendResult, NewGift } from '@protocol/gifts'
import { recordsIn } from '@/core/records'
import { alphaSideOf } from './alphaSide'
import { giftIdOf } from './catalogue'
import type { GiftSendSnapshot } from './giftTypes'
import type { GiftSeat } from './recipients'

/** A team battle: gifts count for the side of whoever gets them. */
export type GiftBattle = { isActive: boolean; battleId?: string; roomId?: string }

/** Where a gift is given. */
export type GiftPlace = {
  context: 'room' | 'chat'
  roomId?: string
  /** By seat number minus one. */
  participants: readonly GiftSeat[]
  activeBattle?: GiftBattle | null
  /** Of whom the panel was opened for. */
  recipientName?: string
  coinBalance: number
}

/** What goes to the server. */
export function newGift(
  { gift, recipientIds, quantity }: GiftSendSnapshot,
  multiplier: number,
  { context, roomId, participants, activeBattle }: GiftPlace,
): NewGift {
  const [only = '', ...others] = recipientIds
  const isAlone = others.length === 0
  const body: NewGift = {
    giftId: giftIdOf(gift),
    recipientId: isAlone ? only : [...recipientIds],
    quantity: quantity * multiplier,
    context,
  }
  if (context === 'chat') return body
  if (roomId) body.roomId = roomId
  if (!activeBattle?.isActive) return body

  const seatNumbers = recipientIds.map((id) => participants.findIndex((seat) => seat?.id === id) + 1 || null)
  const [seatNumber] = seatNumbers
  return {
    ...body,
    battleId: activeBattle.battleId ?? activeBattle.roomId,
    ...(isAlone ? seatNumber && { seatNumber } : { seatNumbers }),
  }
}

/** What the giver's own page shows of it. */
export function toResult(
  { gift, recipientIds: [first = ''], quantity }: GiftSendSnapshot,
  multiplier: number,
  { participants, recipientName, coinBalance }: GiftPlace,
  answer: Partial<GiftAnswer>,
): GiftSendResult {
  const nameOfFirst = recipientName ?? participants.find((seat) => seat?.id === first)?.name ?? ''
  const told = recordsIn(answer.recipients)
  const recipients = told.length > 0 ? told : [{ recipientId: first, recipientName: nameOfFirst, diamondsEarned: 0 }]
  const [receiver] = recipients
  return {
    giftId: giftIdOf(gift),
    giftName: gift.name ?? '',
    giftImageUrl: gift.imageUrl ?? '',
    giftAnimationUrl: gift.animationUrl ?? undefined,
    quantity: quantity * multiplier,
    giftCoinPrice: gift.coinPrice,
    hasSoundEffect: Boolean(gift.hasSoundEffect),
    worldNotice: Boolean(gift.worldNotice),
    forceGlobalAnimation: Boolean(gift.forceGlobalAnimation),
    forcePlayEffects: Boolean(gift.forcePlayEffects),
    roomNotice: Boolean(gift.roomNotice),
    alphaSide: alphaSideOf(gift.alphaSide),
    recipients,
    recipientId: receiver?.recipientId ?? first,
    recipientName: receiver?.recipientName ?? '',
    newBalance: answer.newBalance ?? coinBalance,
    banner: answer.banner ?? null,
  }
}
