/*
 * Checks a gift completely, takes the coins for all receivers in one move, and only then hands the
 * gift out. That order is what makes it all or nothing: a refusal ends the call, so each check
 * here has to stand before the payment. A room gift is given once for all receivers together;
 * otherwise each of them gets it singly, in a chat with a message too.
 */
import type { SessionUser } from '@protocol/auth'
import type { GiftAnswer, NewGift } from '@protocol/gifts'
import { checkMayWrite } from '../chat/messages'
import { leaveGift } from '../chat/send'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { giftById, type SampleGift } from '../mall/sampleGifts'
import { personCalled } from '../people/personCalled'
import { coupleLevel, guardianTier } from '../relations/bonds'
import { findRoom, type Room } from '../room/rooms'
import { nameOf } from '../room/roomUser'
import { move, side } from '../wallet/move'
import { bannerOf, diamondsFor, giftSide, giveGift, keepGift } from './giveGift'

/** A gift that somebody pays for: all receivers get it, or none and it costs nothing. */
export function sendGift(service: Service, from: SessionUser, wish: NewGift): GiftAnswer {
  const { db } = service
  const { quantity } = wish
  const gift = giftById(wish.giftId) ?? refuse('GIFT_NOT_FOUND', 'This gift is no longer there.', 404)
  // A negative number would turn the price into income. The check also stops fractions, NaN and
  // numbers too large to be exact.
  if (!Number.isSafeInteger(quantity) || quantity < 1)
    refuse('INVALID_QUANTITY', 'This number of gifts is not possible.')
  const room = wish.context === 'room' ? findRoom(db, wish.roomId ?? '') : undefined
  const to = receivers(service, wish, room)
  const isInChat = wish.context === 'chat'
  // Everybody is checked before anybody pays; one receiver who fails stops the gift for all.
  for (const receiver of to) {
    checkBond(service, gift, from._id, receiver._id)
    if (isInChat) checkMayWrite(service, from, receiver)
  }

  // This is the price for one receiver. At 10 coins, 2 pieces for 3 receivers make 20 here and 60
  // in the move below. Diamonds are reckoned from the 20, the banner from the 60.
  const coins = gift.coinPrice * quantity
  const { name: notes } = gift
  const [first] = to
  const { newBalance } = move(
    service,
    from._id,
    { coins: -coins * to.length },
    { type: 'gift_sent', from: side(from), to: to.length === 1 && first ? giftSide(first) : null, notes },
  )
  if (room) giveGift(service, room, from, { to, gift, quantity, isPaid: true })
  else for (const receiver of to) keepGift(service, from, receiver, gift, { quantity, isPaid: true })
  if (isInChat) for (const receiver of to) leaveGift(service, from, receiver, gift, quantity)
  return {
    newBalance,
    recipients: to.map((each) => ({
      recipientId: each._id,
      recipientName: nameOf(each),
      diamondsEarned: diamondsFor(coins),
    })),
    banner: bannerOf(coins * to.length),
  }
}

function receivers({ db }: Service, { recipientId }: NewGift, room: Room | undefined): SessionUser[] {
  // One id or a list both become a list. Whoever is named twice counts once, so the giver doesn't
  // pay double for them.
  const ids = [...new Set([recipientId].flat())]
  if (ids.length === 0) refuse('NO_RECIPIENT', 'Nobody was chosen.')
  return ids.map((id) => {
    const person = personCalled(db, id)
    if (room && !room.people.has(id)) refuse('USER_NOT_IN_ROOM', `${nameOf(person)} has left the room.`)
    return person
  })
}

/**
 * A gift that names no level asks for 0. Both bonds are looked up from the giver to the receiver,
 * and both must be high enough.
 */
function checkBond({ db }: Service, gift: SampleGift, from: string, to: string): void {
  const { cpLevelRequired = 0, guardLevelRequired = 0 } = gift
  if (coupleLevel(db, from, to) < cpLevelRequired) {
    refuse('CP_LEVEL_REQUIRED', `Only couples of level ${cpLevelRequired} give each other this.`, 403)
  }
  if (guardianTier(db, from, to) < guardLevelRequired) {
    refuse('GUARD_LEVEL_REQUIRED', 'Only guardians of a higher tier give this.', 403)
  }
}
