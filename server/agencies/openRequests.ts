/*
 * Decides from the present state of transfers and contracts, not from the notification alone,
 * whether its question is still open.
 */
import type { AppNotification } from '@protocol/notifications'
import type { Db } from '../core/db'
import { agencyOf } from '../people/agencies'
import { waitsFor } from './transfers'

/** Whether somebody still waits for the answer to what is asked there. */
export function isOpenRequest(db: Db, { data }: AppNotification): boolean {
  if (!data || data.informational || data.answer) return false
  // Without a transferId this looks up 'undefined', finds nothing, and the contract is checked
  // instead.
  const transfer = db.agencyTransfers.get(String(data.transferId))
  if (transfer) return waitsFor(db, transfer, 'pending_owner') || waitsFor(db, transfer, 'pending_new_agency')
  const broadcasterId = String(data.broadcasterId)
  // False too once the broadcaster is in no agency.
  return data.contractChange === true && Boolean(agencyOf(db, broadcasterId)?.broadcasters.get(broadcasterId)?.change)
}
