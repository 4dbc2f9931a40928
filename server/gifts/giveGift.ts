import type { SessionUser } from '@protocol/auth'
import type { GiftBanner, GiftItem, GiftServerEvents } from '@protocol/gifts'
import type { Service } from '../core/service'
import { notifyNowAndThen } from '../notifications/notify'
import { say } from '../room/chat/chat'
import { countGift } from '../room/contributions'
import { tellOfGift, tellOfPresent } from '../room/onGift'
import type { Room } from '../room/rooms'
import { isHidden, nameOf } from '../room/roomUser'
import { tellRoom } from '../room/tellRoom'
import { tellWorld } from '../room/tellWorld'
import { move, side } from '../wallet/move'
import { tellerFor } from '../wallet/settle'

type SentGift = GiftServerEvents['gift_sent_room']

declare module '../core/db' {
  interface Db {
    /** The last event about each giver's gifts, and the room that got it. */
    lastGifts: Map<string, { room: Room; event: SentGift }>
  }
}

/** Of what a gift costs, its receiver gets this share. */
const EARNED = 0.5

export const diamondsFor = (coins: number): number => Math.floor(coins * EARNED)

/** The dearer the send, the richer its banner. */
export function bannerOf(coins: number): GiftBanner {
  const level = 1 + [1000, 10_000, 50_000].filter((limit) => coins >= limit).length
  return { level, style: `lv${level}` }
}

/** Somebody as one side of a gift, in the history of the other. */
export const giftSide = (user: SessionUser) => (isHidden(user) ? { username: nameOf(user) } : side(user))

/**
 * For the wall of whoever got it, and for all rankings. The one place where the diamonds of a gift are booked:
 * those that are only shown have none.
 */
export function keepGift(
  service: Service,
  from: SessionUser,
  to: SessionUser,
  { _id: giftId = '', coinPrice = 0, name }: GiftItem,
  { quantity = 1, isPaid, roomId }: { quantity?: number; isPaid?: boolean; roomId?: string },
) {
  const coins = coinPrice * quantity
  const diamonds = isPaid ? diamondsFor(coins) : 0
  const hands = { from: from._id, to: to._id, isHidden: isHidden(from) }
  service.db.givenGifts.push({ giftId, ...hands, quantity, coins, diamonds, at: service.clock.now(), roomId })
  if (diamonds > 0) {
    const row = { type: 'gift_received', from: giftSide(from), to: side(to), notes: name }
    move(tellerFor(service, to._id), to._id, { diamonds }, row)
  }
  tellOfPresent(service, { from, to, coins, diamonds })
}

/** `isPaid`: its receivers earn something. */
export type Giving = { to: readonly SessionUser[]; gift: GiftItem; quantity?: number; isPaid?: boolean }

/** Shows it to everybody. One event for each receiver; the total rises between them: equal ones would count as the same gift. */
export function giveGift(
  service: Service,
  room: Room,
  from: SessionUser,
  { to, gift, quantity = 1, isPaid }: Giving,
): void {
  const sender = {
    senderId: from._id,
    senderName: nameOf(from),
    senderProfilePicture: isHidden(from) ? undefined : from.profilePicture,
  }
  const { _id, coinPrice = 0, name, imageUrl } = gift
  const banner = bannerOf(coinPrice * quantity * to.length)
  // Apps of different ages look for different names.
  const given = { ...gift, id: _id, cost: coinPrice, price: coinPrice, quantity, banner }
  for (const [place, recipient] of to.entries()) {
    const diamonds = coinPrice * quantity
    countGift(service, room, from._id, diamonds)
    keepGift(service, from, recipient, gift, { quantity, isPaid, roomId: room._id })
    const notices = place === 0 ? {} : { worldNotice: false, roomNotice: false }
    const hands = { ...sender, recipientId: recipient._id, recipientName: nameOf(recipient) }
    const event = { ...hands, roomTotalDiamonds: room.diamonds, gift: { ...given, ...notices } }
    service.db.lastGifts.set(from._id, { room, event })
    tellRoom(service, room, 'gift_sent_room', event, service.db.crowd.has(from._id))
    tellOfGift(service, { room, from, to: recipient, diamonds })
    const { senderName, recipientName } = hands
    notifyNowAndThen(service, recipient._id, {
      type: 'gift_received',
      from: from._id,
      // Their id would tell who they are: apps put together what one person has done.
      sender: isHidden(from) ? { username: senderName } : undefined,
      title: 'New gift',
      message: `${senderName} gave you ${name} ×${quantity}`,
      data: isHidden(from) ? { itemImageUrl: imageUrl } : undefined,
    })
    say(service, room, {
      from: from._id,
      type: 'gift',
      giftInfo: { senderName, recipientName, giftName: name, quantity, imageUrl },
    })
    if (!event.gift.worldNotice) continue
    const forceAnimation = Boolean(gift.forceGlobalAnimation)
    tellWorld(service, room, 'gift_world_notice', (face) => {
      const [giver, receiver] = [face(from._id), face(recipient._id)]
      return {
        ...{ senderId: giver.id, senderName: giver.name, senderProfilePicture: giver.avatar ?? undefined },
        ...{ recipientId: receiver.id, recipientName: receiver.name },
        ...{ roomId: room._id, showBanner: true, forceAnimation, gift: event.gift },
      }
    })
  }
}
