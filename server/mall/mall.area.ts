/*
 * Seeds the shop and people's things, and answers the routes for looking, buying, sending and
 * wearing. A purchase finds the item, checks what is held already, takes the coins with pay and
 * then hands the thing over with grant. What people have lives in db, and the service's clock
 * decides whether it is over.
 */
import type { SessionUser } from '@protocol/auth'
import type { StoreItem } from '@protocol/mall'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { personCalled } from '../people/personCalled'
import { move } from '../wallet/move'
import { grant, watchEnd } from './grant'
import { holds, owned, ownershipOf } from './holdings'
import { tellOfPresent } from './presents'
import { sampleInventory } from './sampleInventory'
import { sampleItems, sampleQuotas } from './sampleItems'
import { wear } from './wear'

/** The shop, and what people have from it. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('storeItems', sampleItems)
  seed('inventory', (known) => sampleInventory(known, clock.now()))
  seed('ended', () => new Map())
  seed('quotas', sampleQuotas)
  // Once all areas have begun.
  clock.at(clock.now(), () => {
    // Seeded copies did not come through grant, so nothing watches their end yet. What comes with
    // a VIP level has no storeItem and is left out.
    for (const [userId, copies] of db.inventory) {
      for (const copy of copies) if (copy.storeItem) watchEnd(service, userId, copy)
    }
  })

  const itemCalled = (id: string) =>
    db.storeItems.find(({ _id }) => _id === id) ?? refuse('ITEM_NOT_FOUND', 'The shop no longer has this.', 404)

  const pay = (user: SessionUser, { coinPrice = 0, isFree, name }: StoreItem) =>
    move(service, user._id, { coins: isFree ? 0 : -coinPrice }, { type: 'store_purchase', notes: name })

  route('GET /mall/store', ({ user, params: { type } }) => ({
    items: db.storeItems
      .filter((item) => item.type === type)
      .map((item) => ({ ...item, ownership: ownershipOf(db, user._id, item) })),
  }))

  route('GET /mall/inventory', ({ user, params: { itemType } }) => ({
    items: owned(db, user._id).filter(({ type }) => type === itemType),
  }))

  route('POST /mall/store/buy', ({ user, body }) => {
    const item = itemCalled(body.storeItemId)
    // Packs can be bought again, since grant raises their quota and adds no copy.
    if (holds(db, user._id, item, clock.now())) refuse('ITEM_ALREADY_OWNED', 'You have this already.', 409)
    // Paid before anything is given, so a refused payment leaves nothing to take back.
    const paid = pay(user, item)
    // The quota is the new number for packs and undefined for other things.
    return { ...paid, quota: grant(service, user._id, item, item.validityDays) }
  })

  route('POST /mall/store/send', ({ user, body }) => {
    const item = itemCalled(body.storeItemId)
    const friend = personCalled(db, body.recipientId)
    // Paid things may go to a friend who has them: grant adds another copy, and ownershipOf counts
    // the one that ends last.
    if (item.isFree && holds(db, friend._id, item, clock.now())) {
      refuse('ITEM_ALREADY_OWNED', `${friend.username} has this already.`, 409)
    }
    const paid = pay(user, item)
    grant(service, friend._id, item, item.validityDays)
    tellOfPresent(service, user, friend, { ...item, days: item.validityDays })
    return paid
  })

  route('POST /mall/inventory/equip', ({ user, body }) => {
    const copy = owned(db, user._id).find(({ _id, type }) => _id === body.inventoryItemId && type === body.itemType)
    wear(service, user._id, body.itemType, copy ?? refuse('ITEM_NOT_FOUND', 'You no longer have this.', 404))
  })
  // Without a copy, wear takes off what is worn of that type.
  route('POST /mall/inventory/unequip', ({ user, body }) => wear(service, user._id, body.itemType))
}
