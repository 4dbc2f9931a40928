/*
 * Fills a queue of pending transfers with samples and shows it to staff with the `canDeviceBan`
 * right. The route only reads, so the queue stays as it was seeded.
 */
import type { DealerHold } from '@protocol/staffQueues'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'

declare module '../core/db' {
  interface Db {
    heldTransfers: DealerHold[]
  }
}

/**
 * More than the 100 the route gives by default, so the list is cut while the count isn't.
 */
const SAMPLES = 120

/** Large transfers of coin dealers wait for the owner of the staff side. */
export const area: Area = ({ clock, db, route, seed }) => {
  seed('heldTransfers', () =>
    Array.from({ length: SAMPLES }, (_, i) => ({
      id: idOf(`transfer ${i}`),
      amount: 100 + i * 0.5,
      status: 'pending',
      user: { username: 'Selin' },
      dealer: { username: 'Burak', roles: ['coindealer'] },
      prior: { count: i, usd: i * 100 },
      createdAt: new Date(clock.now() - i * 600_000).toISOString(),
    })),
  )

  route('GET /admin/dealer-transfers/holds', ({ user, params }) => {
    if (!user.canDeviceBan) refuse('FORBIDDEN', 'Only the owner decides about transfers.', 403)
    const holds = db.heldTransfers
    // Without a usable `limit`, 100 holds come with a count of 120.
    return { holds: holds.slice(0, Number(params.limit) || 100), pending: { count: holds.length } }
  })
}
