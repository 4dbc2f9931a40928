import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { MallItemType, RewardStock, StoreItem } from '@protocol/mall'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { move } from '../wallet/move'
import { changeQuota, holds, owned, ownershipOf, type Pack, quotaOf } from './holdings'
import { sampleInventory, sampleItems, sampleQuotas, sampleRewards } from './sampleItems'

declare module '../core/db' {
  interface Db {
    rewards: Map<string, RewardStock[]>
  }
}

const DAY_MS = 86_400_000

/** What a worn thing changes on its owner. */
const worn: Partial<Record<MallItemType, (item: StoreItem | undefined) => Partial<SessionUser>>> = {
  frame: (item) => ({ equippedFrameUrl: item?.imageUrl ?? null }),
  car: (item) => ({ equippedCarUrl: item?.imageUrl ?? null, equippedCarAnimationUrl: item?.animationUrl ?? null }),
  micwave: (item) => ({ equippedMicWaveUrl: item?.animationUrl ?? item?.imageUrl ?? null }),
  nickname: (item) => ({ equippedNickEffect: item?.nickEffect }),
}

/** Of a pack. */
const countIn = ({ imageCount, messageCount }: StoreItem) => imageCount ?? messageCount

/** The shop, what people have from it, and what they were given. */
export const area: Area = (service) => {
  const { clock, control, db, route, seed } = service
  seed('storeItems', sampleItems)
  seed('inventory', sampleInventory)
  seed('quotas', sampleQuotas)
  seed('rewards', () => new Map())

  const rewardsOf = (userId: string) => {
    const rewards = db.rewards.get(userId) ?? sampleRewards()
    db.rewards.set(userId, rewards)
    return rewards
  }
  const itemCalled = (id: string) =>
    db.storeItems.find(({ _id }) => _id === id) ?? refuse('ITEM_NOT_FOUND', 'The shop no longer has this.', 404)
  const personCalled = (id: string) =>
    db.people.get(id) ?? refuse('USER_NOT_FOUND', 'There is nobody with this id.', 404)

  /** Gives the quota of a pack. */
  function hand(userId: string, item: StoreItem): number | undefined {
    const count = countIn(item)
    if (count) return changeQuota(db, userId, item.type as Pack, count)
    const expiresAt = item.validityDays ? new Date(clock.now() + item.validityDays * DAY_MS).toISOString() : null
    db.inventory.set(userId, [
      ...owned(db, userId),
      { _id: randomUUID(), storeItem: item, isEquipped: false, expiresAt },
    ])
  }
  const pay = (user: SessionUser, { coinPrice = 0, isFree, name }: StoreItem) =>
    move(service, user._id, { coins: isFree ? 0 : -coinPrice }, { type: 'store_purchase', notes: name })

  route('GET /mall/store', ({ user, params: { type } }) => ({
    items: db.storeItems
      .filter((item) => item.type === type)
      .map((item) => ({ ...item, ownership: ownershipOf(db, user._id, item) })),
  }))

  route('GET /mall/inventory', ({ user, params: { itemType } }) => ({
    items: owned(db, user._id).filter(({ storeItem }) => storeItem.type === itemType),
  }))

  route('POST /mall/store/buy', ({ user, body }) => {
    const item = itemCalled(body.storeItemId)
    if (holds(db, user._id, item, clock.now())) refuse('ITEM_ALREADY_OWNED', 'You have this already.', 409)
    const paid = pay(user, item)
    return { ...paid, quota: hand(user._id, item) }
  })

  route('POST /mall/store/send', ({ user, body }) => {
    const item = itemCalled(body.storeItemId)
    const { _id } = personCalled(body.recipientId)
    const paid = pay(user, item)
    hand(_id, item)
    return paid
  })

  function wear(user: SessionUser, type: MallItemType, id?: string) {
    const items = owned(db, user._id)
    const chosen = items.find((item) => item._id === id && item.storeItem.type === type)
    if (id && !chosen) refuse('ITEM_NOT_FOUND', 'You no longer have this.', 404)
    for (const item of items) if (item.storeItem.type === type) item.isEquipped = item === chosen
    Object.assign(user, worn[type]?.(chosen?.storeItem))
  }
  route('POST /mall/inventory/equip', ({ user, body }) => wear(user, body.itemType, body.inventoryItemId))
  route('POST /mall/inventory/unequip', ({ user, body }) => wear(user, body.itemType))

  route('GET /rewards/stock', ({ user }) => ({ stock: rewardsOf(user._id).filter(({ quantity }) => quantity > 0) }))

  route('POST /rewards/send', ({ user, body }) => {
    const { _id } = body.recipientId ? personCalled(body.recipientId) : user
    const reward = rewardsOf(user._id).find((other) => other._id === body.stockId && other.quantity > 0)
    if (!reward) return refuse('ITEM_NOT_FOUND', 'This reward has been used.', 404)
    reward.quantity--
    if (reward.kind === 'vip') return
    const { kind: type, label: name, durationDays: validityDays, ...look } = reward
    hand(_id, { ...look, type, name, validityDays })
  })

  control.add({
    area: 'Shop',
    label: 'Let something run out',
    fields: () => ({ item: [...new Set(db.storeItems.filter((item) => !countIn(item)).map(({ name = '' }) => name))] }),
    runFor({ _id }, { item }) {
      const expiresAt = new Date(clock.now() - 1).toISOString()
      for (const own of owned(db, _id)) if (own.storeItem.name === item) own.expiresAt = expiresAt
    },
  })
  control.add({
    area: 'Shop',
    label: 'Fill the shop with free themes',
    // Every third is a film.
    fields: () => ({ count: 60 }),
    run({ count }) {
      const films = db.storeItems.filter(({ type, imageUrl }) => type === 'theme' && imageUrl?.endsWith('.mp4'))
      const stills = db.storeItems.filter(({ type, imageUrl }) => type === 'theme' && imageUrl?.endsWith('.webp'))
      for (let i = 0; i < count; i++) {
        const looks = i % 3 ? stills : films
        const theme = looks[i % looks.length]
        if (theme) db.storeItems.push({ ...theme, _id: randomUUID(), name: `Theme ${i + 1}`, isFree: true })
      }
    },
  })
  control.add({
    area: 'Shop',
    label: 'Set what is left of packs',
    fields: () => ({ flying: 5, pictures: 5 }),
    runFor({ _id }, { flying, pictures }) {
      changeQuota(db, _id, 'flying_msg', flying - quotaOf(db, _id, 'flying_msg'))
      changeQuota(db, _id, 'room_image', pictures - quotaOf(db, _id, 'room_image'))
    },
  })
}
