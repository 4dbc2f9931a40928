/*
 * Fills the market with packages of up to twelve dealers and answers three routes: a list to
 * search and page through, the offers of one dealer, and a counter of clicks. A row keeps only the
 * dealer's id. The person is looked up anew for each answer, so a changed name or picture shows at
 * once. The clicks that the last route counts decide the order of the first when it sorts by
 * "popular".
 */
import type { SessionUser } from '@protocol/auth'
import type { Dealer, DealerPackage } from '@protocol/dealers'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { numberedPage } from '../users/pages'

declare module '../core/db' {
  interface Db {
    dealerPackages: (Omit<DealerPackage, 'dealer'> & { dealerId: string; clicks: number })[]
  }
}

const DEALERS = 12
/**
 * Equal to the number of names, so each dealer has exactly one package at a discount: for d = 1 it
 * is i = 4.
 */
const EACH = 5

const names = ['Starter', 'Weekend pack', 'Party pack', 'Big spender', 'Everything I have left from the summer sale']

/** Coins that people sell to each other. */
export const area: Area = ({ db, route, seed }) => {
  seed('dealerPackages', ({ people, crowd }) => {
    const dealers = [people.get(idOf('burak')), ...crowd.values()].slice(0, DEALERS)
    return dealers.flatMap((dealer, d) => {
      if (!dealer) return []
      dealer.businessRoles = ['coindealer']
      if (d === 3) dealer.profilePicture = undefined
      // For d = 1 and i = 2 this gives 10,000 × 9 × 2 = 180,000 coins for 1.1 × 9 × 2 = 19.80
      // dollars.
      return names.map((packageName, i) => ({
        _id: idOf(`package ${d} ${i}`),
        packageName,
        coins: 10_000 * (i + 1) ** 2 * (1 + (d % 3)),
        // Ten beans: what it costs elsewhere is easily reckoned.
        priceUSD: d === 0 && i === 0 ? 10 : Number((1.1 * (i + 1) ** 2 * (1 + (d % 3))).toFixed(2)),
        discountPercent: (d + i) % EACH === 0 ? 15 : 0,
        description: i % 2 ? 'Delivered within minutes, day and night.' : '',
        dealerId: dealer._id,
        // Everybody looks at this one.
        clicks: d === 0 && i === 0 ? 120 : 0,
      }))
    })
  })

  // Takes off the two fields that stay on the server. The dealer is undefined when the account is
  // gone.
  const offer = ({ dealerId, clicks: _, ...pack }: (typeof db.dealerPackages)[number]): DealerPackage => {
    const dealer = db.people.get(dealerId)
    return { ...pack, dealer: dealer && describe(dealer) }
  }

  route('GET /coindealer/market', ({ params }) => {
    // Both sides are lowered by Turkish rules, where "I" becomes "ı" and "İ" becomes "i". An empty
    // search matches every dealer with a username.
    const wanted = (params.search ?? '').trim().toLocaleLowerCase('tr')
    const found = db.dealerPackages.filter(({ dealerId }) =>
      db.people.get(dealerId)?.username?.toLocaleLowerCase('tr').includes(wanted),
    )
    // Sorting in place is harmless to the stored order, since the filter made a new array. Equal
    // counts keep their stored order.
    if (params.sort === 'popular') found.sort((one, other) => other.clicks - one.clicks)
    const { rows, pagination } = numberedPage(found, params)
    return { packages: rows.map(offer), pagination }
  })

  route('GET /coindealer/market/:dealerId', ({ params: { dealerId } }) => {
    const packages = db.dealerPackages.filter((pack) => pack.dealerId === dealerId)
    const dealer = db.people.get(dealerId)
    if (!dealer || packages.length === 0) return refuse('NOT_FOUND', 'This dealer sells nothing.', 404)
    return { dealer: describe(dealer), packages: packages.map(offer) }
  })

  route('POST /coindealer/market/packages/:id/click', ({ params: { id } }) => {
    const pack = db.dealerPackages.find(({ _id }) => _id === id)
    // An unknown id is passed over without an error.
    if (pack) pack.clicks++
  })
}

const describe = ({ _id, username, profilePicture, playerId }: SessionUser): Dealer => ({
  _id,
  username,
  profilePicture,
  coindealerInfo: {
    isVerified: Number(playerId) % 2 === 1,
    contactMethods: { whatsapp: '+905550000009', telegram: 'coins_example' },
  },
})
