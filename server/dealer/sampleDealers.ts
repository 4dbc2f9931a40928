/*
 * Builds the starting data of the dealers, their offers and the sellers of one of them from people
 * already in the database. Dealers come from the people who hold the role, and offers from the
 * keys of the dealers map, so people must be there before dealers, and dealers before offers. One
 * dealer has plans written by hand; the others get plans computed from their place in the map.
 */
import type { Db } from '../core/db'
import { isDealer } from '../people/roles'
import { idOf } from '../people/samplePeople'
import { offerPrice } from '../wallet/coinPrices'
import { USUAL_LIMIT } from './dealers'
import type { Offer } from './offers'

export const sampleDealers = ({ people }: Db): Db['dealers'] =>
  new Map(
    [...people.values()].filter(isDealer).map(({ _id, playerId }) => {
      const contacts = { whatsapp: '+905550000009', telegram: 'coins_example' }
      // Those with an odd player ID are verified, so both kinds turn up.
      const isVerified = Number(playerId) % 2 === 1
      return [_id, { isListed: true, isVerified, contacts, dailyLimit: USUAL_LIMIT }]
    }),
  )

type Plan = [name: string, coins: number, details?: Partial<Offer>]

/** One of each kind. */
const ofBurak: Plan[] = [
  ['Everyday', 10_000, { isFeatured: true, clicks: 120, views: 900 }],
  [
    'Weekend pack',
    25_000,
    { discountPercent: 10, description: 'From Friday evening to Sunday.', clicks: 31, views: 400 },
  ],
  ['Everything I have left from the summer sale', 100_000, { clicks: 8, views: 210 }],
  ['Party pack', 50_000, { isActive: false, clicks: 4, views: 60 }],
]

/**
 * The order sets the size: at place 1 the third name costs 10_000 * 3 ** 2 * 2 = 180_000 coins.
 * With five names, just one per dealer gets the 15 percent: at place 1 it is the last, as (1 + 4)
 * % 5 is 0.
 */
const names = ['Starter', 'Weekend pack', 'Party pack', 'Big spender', 'Everything I have left from the summer sale']

/** Some dealers sell larger packages than others. */
const plansOf = (place: number): Plan[] =>
  names.map((name, i) => [
    name,
    10_000 * (i + 1) ** 2 * (1 + (place % 3)),
    {
      discountPercent: (place + i) % names.length === 0 ? 15 : 0,
      description: i % 2 ? 'Delivered within minutes, day and night.' : '',
    },
  ])

/**
 * The same dealer and place give the same ID, so past sales can point to a package without looking
 * it up.
 */
export const packageId = (dealerId: string, place: number): string => idOf(`package ${dealerId} ${place}`)

/**
 * Details are spread last and win over the defaults. The price is worked out before that, so it
 * has to be given the discount itself.
 */
export const sampleOffers = (db: Db): Offer[] =>
  [...db.dealers.keys()].flatMap((dealerId, place) =>
    (dealerId === idOf('burak') ? ofBurak : plansOf(place)).map(([packageName, coins, details], i) => ({
      ...{ _id: packageId(dealerId, i), dealerId, packageName, coins },
      ...{ priceUSD: offerPrice(db, coins, details?.discountPercent), discountPercent: 0, description: '' },
      ...{ isActive: true, isFeatured: false, views: 0, clicks: 0 },
      ...details,
    })),
  )

/** Selin has a limit, the simulated one has none. */
export const sampleSellers = ({ crowd }: Db): Db['sellerPosts'] => {
  const other = [...crowd.values()].find(({ businessRoles }) => businessRoles?.includes('coindealer_seller'))
  const dealerId = idOf('burak')
  return new Map([
    [idOf('selin'), { dealerId, dailyLimit: 1000 }],
    [other?._id ?? '', { dealerId }],
  ])
}
