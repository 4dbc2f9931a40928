/*
 * Turns the answer to a gift one has sent into what the room shows. One event goes to the
 * full-screen queue, then one seatGift per recipient is posted once their seat is measured, and at
 * the end the sender's contribution is added. The sender's look and the recipients' pictures come
 * from local state.
 */
import type { GiftEvent, GiftSendResult } from '@protocol/gifts'
import { getUser } from '@/core/session'
import { alphaSideOf } from '@/features/gifts/alphaSide'
import { hiddenLabel, isHiddenName, MASK_AVATAR } from '@/features/people/hiddenNames'
import { roomEffects } from '@/features/visit/roomEffects'
import { useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
import { addContribution } from '../../page/topSenders'
import { measureRecipient } from '../../seats/seatViews'
import { enqueueFullScreenGift } from './giftQueues'

/**
 * Shows a gift of one's own. The server's news of it only tell what the room has earned.
 * `signal` is that of the visit in which it was given: the answer may come in the next room.
 */
export async function onGiftSent(result: GiftSendResult, signal: AbortSignal): Promise<void> {
  const sender = await ownLook()
  // The visit may have ended during the wait, and then nothing may reach the next room.
  if (signal.aborted) return

  // A gift to one person may come with an empty list; the result itself then stands in as the only
  // recipient.
  const recipients = result.recipients.length > 0 ? result.recipients : [result]
  const event = toOwnGift(result, sender, recipients.length)
  enqueueFullScreenGift(event)

  const { giftCoinPrice = 0, banner } = result
  for (const [place, { recipientId }] of recipients.entries()) {
    measureRecipient(recipientId, (recipientPosition) => {
      // Asked again for each recipient, as this callback may run after the visit has ended.
      if (signal.aborted) return
      const isFirst = place === 0
      roomEffects.post('seatGift', {
        ...event,
        recipientId,
        recipientAvatar: seatPicture(recipientId),
        recipientPosition,
        giftCoinPrice,
        banner,
        // One banner for all of them.
        worldNotice: isFirst && event.worldNotice,
        roomNotice: isFirst && event.roomNotice,
      })
    })
  }
  // Counts the gift for all recipients: 7 at 10 coins to 3 people add 210. A price of 0 counts as
  // 1 coin.
  addContribution({ ...sender, amount: event.quantity * (giftCoinPrice || 1) * recipients.length })
}

type OwnLook = { senderId: string; senderName: string; senderAvatar?: string }

async function ownLook(): Promise<OwnLook> {
  const user = await getUser()
  const { me } = useRoom.getState()
  const senderId = user?._id ?? ''
  return me.isInvisible
    ? { senderId, senderName: hiddenLabel(), senderAvatar: MASK_AVATAR }
    : { senderId, senderName: user?.username || i18n.t('liveRoom:giftTray.you'), senderAvatar: user?.profilePicture }
}

function toOwnGift(result: GiftSendResult, sender: OwnLook, count: number): GiftEvent {
  // Takes out what isn't part of the event; onGiftSent adds price and banner to each seatGift
  // itself.
  const { newBalance, recipients, giftCoinPrice, banner, ...gift } = result
  const name = isHiddenName(gift.recipientName) ? hiddenLabel() : gift.recipientName || i18n.t('user')
  return {
    ...gift,
    ...sender,
    quantity: gift.quantity || 1,
    alphaSide: alphaSideOf(gift.alphaSide),
    recipientName: count > 1 ? i18n.t('liveRoom:giftTray.people', { count }) : name,
    recipientAvatar: count === 1 ? seatPicture(gift.recipientId) : undefined,
  }
}

function seatPicture(userId: string): string | undefined {
  const seated = useRoom.getState().seats.find((slot) => slot?.id === userId)
  return seated?.id ? seated.avatar : undefined
}
