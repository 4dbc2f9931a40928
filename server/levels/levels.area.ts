/*
 * Turns wallet moves into level points and serves levels, rewards and the ways to earn. Each move
 * passes through one listener, which picks out spending and received gifts and hands the points to
 * `earn`; that also brings rewards and notices. The routes only read.
 */
import type { EarnMethod, LevelTrack } from '@protocol/levels'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { onMove } from '../wallet/move'
import { earn, firstPoints, levelAt, pointsFor, pointsOf, stateAt } from './points'
import { rewardsOf } from './rewards'

/**
 * Charming points for one diamond: 5 diamonds bring 25. The texts in `earnMethods` state this rate
 * separately, so change both together.
 */
const DIAMOND = 5
const tracks: readonly LevelTrack[] = ['wealth', 'annualWealth', 'charming']
/** Pouches and transfers are no spending. */
const spending = ['gift_sent', 'store_purchase']

/**
 * These are texts for display; no points are reckoned from them. The action is also the id, so it
 * must differ within a list.
 */
const method = (action: string, accentColor: string, rate = '1 coin = 1 EXP', value = '+1'): EarnMethod => ({
  _id: action,
  action,
  accentColor,
  rate,
  value,
})

const wealthMethods = [
  method('Send Gifts', '#8b5cf6'),
  method('Buy Cars', '#ec4899'),
  method('Buy Frames', '#3b82f6'),
  method('Buy Themes', '#ff5f1f'),
  method('Buy VIP', '#d4a017'),
  method('Gift VIP', '#22c55e'),
  { ...method('Buy Special IDs', '#00e0ff'), icon: 'id-card-outline' },
]
const earnMethods = {
  wealth: wealthMethods,
  annualWealth: wealthMethods,
  charming: [method('Accept Gifts', '#8b5cf6', '1 Diamond = 5 EXP', '+5')],
}

/** What people spend and receive lifts their levels. */
export const area: Area = (service) => {
  const { control, db, route, seed } = service
  // Ayşe is about to reach a level that brings something.
  seed('points', ({ people }) => {
    const ayse = people.get(idOf('ayse'))
    // Level 63 begins at 1000 × 63 × 64 / 2 = 2,016,000 points. She starts at 2,015,700, in level
    // 62, and 300 coins spent lift her to 63, which has a reward because it divides by 3.
    return new Map(ayse && [[ayse._id, { ...firstPoints(ayse), wealth: pointsFor(63) - 300 }]])
  })

  onMove(service, ({ service: teller, user, change: { coins = 0, diamonds = 0 }, type }) => {
    // Spent coins arrive as a negative change: −10 becomes 10 points on both wealth tracks. A
    // positive change gives a negative number here and is passed over.
    const spent = spending.includes(type) ? -coins : 0
    if (spent > 0) earn(teller, user, { wealth: spent, annualWealth: spent })
    if (type === 'gift_received' && diamonds > 0) earn(teller, user, { charming: diamonds * DIAMOND })
  })

  route('GET /level/me', ({ user }) => {
    const { wealth, annualWealth, charming } = pointsOf(db, user)
    return { lifetimeWealth: stateAt(wealth), annualWealth: stateAt(annualWealth), charming: stateAt(charming) }
  })
  route('GET /level/rewards', ({ user, params: { track } }) => ({
    rewards: track === 'wealth' ? rewardsOf(db, levelAt(pointsOf(db, user).wealth)) : [],
  }))
  route('GET /level/config', () => ({ earnMethods }))

  control.add({
    area: 'Mall',
    label: 'Give points',
    fields: () => ({ track: tracks, points: 1000 }),
    runFor: (user, { track, points }) => earn(service, user, { [track]: points }),
  })
}
