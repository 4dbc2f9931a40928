/*
 * Keeps the packages that dealers offer on the market. Adding and editing both pass through
 * `fieldsIn`, which checks the input and works out the price, so a stored offer has whole coins
 * and a discount within bounds. Changing and removing look the package up among the dealer's own
 * first, which keeps dealers out of each other's offers.
 */
import { randomUUID } from 'node:crypto'
import type { DealerPackage, PackageFields } from '@protocol/dealer'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import { offerPrice } from '../wallet/coinPrices'
import { soldOf } from './sales'

/** A package of coins on the market. */
export type Offer = Omit<DealerPackage, 'dealer' | 'stats'> & {
  dealerId: string
  isActive: boolean
  views: number
  clicks: number
}

declare module '../core/db' {
  interface Db {
    dealerPackages: Offer[]
  }
}

const HIGHEST_DISCOUNT = 90

/** What is missing is empty. */
function fieldsIn(db: Db, given: PackageFields) {
  const packageName = String(given.packageName ?? '').trim()
  const { coins } = given
  const description = String(given.description ?? '').trim()
  const discountPercent = Number(given.discountPercent ?? 0)
  if (!packageName) refuse('VALIDATION_ERROR', 'A package needs a name.')
  // Coins sent as text, such as "500", are refused here, while the discount above is converted.
  if (!Number.isSafeInteger(coins) || coins <= 0) refuse('VALIDATION_ERROR', 'Coins are whole, and more than none.')
  // Written as a negation so that NaN, from a discount that isn't a number, is refused as well.
  if (!(discountPercent >= 0 && discountPercent <= HIGHEST_DISCOUNT)) {
    refuse('VALIDATION_ERROR', `Discounts go from 0 to ${HIGHEST_DISCOUNT} percent.`)
  }
  // The price is stored with the offer and worked out again when its fields are next edited.
  return { packageName, coins, discountPercent, description, priceUSD: offerPrice(db, coins, discountPercent) }
}

export function addOffer(db: Db, dealerId: string, given: PackageFields): void {
  const fields = fieldsIn(db, given)
  db.dealerPackages.push({
    _id: randomUUID(),
    dealerId,
    isActive: true,
    isFeatured: false,
    views: 0,
    clicks: 0,
    ...fields,
  })
}

/**
 * A new array of the stored offers themselves: changing one of them changes the database.
 */
export const offersOf = ({ dealerPackages }: Db, dealerId: string): Offer[] =>
  dealerPackages.filter((offer) => offer.dealerId === dealerId)

/**
 * Another dealer's package gives the same answer as one that doesn't exist.
 */
const ownOffer = (db: Db, dealerId: string, id: string): Offer =>
  offersOf(db, dealerId).find(({ _id }) => _id === id) ?? refuse('PACKAGE_NOT_FOUND', 'This package is gone.', 404)

export function changeOffer(db: Db, dealerId: string, id: string, given: PackageFields | { isFeatured: true }): void {
  const offer = ownOffer(db, dealerId, id)
  // `fieldsIn` refuses before anything is assigned, so bad input leaves the offer whole. Featuring
  // one package takes the mark from the dealer's others, so at most one has it.
  if ('packageName' in given) Object.assign(offer, fieldsIn(db, given))
  else if (given.isFeatured) for (const each of offersOf(db, dealerId)) each.isFeatured = each === offer
}

export function removeOffer(db: Db, dealerId: string, id: string): void {
  // `ownOffer` refuses an unknown id, so `indexOf` can't give -1 here, which would remove the last
  // package of the list.
  db.dealerPackages.splice(db.dealerPackages.indexOf(ownOffer(db, dealerId, id)), 1)
}

/** As its dealer sees it. */
export const ownRecord = (db: Db, { clicks, dealerId: _, views, ...offer }: Offer): DealerPackage => ({
  ...offer,
  stats: { views, clicks, ...soldOf(db, offer._id) },
})
