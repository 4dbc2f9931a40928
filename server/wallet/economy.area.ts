import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { saveFile } from '../files/saveFile'
import { beansOf, move, side } from './move'

const DIAMOND_TO_USD = 0.00008
/** Coins for 100 diamonds. */
const DIAMOND_TO_COINS = 50
/** In beans. Larger transfers wait for the staff. */
const HELD_ABOVE = 500

const levels = [
  { level: 1, name: 'Bronze', minDiamonds: 0, maxDiamonds: 99_999, multiplier: 0.00008 },
  { level: 2, name: 'Silver', minDiamonds: 100_000, maxDiamonds: 999_999, multiplier: 0.000085 },
  { level: 3, name: 'Gold', minDiamonds: 1_000_000, multiplier: 0.00009 },
]

/** Diamonds into beans or coins, beans into coins or to a dealer. */
export const area: Area = (service) => {
  const { db, route } = service
  const isBroadcaster = (roles: readonly string[] = []) => roles.includes('broadcaster')
  const coinToUSD = () => db.settings.exchange?.coinToUSD || 0.00012

  route('GET /economy/wallet', ({ user }) => {
    const diamonds = user.wallets?.diamonds ?? 0
    const level = levels.findLast(({ minDiamonds }) => diamonds >= minDiamonds) ?? levels[0]
    const next = level && levels[level.level]
    return {
      wallet: {
        ...user.wallets,
        usdWithdrawable: beansOf(service, user._id),
        conversionRate: {
          diamondToUSD: DIAMOND_TO_USD,
          diamondToCoinsPercent: DIAMOND_TO_COINS,
          diamondsValueUSD: diamonds * DIAMOND_TO_USD,
        },
      },
      businessRoles: user.businessRoles,
      broadcasterLevelData:
        level && isBroadcaster(user.businessRoles)
          ? {
              currentLevel: level,
              nextLevel: next && { ...next, diamondsToNextLevel: next.minDiamonds - diamonds },
              totalDiamondsEarned: diamonds,
              allLevels: levels,
            }
          : null,
    }
  })

  route('POST /economy/diamonds/convert', ({ user, body }) => {
    const diamonds = positive(body.diamonds)
    if (!Number.isInteger(diamonds)) refuse('VALIDATION_ERROR', 'Diamonds are whole.')
    const gain = isBroadcaster(user.businessRoles)
      ? { beans: diamonds * DIAMOND_TO_USD }
      : { coins: Math.floor((diamonds * DIAMOND_TO_COINS) / 100) }
    return move(
      service,
      user._id,
      { diamonds: -diamonds, ...gain },
      { type: 'diamond_convert', amount: -diamonds, currency: 'diamonds' },
    )
  })

  route('POST /economy/coins/load-self', ({ user, body }) => {
    const beans = positive(body.amount)
    // Sums of decimals carry a little noise.
    const coinsAdded = Math.floor(beans / coinToUSD() + 1e-6)
    move(
      service,
      user._id,
      { beans: -beans, coins: coinsAdded },
      { type: 'topup', from: null, amount: coinsAdded, currency: 'coins' },
    )
    return { coinsAdded }
  })

  route(
    'POST /economy/transfer/coindealer',
    ({ user, body }) => {
      const beans = positive(body.amount)
      const dealer = db.people.get(String(body.coindealerPlayerId))
      if (!dealer?.businessRoles?.includes('coindealer')) return refuse('NOT_A_DEALER', 'This is no coin dealer.')
      const sides = { from: side(user), to: side(dealer) }
      const isHeld = beans > HELD_ABOVE
      const row = { type: 'usd_transfer_to_coindealer', ...sides, status: isHeld ? 'pending' : 'completed' }
      // Comes first: only this one can be refused.
      move(service, user._id, { beans: -beans }, row)
      if (isHeld) return { pending: true, title: 'Under review', message: 'Our team looks at large transfers first.' }
      move(service, dealer._id, { beans }, { type: 'topup', ...sides })
      return {}
    },
    { place: '' },
  )

  route('POST /auth/upload/file', async ({ files }) => ({ url: await saveFile(files.file, ['image', 'video']) }))
}

function positive(value: unknown): number {
  const amount = Number(value)
  return amount > 0 && Number.isFinite(amount) ? amount : refuse('VALIDATION_ERROR', 'The amount has to be above 0.')
}
