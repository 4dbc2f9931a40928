/*
 * Lets people check, buy, give and claim IDs of their choice. Digits pass checkFree before giveId
 * hands them over; a gift has no digits yet and becomes a voucher, whose receiver picks them when
 * claiming. Where coins are due, they move before anything is handed over.
 */
import type { SpecialIdPattern } from '@protocol/specialIds'
import { Refusal, refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { personCalled } from '../../people/personCalled'
import { idOf } from '../../people/samplePeople'
import { move } from '../../wallet/move'
import { checkFree, giveId, giveVoucher, patternCalled, priceOf, vouchersOf } from './specialIds'

/**
 * Zero days stands for an ID that is kept for good, which is how giveId takes it.
 */
const prices = [
  { days: 7, coins: 300 },
  { days: 30, coins: 1000 },
  { days: 0, coins: 12_500 },
]

/**
 * AAAA has no prices, so priceOf refuses it for any number of days and it cannot be bought here.
 */
const samplePatterns = (): SpecialIdPattern[] =>
  ['AABB', 'ABAB', 'ABCD', 'AAAA'].map((code) => ({
    _id: idOf(`pattern ${code}`),
    code,
    prefix: 'TR',
    pattern: code,
    prices: code === 'AAAA' ? [] : prices,
  }))

/** IDs that people choose themselves. */
export const area: Area = (service) => {
  const { db, route, seed } = service
  seed('idPatterns', samplePatterns)
  seed('idVouchers', () => new Map())

  route('GET /special-id/patterns', () => ({ patterns: db.idPatterns }))

  route('POST /special-id/check', ({ user, body }) => {
    // checkFree answers by throwing. A refusal becomes a normal reply with its reason, and so does
    // an unknown pattern, as the lookup stands inside the try; other errors go on up.
    try {
      checkFree(db, user, body.value, patternCalled(db, body.patternCode))
      return { available: true, message: 'Bu ID müsait.' }
    } catch (error) {
      if (error instanceof Refusal) return { available: false, message: error.message }
      throw error
    }
  })

  route('POST /special-id/purchase', ({ user, body }) => {
    const pattern = patternCalled(db, body.patternCode)
    const coins = -priceOf(pattern, body.days)
    // Price and digits are both settled before the coins move, so a refusal here costs nothing.
    // For 7 days `coins` is -300.
    const value = checkFree(db, user, body.value, pattern)
    const { newBalance } = move(service, user._id, { coins }, { type: 'store_purchase', notes: value })
    giveId(service, user, value, body.days)
    return { value, balance: newBalance }
  })

  route('POST /special-id/gift', ({ user, body }) => {
    const pattern = patternCalled(db, body.patternCode)
    const coins = -priceOf(pattern, body.days)
    const friend = personCalled(db, body.recipientId)
    const { newBalance } = move(service, user._id, { coins }, { type: 'store_purchase', notes: pattern.code })
    giveVoucher(service, friend, pattern, body.days, user)
    return { balance: newBalance }
  })

  route('GET /special-id/vouchers', ({ user }) => ({ vouchers: vouchersOf(db, user._id) }))

  route('POST /special-id/vouchers/:id/claim', ({ user, params, body }) => {
    const vouchers = vouchersOf(db, user._id)
    const voucher = vouchers.find(({ _id }) => _id === params.id)
    if (!voucher) return refuse('VOUCHER_NOT_FOUND', 'Bu hediye kullanılmış.', 404)
    // The voucher carries its own prefix and pattern, so it can be claimed even when the pattern
    // is no longer on sale.
    const value = checkFree(db, user, body.value, { ...voucher, code: voucher.patternCode })
    // Removed only after the check, so digits that were refused leave the voucher for another try.
    db.idVouchers.set(
      user._id,
      vouchers.filter((other) => other !== voucher),
    )
    giveId(service, user, value, voucher.days)
    return { value }
  })

  route('GET /special-id/me', ({ user }) => ({ specialId: user.specialId ?? null }))
}
