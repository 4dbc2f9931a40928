/*
 * Serves the market: a searchable list of packages, the page of one dealer, and a counter of
 * clicks. Both reading routes let a dealer through `listed` first, show active offers alone, and
 * cut each offer down to its public fields. Views and clicks are counted on the stored offers, and
 * the clicks feed the popular order.
 */
import type { SessionUser } from '@protocol/auth'
import type { Dealer, DealerPackage } from '@protocol/dealer'
import type { Db } from '../core/db'
import { numberedPage } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { isDealer } from '../people/roles'
import { detailsOf } from './dealers'
import { type Offer, offersOf } from './offers'

/** Whom everybody may find. */
function listed(db: Db, dealerId: string): SessionUser | undefined {
  const dealer = db.people.get(dealerId)
  // Asked anew at each request, so somebody who is no longer a dealer disappears even while still
  // marked as listed. New dealers start unlisted.
  return isDealer(dealer) && detailsOf(db, dealerId).isListed ? dealer : undefined
}

function describe(db: Db, { _id, profilePicture, username }: SessionUser): Dealer {
  const { contacts, isVerified } = detailsOf(db, _id)
  return { _id, username, profilePicture, coindealerInfo: { isVerified, contactMethods: contacts } }
}

/**
 * Names each field to be shown, so the counters, `dealerId` and `isActive` stay inside.
 */
const publicRecord = ({ _id, coins, description, discountPercent, packageName, priceUSD }: Offer): DealerPackage => ({
  ...{ _id, packageName, coins, priceUSD, discountPercent, description },
})

/** Where people find somebody to buy coins from. */
export const area: Area = ({ db, route }) => {
  route('GET /coindealer/market', ({ params }) => {
    const wanted = (params.search ?? '').trim().toLocaleLowerCase('tr')
    const found = db.dealerPackages.flatMap((offer) => {
      const dealer = offer.isActive ? listed(db, offer.dealerId) : undefined
      // An empty search is part of every name and keeps all offers, but a dealer without a
      // username is left out even then.
      return dealer?.username?.toLocaleLowerCase('tr').includes(wanted) ? [{ offer, dealer }] : []
    })
    // `flatMap` has made a new array, so sorting leaves the stored order of packages alone.
    if (params.sort === 'popular') found.sort((one, other) => other.offer.clicks - one.offer.clicks)
    const { rows, pagination } = numberedPage(found, params)
    const packages = rows.map(({ offer, dealer }) => ({ ...publicRecord(offer), dealer: describe(db, dealer) }))
    return { packages, pagination }
  })

  route('GET /coindealer/market/:dealerId', ({ user, params: { dealerId } }) => {
    const dealer = listed(db, dealerId) ?? refuse('NOT_FOUND', 'This dealer sells nothing at the moment.', 404)
    const offers = offersOf(db, dealerId).filter(({ isActive }) => isActive)
    // Dealers who look at their own page add no views. The comparison is by object, so `user` has
    // to be the very one held in `db.people`.
    if (dealer !== user) for (const offer of offers) offer.views++
    return { dealer: describe(db, dealer), packages: offers.map(publicRecord) }
  })

  route('POST /coindealer/market/packages/:id/click', ({ params: { id } }) => {
    // An unknown id counts nothing and is no error, as when a package was removed while somebody
    // still had it on screen.
    const offer = db.dealerPackages.find(({ _id }) => _id === id)
    if (offer) offer.clicks++
  })
}
