/*
 * Connects the selling of coins to its routes, and seeds the sellers' posts and one PIN. Routes
 * about selling and PINs let in dealers and their sellers through `sellingFor`; those that manage
 * sellers ask `asDealer`, so only a dealer gets through. The work itself is done by the functions
 * called here.
 */
import { searchFor } from '../agencies/members'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { asDealer } from './dealers'
import { salesPage } from './ledger'
import { checkPin, makePin, pinStatus, setPin } from './pins'
import { sampleSellers } from './sampleDealers'
import { sellCoins } from './sellCoins'
import { appoint, changeLimit, dismiss, endPost, listSellers, sellerPanel, sellingFor } from './sellers'

/** How coins reach people: through a dealer, or those who sell for one. */
export const area: Area = (service) => {
  const { db, route, seed } = service
  seed('sellerPosts', sampleSellers)
  seed('pins', () => new Map([[idOf('selin'), makePin('482913')]]))

  // Called for its refusal only: whoever sells no coins may not search for buyers either.
  route('POST /coindealer/transfer/search-user', ({ user, body: { query } }) => {
    sellingFor(db, user)
    return searchFor(db, String(query ?? ''))
  })
  route('GET /coindealer/pin', ({ user }) => {
    sellingFor(db, user)
    return pinStatus(service, user._id)
  })
  route('PUT /coindealer/pin', ({ user, body }) => {
    sellingFor(db, user)
    setPin(service, user._id, body)
  })
  // The PIN is taken out of the body here and never reaches the sale.
  route('POST /coindealer/transfer', ({ user, body: { pin, ...sale } }) => {
    // Asked before the PIN, so those who may not sell hear that and not something about a PIN.
    // `sellCoins` asks again, as it needs the dealer and the post.
    sellingFor(db, user)
    checkPin(service, user._id, pin)
    sellCoins(service, user, sale)
  })

  route('GET /coindealer/sellers', ({ user }) => listSellers(service, asDealer(user)._id))
  route('POST /coindealer/sellers', ({ user, body }) => appoint(service, asDealer(user), body))
  // The dealer's own ID goes along, so the seller in the path must be one of theirs.
  route('PUT /coindealer/sellers/:id', ({ user, params: { id }, body: { dailyLimit } }) =>
    changeLimit(db, asDealer(user)._id, id, dailyLimit),
  )
  route('DELETE /coindealer/sellers/:id', ({ user, params: { id } }) => dismiss(service, asDealer(user), id))

  route('GET /coindealer/seller/me', ({ user }) => sellerPanel(service, user))
  // Also for sellers whose dealer has given up.
  route('DELETE /coindealer/seller/me', ({ user }) => endPost(service, user._id))
  route('GET /coindealer/seller/history', ({ user, params }) => {
    // The panel is dropped; the call is there to refuse dealers and those without a post.
    sellerPanel(service, user)
    return salesPage(db, ({ sellerId }) => sellerId === user._id, params)
  })
}
