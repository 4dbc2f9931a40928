/*
 * Builds wallet history from the gifts, conversions and payouts in `db.career`. Each kind is
 * turned into transaction lines of the same shape, and `latestLines` merges the three lists.
 * Nothing is stored, so every call builds the lines again.
 */
import type { WalletTransaction } from '@protocol/wallet'
import type { Db } from '../core/db'
import { giftSide } from '../gifts/giveGift'
import { giftById } from '../mall/sampleGifts'
import { idOf } from '../people/samplePeople'
import { conversionLines } from '../wallet/diamondBook'
import { latestLines, payoutLine } from '../wallet/historyLines'
import { side } from '../wallet/move'

/** Deniz's past as her history tells it, the newest first. */
export function careerHistory({ career, people }: Db): WalletTransaction[] {
  const deniz = people.get(idOf('deniz'))
  if (!deniz) return []
  // `place` tells apart the lines of one conversion, which share their time. The ids follow from
  // time and place, so they stay the same from call to call. `line` may replace the amount and the
  // status, but not the date, which is set last.
  const lineOf = (at: number, place: number, line: Partial<WalletTransaction>): WalletTransaction => ({
    _id: idOf(`line ${at} ${place}`),
    amount: 0,
    status: 'completed',
    ...line,
    createdAt: new Date(at).toISOString(),
  })

  const gifts = career.gifts.map(({ at, diamonds = 0, from, giftId }) => {
    // A giver who is not among `people` leaves `from` undefined, and the line is still shown.
    const giver = people.get(from)
    const hands = { from: giver && giftSide(giver), to: side(deniz) }
    const notes = giftById(giftId)?.name
    return lineOf(at, 0, { type: 'gift_received', amount: diamonds, currency: 'diamonds', ...hands, notes })
  })
  const conversions = career.conversions.flatMap(({ at, ...conversion }) =>
    conversionLines(conversion).map((line, place) => lineOf(at, place, line)),
  )
  const payouts = career.payouts.map((payout) => payoutLine(people, payout))
  return latestLines([...gifts, ...conversions, ...payouts])
}
