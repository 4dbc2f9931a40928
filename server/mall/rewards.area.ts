/*
 * Shows people the rewards they still hold and spends one, on the owner or on somebody else. The
 * row is looked up among the sender's own rewards, and takeEffect does the counting and the
 * granting.
 */
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { personCalled } from '../people/personCalled'
import { rewardsOf, sampleRewards, takeEffect } from './rewards'

/** What people were given to use when they like, or to give away. */
export const area: Area = (service) => {
  const { db, route, seed } = service
  seed('rewards', sampleRewards)

  route('GET /rewards/stock', ({ user }) => ({
    stock: rewardsOf(db, user._id).flatMap(({ storeItem: _, idPattern: __, ...reward }) =>
      reward.quantity > 0 ? reward : [],
    ),
  }))

  route('POST /rewards/send', ({ user, body }) => {
    const to = body.recipientId ? personCalled(db, body.recipientId) : user
    // A row that is used up stays in the list with quantity 0, so the id alone is not enough.
    const reward = rewardsOf(db, user._id).find(({ _id, quantity }) => _id === body.stockId && quantity > 0)
    if (!reward) return refuse('ITEM_NOT_FOUND', 'This reward has been used.', 404)
    takeEffect(service, reward, user, to)
  })
}
