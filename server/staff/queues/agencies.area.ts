/*
 * Registers the staff routes for agencies: a searchable list, a single record, and the invitations
 * and transfers that wait for a decision. They share one gate, made when the area is set up. The
 * two queues are built again from the database on each request, so a decision looks for its entry
 * among what waits at that moment.
 */
import { pageOf } from '../../core/pages'
import type { Area } from '../../core/service'
import { findAgency } from '../../people/agencies'
import { gate, worksIn } from '../gate'
import { agencyRecord, agencyRow, findAgencies, waitingInvitations, waitingTransfers } from './agencies'
import { decideOn, rowsOf } from './waiting'

/** All agencies, and what they can't do without the staff. */
export const area: Area = (service) => {
  const { db } = service
  const onAgencies = gate(service, worksIn('agencies'))

  // The page is cut before agencyRow runs, so owners are looked up just for the agencies on that
  // page.
  onAgencies('GET /admin/agencies', ({ params }) => ({
    agencies: pageOf(findAgencies(db, params.search ?? ''), params).rows.map((agency) => agencyRow(service, agency)),
  }))
  onAgencies('GET /admin/agencies/:id', ({ params }) => ({
    agency: agencyRecord(service, findAgency(db, params.id)),
  }))

  onAgencies('GET /admin/agency/invitations/pending', () => ({ invitations: rowsOf(waitingInvitations(service)) }))
  onAgencies('PUT /admin/agency/invitation/:id/:action', ({ params, body }) =>
    decideOn(waitingInvitations(service), params.id, params.action, body.reason),
  )
  onAgencies('GET /admin/agency/transfers', () => ({ transfers: rowsOf(waitingTransfers(service)) }))
  onAgencies('POST /admin/agency/transfers/:id/:action', ({ params, body }) =>
    decideOn(waitingTransfers(service), params.id, params.action, body.reason),
  )
}
