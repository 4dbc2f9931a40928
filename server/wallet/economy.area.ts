/*
 * Exchanges one kind of money for another at a person's request, and takes their uploads. Each
 * exchange checks what it is asked for, then leaves the booking to move or payOut. Bad input ends
 * in refuse, which throws, so nothing after it runs.
 */
import { beansFor, coinsFor } from '@protocol/rules/beans'
import type { BeanSource } from '@protocol/wallet'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { keepProof } from '../files/proofs'
import { saveFile } from '../files/saveFile'
import { beanLines } from './beanLines'
import { coinPrice } from './coinPrices'
import { conversionLines, conversionsOf } from './diamondBook'
import { diamondWorth, isBroadcaster, TO_COINS, walletOf } from './diamondWorth'
import { beansIn, move } from './move'
import { payOut } from './payouts'

/** Diamonds into beans or coins, beans into coins or to a dealer. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('proofs', () => new Map())

  route('GET /economy/wallet', ({ user }) => ({
    wallet: walletOf(service, user),
    businessRoles: user.businessRoles,
    broadcasterLevelData: isBroadcaster(user) ? diamondWorth(db, user._id).levels : null,
  }))

  route('POST /economy/diamonds/convert', ({ user, body }) => {
    const diamonds = positive(body.diamonds)
    if (!Number.isInteger(diamonds)) refuse('VALIDATION_ERROR', 'Diamonds are whole.')
    // Broadcasters get beans at the rate of their level, others get coins: 5 diamonds make floor(5
    // × 50 / 100) = 2.
    const beans = isBroadcaster(user) ? beansFor(diamonds, diamondWorth(db, user._id).rate) : 0
    const coins = isBroadcaster(user) ? 0 : Math.floor((diamonds * TO_COINS) / 100)
    const change = { diamonds: -diamonds, beans, coins }
    const answer = move(service, user._id, change, conversionLines({ diamonds, beans, coins }))
    // Comes after move, so that a booking that fails leaves no conversion behind. The list is
    // written back whole because conversionsOf may give a new empty array that the map doesn't
    // hold.
    db.conversions.set(user._id, [...conversionsOf(db, user._id), { at: clock.now(), diamonds, beans }])
    return answer
  })

  route('POST /economy/coins/load-self', ({ user, body }) => {
    const beans = positive(body.amount)
    const coins = coinsFor(beans, coinPrice(db))
    // Has to come before move, or the beans would go for nothing.
    if (coins === 0) refuse('AMOUNT_TOO_SMALL', 'This is less than one coin.')
    move(service, user._id, { ...beansIn(sourceOf(body.source), -beans), coins }, beanLines({ beans, coins }))
    return { coinsAdded: coins }
  })

  route(
    'POST /economy/transfer/coindealer',
    ({ user, body }) => {
      const wish = { dealerId: String(body.coindealerPlayerId), source: sourceOf(body.source) }
      const { status } = payOut(service, user, { ...wish, beans: positive(body.amount) })
      if (status !== 'pending') return {}
      return { pending: true, title: 'Under review', message: 'Our team looks at large transfers first.' }
    },
    { place: '' },
  )

  route('POST /auth/upload/file', async ({ user, files: { file }, params: { folder = '' } }) => {
    // The ending of the folder decides: proofs are kept together with the person's id, other files
    // are saved as images or videos.
    const isProof = folder.endsWith('-proofs')
    return { url: isProof ? keepProof(db, user._id, file) : await saveFile(file, ['image', 'video']) }
  })
}

/**
 * Numeric text such as '250' passes, and so do fractions. Zero, negatives, NaN and Infinity are
 * refused.
 */
function positive(value: unknown): number {
  const amount = Number(value)
  return amount > 0 && Number.isFinite(amount) ? amount : refuse('VALIDATION_ERROR', 'The amount has to be above 0.')
}

const sourceOf = (value: unknown): BeanSource =>
  value === 'personal' || value === 'agency' ? value : refuse('VALIDATION_ERROR', 'Whose beans are these?')
