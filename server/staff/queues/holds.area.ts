/*
 * Registers the routes on which owners list held dealer transfers, approve them or reject them.
 * The queue is built again for each request, and both decisions find their entry in it by the
 * payout's id.
 */
import type { Area } from '../../core/service'
import { gate } from '../gate'
import { heldTotal, waitingHolds } from './holds'
import { decideOn, findWaiting, rowsOf } from './waiting'

/** Large sums on their way to coin dealers. Only owners decide on them. */
export const area: Area = (service) => {
  const { db } = service
  const onHolds = gate(service, ({ isOwner }) => isOwner)
  const holds = () => waitingHolds(service)

  // A limit that is missing, zero or not a number becomes 100. It cuts the list alone; pending is
  // the total over everything held.
  onHolds('GET /admin/dealer-transfers/holds', ({ params }) => ({
    holds: rowsOf(holds()).slice(0, Number(params.limit) || 100),
    pending: heldTotal(service),
  }))
  onHolds(
    'POST /admin/dealer-transfers/holds/:id/approve',
    async ({ params: { id }, body }) => {
      // The entry is fetched before the decision, because the message still needs its row
      // afterwards.
      const { decide, row } = findWaiting(holds(), id)
      await decide(true, '')
      // Runs after decide has gone through, so a failed approval trusts nobody. Only a real true
      // counts, not the text "true".
      if (body.trust === true) db.trustedSenders.add(db.payouts.get(id)?.userId ?? '')
      return { message: `Onaylandı. Fasulyeler artık ${row.dealer?.username} hesabında.` }
    },
    { place: '' },
  )
  onHolds(
    'POST /admin/dealer-transfers/holds/:id/reject',
    async ({ params: { id }, body }) => {
      await decideOn(holds(), id, 'reject', body.reason)
      return { message: 'Reddedildi, tutar iade edildi.' }
    },
    { place: '' },
  )
}
