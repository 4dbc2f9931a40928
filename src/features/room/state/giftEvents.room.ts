/*
 * Turns news of gifts into what the room shows: totals, seat effects, banners and films. A gift in
 * this room passes the filter for repeats, then changes the totals at once, while its effects go
 * through the bucket, which may refuse them. A gift from another room changes no totals and goes
 * straight to the bucket. Both share one memory of sends, which decides whether a film plays.
 */
import type { GiftEvent, GiftServerEvents, GivenGift } from '@protocol/gifts'
import { withDedup } from '@/core/connection/withDedup'
import { isRecord, numberOf, textIn } from '@/core/records'
import { alphaSideOf } from '@/features/gifts/alphaSide'
import { giftNameOf, hiddenLabel, isHiddenName, MASK_AVATAR } from '@/features/people/hiddenNames'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { roomEffects } from '@/features/visit/roomEffects'
import type { RoomMember, SeatParticipant } from '@/features/visit/roomTypes'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { addRoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { gatherGifts, toTrayMessage } from '../effects/gifts/gatherGifts'
import { enqueueFullScreenGift } from '../effects/gifts/giftQueues'
import { addContribution } from '../page/topSenders'
import { measureRecipient } from '../seats/seatViews'
import { EventBucket } from './eventBucket'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** What the room has earned, as the last gift told. */
    diamonds: number | null
  }
}
// Null means that no total has been told yet, which is not the same as 0.
addRoomState({ diamonds: null })

type SentGift = GiftServerEvents['gift_sent_room']
type WorldNotice = GiftServerEvents['gift_world_notice']

const REPEATED_WITHIN_MS = 5000

/** A burst of gifts ends here, before it reaches the animations. The room's totals follow every gift. */
const bucket = new EventBucket(4, 20)

/**
 * `giftKey` and `showGift` are function declarations, so they can be used above the place where
 * they stand.
 */
const handleGiftSentRoom = withDedup(giftKey, showGift, { ttlMs: REPEATED_WITHIN_MS })

addRoomEvents({ gift_sent_room: handleGiftSentRoom, gift_world_notice: announceGift })

/** Tells what begins a new send. */
const sends = gatherGifts(() => {})

// A send or a key remembered from the last visit could silence the first equal gift of this one,
// and waiting effects belong to the room that was left.
visit.onStart(() => {
  sends.clear()
  handleGiftSentRoom.clearDedupCache()
  bucket.clear()
})

/**
 * The total tells two equal gifts from one that is told twice: 'ana:rose:70' and 'ana:rose:80' are
 * two gifts, a second 'ana:rose:70' is a repeat. Without a total, equal gifts of one giver share a
 * key.
 */
function giftKey({ senderId, gift, roomTotalDiamonds }: SentGift): string | null {
  const giftId = gift?.id ?? gift?._id
  return senderId && giftId ? `${senderId}:${giftId}:${roomTotalDiamonds ?? 'no_total'}` : null
}

function showGift(payload: SentGift): void {
  const { senderId, recipientId, roomTotalDiamonds, gift } = payload
  const { me } = useRoom.getState()
  // Set before the return below, because our own gifts change the total too. A total that is not a
  // number is passed over.
  if (typeof roomTotalDiamonds === 'number') useRoom.setState({ diamonds: roomTotalDiamonds })
  // Our own showed when we sent it.
  if (!isRecord(gift) || (senderId && senderId === me.id)) return

  // People are looked up now, not when the bucket gets to the task, so the names are those of the
  // moment the gift came. The order matters: what the room shows replaces what the server told,
  // and `roomNotice` replaces the false from `toGiftEvent`.
  const event = { ...toGiftEvent(gift, payload), ...shownPeople(payload), roomNotice: Boolean(gift.roomNotice) }
  // Taken now, so that a measurement that comes late is tested against the visit in which the gift
  // came.
  const { signal } = visit
  bucket.push(() => {
    playFilm(event)
    measureRecipient(recipientId, (recipientPosition) => {
      const more = { recipientPosition, giftCoinPrice: priceOf(gift), banner: gift.banner ?? null }
      if (!signal.aborted) roomEffects.post('seatGift', { ...event, ...more })
    })
  })
  const { senderName, senderAvatar, quantity } = event
  // What the giver is credited with: ten roses at 10 make 100. A missing, zero or unreadable cost
  // gives way to the price, and that to 1.
  const amount = quantity * (Number(gift.cost) || Number(gift.price) || 1)
  if (event.senderId) addContribution({ senderId: event.senderId, senderName, senderAvatar, amount })
}

/** A gift from another room, whose people we don't know. */
function announceGift(payload: WorldNotice): void {
  const { senderId, roomId, showBanner, forceAnimation, gift } = payload
  const { activeRoomId } = useRoomVisit.getState()
  const isOwn = Boolean(senderId) && senderId === useRoom.getState().me.id
  // Those of this room came by themselves.
  if (!isRecord(gift) || isOwn || (roomId && String(roomId) === activeRoomId)) return

  // Banner and film are asked for separately, so a notice may bring either, both or nothing. One
  // without a room id counts as from elsewhere and is posted with null.
  const event = toGiftEvent(gift, payload)
  bucket.push(() => {
    const banner = gift.banner ?? null
    if (showBanner) roomEffects.post('worldGift', { ...event, roomId: roomId ? String(roomId) : null, banner })
    if (forceAnimation) playFilm(event)
  })
}

/** One for each send, however many get it. */
function playFilm(gift: GiftEvent): void {
  // A gift to three people comes as three events. `add` says yes only to the one that begins the
  // send, so one film plays for all three. This runs inside the bucket's task, so a refused gift
  // begins no send.
  if (sends.add(toTrayMessage({ ...gift, giftCoinPrice: 0 }, ''), gift.recipientId)) enqueueFullScreenGift(gift)
}

/** With names and pictures as the server tells them. */
function toGiftEvent(gift: GivenGift, told: SentGift | WorldNotice): GiftEvent {
  // Fields come from outside and may be of the wrong kind. Each is read through a check or has a
  // default, so a quantity like 'many' ends as 1.
  return {
    giftId: String(gift.id ?? gift._id ?? ''),
    giftName: textIn(gift, 'name') ?? i18n.t('liveRoom:gift.unnamed'),
    giftAnimationUrl: textIn(gift, 'animationUrl'),
    giftImageUrl: textIn(gift, 'imageUrl') ?? '',
    senderId: textIn(told, 'senderId') ?? '',
    senderName: giftNameOf(textIn(told, 'senderName') ?? i18n.t('user')),
    senderAvatar: toldPicture(told),
    recipientId: textIn(told, 'recipientId'),
    recipientName: giftNameOf(textIn(told, 'recipientName') ?? i18n.t('user')),
    quantity: numberOf(gift.quantity) || 1,
    hasSoundEffect: Boolean(gift.hasSoundEffect),
    worldNotice: Boolean(gift.worldNotice),
    forceGlobalAnimation: Boolean(gift.forceGlobalAnimation),
    forcePlayEffects: false,
    roomNotice: false,
    alphaSide: alphaSideOf(gift.alphaSide),
  }
}

/** Whoever goes by a masked name keeps their face for themselves. */
const toldPicture = (told: SentGift) =>
  isHiddenName(textIn(told, 'senderName')) ? MASK_AVATAR : textIn(told, 'senderProfilePicture')

/** Giver and receiver as the room shows them. What it doesn't know of them is as the server tells it. */
function shownPeople(payload: SentGift) {
  const { senderId, recipientId } = payload
  const { me } = useRoom.getState()
  const sender = findPerson(senderId)
  const recipient = findPerson(recipientId)
  const recipientName = recipient?.name || textIn(payload, 'recipientName') || i18n.t('user')
  // Our own mask is taken from `me`, so it holds even when we are on no seat and in no list. While
  // we don't hide, we read our own name, also when others can't find us.
  const isForMe = Boolean(recipientId) && recipientId === me.id
  const isMasked = isForMe && me.isInvisible
  return {
    senderName: getGiftDisplayName(sender, textIn(payload, 'senderName') ?? i18n.t('user')),
    senderAvatar: sender?.avatar || toldPicture(payload),
    recipientName: isMasked ? hiddenLabel() : isForMe ? recipientName : getGiftDisplayName(recipient, recipientName),
    recipientAvatar: isMasked ? MASK_AVATAR : recipient?.avatar,
  }
}

type Person = SeatParticipant | RoomMember

/** Seats know best: what they show is what everybody sees. */
function findPerson(id: string | undefined): Person | undefined {
  const { seats, members } = useRoom.getState()
  if (!id) return undefined
  const seated = seats.find((slot) => slot?.id === id)
  return seated?.id ? seated : members.find((member) => member.id === id)
}

/** Gifts name hidden people without their number. */
function getGiftDisplayName(person: Person | undefined, fallback: string): string {
  const name = person?.name || fallback
  // Not every person has this field; whoever lacks it counts as findable.
  const isUnfindable = person !== undefined && 'disableFindMe' in person && person.disableFindMe
  return person?.isInvisible || isUnfindable ? hiddenLabel() : giftNameOf(name)
}

/**
 * `??` skips only what is missing, so a coin price of 0 stays 0. Text that is no number becomes
 * NaN, and then 0.
 */
const priceOf = ({ coinPrice, cost, price }: GivenGift): number => Number(coinPrice ?? cost ?? price) || 0
