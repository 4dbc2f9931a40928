/*
 * Serves the dealer's own side: the panel, listing and contacts, packages, and the histories of
 * sales and incoming transfers. At the start it seeds the dealers, their offers and their past,
 * then the live records from that past. Requests pass through asDealer before anything is read or
 * changed, and the dealer's id comes from the signed-in user, never from the request.
 */
import type { SessionUser } from '@protocol/auth'
import type { DealerDashboard } from '@protocol/dealer'
import type { Area, Service } from '../core/service'
import { walletOf } from '../wallet/diamondWorth'
import { asDealer, detailsOf, setContacts } from './dealers'
import { arrivalRecord, arrivalsOf, arrivalsPage, salesPage } from './ledger'
import { addOffer, changeOffer, offersOf, ownRecord, removeOffer } from './offers'
import { restockRecord, restockSums, restocksOf } from './restocks'
import { soldFor } from './sales'
import { sampleDealers, sampleOffers } from './sampleDealers'
import { sampleDealerPast } from './samplePast'

/** So many of the latest stand on the panel. */
const LATEST = 5

/**
 * Gathers the panel in one answer: sums over the dealer's records, and the first five of two
 * lists, which must therefore come newest first.
 */
function dashboardOf(service: Service, dealer: SessionUser): DealerDashboard {
  const { db } = service
  const { _id } = dealer
  const { total, count } = soldFor(service, _id)
  const { contacts, isListed } = detailsOf(db, _id)
  return {
    wallet: walletOf(service, dealer),
    salesStats: { totalCoinsSold: total, totalTransactions: count },
    topupStats: restockSums(db, _id),
    recentTopups: restocksOf(db, _id)
      .slice(0, LATEST)
      .map((restock) => restockRecord(db, restock)),
    recentIncomingTransfers: arrivalsOf(db, _id)
      .slice(0, LATEST)
      .map((arrival) => arrivalRecord(db, arrival)),
    isPubliclyListed: isListed,
    contactInfo: contacts,
  }
}

/** What a coin dealer sees, and offers. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('dealers', sampleDealers)
  seed('dealerPackages', sampleOffers)
  seed('dealerPast', (known) => sampleDealerPast(known, clock.now()))
  // Copies: what happens to them from now on isn't past.
  seed('coinSales', ({ dealerPast }) => structuredClone(dealerPast.sales))
  // Needs dealerPast to be seeded before it, like the sales above and the arrivals below.
  seed('restocks', ({ dealerPast }) => structuredClone(dealerPast.restocks))
  seed('beanArrivals', ({ dealerPast }) => structuredClone(dealerPast.arrivals))

  const own = (user: SessionUser): string => asDealer(user)._id

  route('GET /economy/coindealer/dashboard', ({ user }) => dashboardOf(service, asDealer(user)))
  route('PUT /coindealer/visibility', ({ user, body }) => {
    // Only a real true lists the dealer. False, a string such as "true" or nothing at all takes
    // them off the list.
    detailsOf(db, own(user)).isListed = body.isPubliclyListed === true
  })
  route('PUT /coindealer/contact', ({ user, body }) => ({ contactMethods: setContacts(db, own(user), body) }))

  route('GET /coindealer/packages/mine', ({ user }) => ({
    packages: offersOf(db, own(user)).map((offer) => ownRecord(db, offer)),
  }))
  route('POST /coindealer/packages', ({ user, body }) => addOffer(db, own(user), body))
  route('PUT /coindealer/packages/:id', ({ user, params: { id }, body }) => changeOffer(db, own(user), id, body))
  route('DELETE /coindealer/packages/:id', ({ user, params: { id } }) => removeOffer(db, own(user), id))

  route('GET /coindealer/transfer/history', ({ user, params }) => {
    // Asked once and before the filter, so the check on the dealer happens even when there are no
    // sales to look at.
    const dealerId = own(user)
    return salesPage(db, (sale) => sale.dealerId === dealerId, params)
  })
  route('GET /economy/coindealer/incoming-transfers', ({ user, params }) => arrivalsPage(db, own(user), params))
}
