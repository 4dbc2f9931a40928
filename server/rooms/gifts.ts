/*
 * Turns one giving into what a room counts and sees. For each receiver in turn the coins are
 * counted, an event with the new room total is built and stored as the giver's last, and then the
 * room gets the event and a chat line. A gift with a world notice is pushed to all as well, once
 * for the whole giving. The lastGifts map has to be seeded before the first gift.
 */
import type { SessionUser } from '@protocol/auth'
import type { GiftServerEvents, GivenGift } from '@protocol/gifts'
import type { Service } from '../core/service'
import { say } from './chat'
import { countGift } from './contributions'
import type { Room } from './rooms'
import { hiddenIdOf, isHidden } from './roomUser'
import { tellRoom } from './tellRoom'

type SentGift = GiftServerEvents['gift_sent_room']

declare module '../core/db' {
  interface Db {
    /** The last event about each giver's gifts, and the room that got it. */
    lastGifts: Map<string, { room: Room; event: SentGift }>
  }
}

/**
 * The extra fields are spread last, so they can replace the ones before them, prices included.
 */
const gift = (name: string, emoji: string, coins: number, more: GivenGift = {}): GivenGift => ({
  id: emoji,
  name,
  imageUrl: `/art/emoji/${emoji}.webp`,
  // Apps of different ages look for different names.
  coinPrice: coins,
  cost: coins,
  price: coins,
  ...more,
})

export const sampleGifts = new Map(
  [
    gift('Rose', '1f339', 10),
    gift('Coffee', '2615', 50),
    gift('Cake', '1f382', 200, { animationUrl: '/art/emoji/1f382.webp' }),
    gift('Crown', '1f451', 5000, { animationUrl: '/art/frames/halo.svga', roomNotice: true }),
  ].map((each) => [each.name ?? '', each]),
)

/** Nobody learns name or face of those who hide. */
const nameOf = (user: SessionUser) => (isHidden(user) ? `Hidden User ${hiddenIdOf(user)}` : user.username)

/** One event for each receiver. The total rises between them: equal ones would count as the same gift. */
export function giveGift(
  service: Service,
  room: Room,
  from: SessionUser,
  { to, gift, quantity = 1 }: { to: readonly SessionUser[]; gift: GivenGift; quantity?: number },
): void {
  const sender = {
    senderId: from._id,
    senderName: nameOf(from),
    senderProfilePicture: isHidden(from) ? undefined : from.profilePicture,
  }
  for (const [place, recipient] of to.entries()) {
    // Has to come before the event is built, which reads room.diamonds. Three Cakes for each of
    // two people count 600 coins twice, and the two events carry different totals.
    countGift(service, room, from._id, (gift.coinPrice ?? 0) * quantity)
    // The first receiver's event keeps the gift's own notice flags and the others have them off,
    // so a Crown for five people asks for one room notice, not five.
    const notices = place === 0 ? {} : { worldNotice: false, roomNotice: false }
    const hands = { ...sender, recipientId: recipient._id, recipientName: nameOf(recipient) }
    const event = { ...hands, roomTotalDiamonds: room.diamonds, gift: { ...gift, quantity, ...notices } }
    // There is one entry for each giver: with several receivers, the event of the last one
    // remains.
    service.db.lastGifts.set(from._id, { room, event })
    tellRoom(service, room, 'gift_sent_room', event, service.db.crowd.has(from._id))
    const { senderName, recipientName } = hands
    const giftInfo = { senderName, recipientName, giftName: gift.name, quantity, imageUrl: gift.imageUrl }
    say(service, room, { from: from._id, type: 'gift', giftInfo })
    // Looks at the event's copy of the gift, where the flag is off for later receivers. The gift
    // passed in would be announced once for each of them.
    if (!event.gift.worldNotice) continue
    const notice = { ...hands, roomId: room._id, showBanner: true, forceAnimation: true, gift: event.gift }
    service.push.toAll('gift_world_notice', notice)
  }
}
