/*
 * Keeps who sells coins for which dealer, and under what daily limit. A post counts only while its
 * holder also has the seller role, so nearly all reads go through `postOf`, and appointing or
 * ending changes post and role together. `sellingFor` is the common gate: it answers whose coins a
 * user may sell, or refuses. What sellers have sold is not stored here but summed from the sales
 * each time.
 */
import type { SessionUser } from '@protocol/auth'
import type { DealerSeller, SellerPanel } from '@protocol/dealer'
import { personOf } from '../agencies/members'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { findByNumber } from '../people/findExactly'
import { isDealer, setRole } from '../people/roles'
import { soldBy } from './sales'

/** Somebody who sells the coins of a dealer. */
type Post = { dealerId: string; dailyLimit?: number }

declare module '../core/db' {
  interface Db {
    /** By seller. Read with `postOf`: the role may be gone. */
    sellerPosts: Map<string, Post>
  }
}

/**
 * Checked only when somebody is appointed. Posts whose role is gone take up no place.
 */
const MOST_SELLERS = 3

const postOf = ({ people, sellerPosts }: Db, userId: string): Post | undefined =>
  people.get(userId)?.businessRoles?.includes('coindealer_seller') ? sellerPosts.get(userId) : undefined

/** Whose coins somebody sells: their own, or those of the dealer who appointed them. */
export function sellingFor(db: Db, user: SessionUser): { dealer: SessionUser; post?: Post } {
  // Dealers come first and get no post; callers tell the two apart by that, and skip the seller's
  // limit for a dealer.
  if (isDealer(user)) return { dealer: user }
  const post = postOf(db, user._id) ?? refuse('NOT_SELLER', 'You do not sell coins for anybody.', 403)
  // The post outlives the dealer's role, so that role is asked for again on each call.
  const dealer = db.people.get(post.dealerId)
  return isDealer(dealer) ? { dealer, post } : refuse('NOT_COINDEALER', 'Your dealer no longer sells coins.', 403)
}

/**
 * Goes through all posts, since the map is kept by seller and not by dealer.
 */
const sellersOf = (db: Db, dealerId: string): string[] =>
  [...db.sellerPosts.keys()].filter((id) => postOf(db, id)?.dealerId === dealerId)

/** Who sells for a dealer by themselves. */
export function simulatedSeller(db: Db, dealerId: string): SessionUser | undefined {
  // Only sellers from the crowd qualify; with none of them the result is undefined.
  return db.crowd.get(sellersOf(db, dealerId).find((id) => db.crowd.has(id)) ?? '')
}

/** As pages of dealers show people. */
export function withAvatar(db: Db, userId: string) {
  const { profilePicture: avatar, ...person } = personOf(db, userId)
  return { ...person, avatar }
}

export function listSellers(service: Service, dealerId: string): { sellers: DealerSeller[]; max: number } {
  const { db } = service
  const sellers = sellersOf(db, dealerId).map((id) => {
    const { today, total } = soldBy(service, id)
    return { user: withAvatar(db, id), dailyLimit: postOf(db, id)?.dailyLimit, todaySold: today, totalSold: total }
  })
  return { sellers, max: MOST_SELLERS }
}

/**
 * Nothing given means no limit, not a limit of none. "500" becomes 500, while 0, -1, 1.5 and
 * "many" are refused.
 */
function limitIn(given: unknown): number | undefined {
  if (given === undefined || given === null) return undefined
  const limit = Number(given)
  return Number.isSafeInteger(limit) && limit > 0
    ? limit
    : refuse('INVALID_LIMIT', 'A daily limit is a whole number above 0.')
}

type Wish = { playerId: string; dailyLimit?: number }

/**
 * All checks come before the first change, so a refusal leaves neither a post without its role nor
 * a role without its post.
 */
export function appoint(service: Service, dealer: SessionUser, { playerId, dailyLimit }: Wish): void {
  const { db } = service
  const found = findByNumber(db, String(playerId)) ?? refuse('USER_NOT_FOUND', 'Nobody has this ID.', 404)
  if (found === dealer) refuse('SELF_SELLER', 'You cannot add yourself.')
  if (isDealer(found)) refuse('TARGET_IS_DEALER', 'A coin dealer cannot be a seller.')
  // A post left over from a lost role reads as undefined here, so that person can be appointed
  // again and the old post is overwritten.
  const current = postOf(db, found._id)
  if (current?.dealerId === dealer._id) refuse('ALREADY_YOURS', 'They sell for you already.', 409)
  if (current) refuse('ALREADY_SELLER', 'They sell for another dealer.', 409)
  if (sellersOf(db, dealer._id).length >= MOST_SELLERS) refuse('SELLER_LIMIT', `${MOST_SELLERS} sellers are the most.`)
  // The limit is checked while the post is being built, before anything is stored.
  const post = { dealerId: dealer._id, dailyLimit: limitIn(dailyLimit) }
  db.sellerPosts.set(found._id, post)
  setRole(db, found._id, 'coindealer_seller', true)
  const i18nParams = { dealer: dealer.username ?? '' }
  notify(service, found._id, { type: 'role_change_approved', i18nKey: 'coinSellerAdded', i18nParams })
}

/**
 * Somebody else's seller gets the same answer as an unknown ID, so a dealer learns nothing about
 * the sellers of others.
 */
function ownSeller(db: Db, dealerId: string, sellerId: string): Post {
  const post = postOf(db, sellerId)
  return post?.dealerId === dealerId ? post : refuse('USER_NOT_FOUND', 'They do not sell for you.', 404)
}

/**
 * Writes into the stored post itself, so the next sale is held to the new limit. Leaving the limit
 * out takes it away.
 */
export function changeLimit(db: Db, dealerId: string, sellerId: string, dailyLimit: unknown): void {
  ownSeller(db, dealerId, sellerId).dailyLimit = limitIn(dailyLimit)
}

/**
 * Ownership is checked first, because `endPost` ends any post it is given.
 */
export function dismiss(service: Service, dealer: SessionUser, sellerId: string): void {
  ownSeller(service.db, dealer._id, sellerId)
  endPost(service, sellerId)
  const i18nParams = { dealer: dealer.username ?? '' }
  notify(service, sellerId, { type: 'role_change_rejected', i18nKey: 'coinSellerRemoved', i18nParams })
}

export function endPost({ db, push }: Service, sellerId: string): void {
  // Has to be read before the post is deleted, as only the post leads to the dealer. It goes past
  // `postOf` so that a post without its role can be ended too.
  const dealer = db.people.get(db.sellerPosts.get(sellerId)?.dealerId ?? '')
  db.sellerPosts.delete(sellerId)
  setRole(db, sellerId, 'coindealer_seller', false)
  // Their page still lists the seller.
  if (dealer) push.toUser(dealer._id, 'wallet_updated', dealer.wallets ?? {})
}

export function sellerPanel(service: Service, user: SessionUser): SellerPanel {
  const { db } = service
  const { dealer, post } = sellingFor(db, user)
  // A dealer passes `sellingFor` without a post and is turned away here: this panel is for
  // appointed sellers.
  if (!post) return refuse('NOT_SELLER', 'You sell your own coins.', 403)
  // Counted by seller alone, whichever dealer the coins came from.
  const { today, total, count } = soldBy(service, user._id)
  return {
    dealer: withAvatar(db, dealer._id),
    dealerCoins: dealer.wallets?.yuvoCoins ?? 0,
    ...{ myTodaySold: today, myDailyLimit: post.dailyLimit, totalSold: total, totalCount: count },
  }
}
