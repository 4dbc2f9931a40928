/*
 * Makes up ninety evenings of gifts, stays and conversions for one broadcaster, counted back from
 * yesterday, and a few payouts. Each evening is computed from how many days ago it was, with no
 * randomness, so the same time and people give the same past. The numbers hang together: gifts
 * must fall inside the broadcasts, and each conversion takes what the thirty evenings before it
 * brought. Changing a plan, an hour or the rhythm of rests upsets the others.
 */
import { beansFor } from '@protocol/rules/beans'
import type { Db } from '../core/db'
import { utcDay } from '../core/utcPeriods'
import { diamondsFor } from '../gifts/giveGift'
import { sampleGifts } from '../mall/sampleGifts'
import { idOf } from '../people/samplePeople'
import { isHidden } from '../room/roomUser'
import type { Conversion } from '../wallet/diamondBook'
import type { GivenGift } from '../wallet/givenGifts'
import type { Payout } from '../wallet/payouts'
import type { Stay } from './stays'

/**
 * Only tells the compiler about the field. The value comes from sampleCareer when it is seeded.
 */
declare module '../core/db' {
  interface Db {
    /** What Deniz has lived through as a broadcaster. It adds up to her balances. */
    career: { gifts: GivenGift[]; stays: Stay[]; conversions: Conversion[]; payouts: Payout[] }
  }
}

const MINUTE = 60_000
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR
const BEGIN = 19 * HOUR
const END = 22 * HOUR

const EVENINGS = 90
/** Before these she only got presents in conversations. */
const LIVE_EVENINGS = 60
/** Before these evenings she converted all she had: what thirty of them bring. */
const convertsBefore = [59, 29]
/**
 * Of thirty evenings five are rests, and the other 25 bring 10,000 coins each. That makes 125,000
 * diamonds as long as 10,000 coins give 5,000.
 */
const ALL = 125_000
/** Of the second level, with a bound contract. */
const RATE = 0.000084
const SUPPORTERS = 25

/** Both are gone by now. */
const ownRoom = idOf('Deniz’in eski odası')
const otherRoom = idOf('Bir dost odası')

/** Each brings gifts for 10,000 coins. */
const plans: [gift: string, quantity: number][][] = [
  [
    ['Galaxy', 2],
    ['Butterflies', 5],
    ['Guitar', 10],
    ['Confetti', 1],
  ],
  [['Rocket', 1]],
  [
    ['Crown', 1],
    ['Galaxy', 1],
    ['Diamond', 2],
    ['Confetti', 1],
    ['Love letter', 2],
    ['Ice cream', 1],
  ],
]

const payments: [daysAgo: number, beans: number, status: Payout['status'], reason?: string][] = [
  [55, 4.2, 'paid'],
  [45, 5, 'rejected', 'Bu bayinin hesabı kapanmış.'],
  [28, 3, 'approved'],
  [20, 2.5, 'cancelled'],
  [1.5, 1.455, 'pending'],
]

/** On every sixth one she only listens to others. */
type Evening = { ago: number; midnight: number; isRest: boolean }

/** The oldest first, up to yesterday's. */
function eveningsUntil(now: number): Evening[] {
  const latest = utcDay(now).startsAt - DAY
  return Array.from({ length: EVENINGS }, (_, i) => {
    const ago = EVENINGS - 1 - i
    // Ago 0 is yesterday and comes last. Ago 5, 11 and so on up to 89 are rests, fifteen in all.
    return { ago, midnight: latest - ago * DAY, isRest: ago % 6 === 5 }
  })
}

function giftsOn({ ago, midnight, isRest }: Evening, { crowd, people }: Db): GivenGift[] {
  // Needs at least 523 people in the crowd to fill all 25 places. With fewer, some gifts could end
  // up without a giver.
  const guests = [idOf('burak'), idOf('leyla'), ...[...crowd.keys()].slice(500)].slice(0, SUPPORTERS)
  const plan = isRest ? [] : (plans[ago % plans.length] ?? [])
  return plan.map(([name, quantity], place) => {
    const { _id: giftId = '', coinPrice = 0 } = sampleGifts.get(name) ?? {}
    const coins = coinPrice * quantity
    // Some come again and again.
    const isRegular = (ago + place) % 4 === 0
    // On ago 2 the third gift comes from guests[2], because 2 + 2 divides by four, and the fourth
    // from guests[22], because 14 + 33 leaves 22 when divided by 25.
    const from = guests[isRegular ? place : (ago * 7 + place * 11) % SUPPORTERS] ?? ''
    const giver = people.get(from)
    return {
      ...{ giftId, from, to: idOf('deniz'), quantity, coins, diamonds: diamondsFor(coins) },
      at: midnight + BEGIN + (place + 1) * 20 * MINUTE,
      roomId: ago < LIVE_EVENINGS ? ownRoom : undefined,
      isHidden: giver && isHidden(giver),
    }
  })
}

function staysOn({ ago, midnight, isRest }: Evening): Stay[] {
  const begin = midnight + BEGIN
  const early = begin - (10 + ((ago * 11) % 45)) * MINUTE
  if (isRest) return [{ roomId: otherRoom, kind: 'Listening', start: early, end: begin }]
  // The broadcast ends between 21:11 and 22:00. The sixth and last gift of the longest plan comes
  // at 21:00, so it still counts for it.
  return [
    { roomId: otherRoom, kind: 'Speaking', start: early, end: begin },
    { roomId: ownRoom, kind: 'Broadcasting', start: begin, end: midnight + END - ((ago * 17) % 50) * MINUTE },
  ]
}

export function sampleCareer(db: Db, now: number): Db['career'] {
  const evenings = eveningsUntil(now)
  return {
    gifts: evenings.flatMap((evening) => giftsOn(evening, db)),
    stays: evenings.filter(({ ago }) => ago < LIVE_EVENINGS).flatMap(staysOn),
    conversions: evenings
      .filter(({ ago }) => convertsBefore.includes(ago))
      .map(({ midnight }) => ({ at: midnight + BEGIN - HOUR, diamonds: ALL, beans: beansFor(ALL, RATE) })),
    payouts: payments.map(([daysAgo, beans, status, reason]) => {
      const hands = { userId: idOf('deniz'), dealerId: idOf('burak'), source: 'personal' } as const
      return { ...hands, _id: idOf(`payout ${daysAgo}`), beans, status, reason, at: now - daysAgo * DAY }
    }),
  }
}
