/*
 * Serves the routes of an agency's assistants: dashboard, broadcasters, commissions, user search
 * and inviting. Every route passes through agencyFor, which finds the agency by the user of the
 * request and refuses with 403 when there is none, so a client never names an agency itself. The
 * results are built by the modules for members, reports and invitations.
 */
import type { SessionUser } from '@protocol/auth'
import { numberedPage } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { type Agency, agencyAssistedBy } from '../people/agencies'
import { inviteBroadcaster } from './invite'
import { broadcastersFor, searchFor } from './members'
import { assistantDashboard, commissionsOf } from './reports'

/** What somebody sees and does who recruits broadcasters for an agency. */
export const area: Area = (service) => {
  const { db, route } = service
  const agencyFor = ({ _id }: SessionUser): Agency =>
    agencyAssistedBy(db, _id) ?? refuse('NOT_AGENCY_ASSISTANT', 'This is for assistants of an agency.', 403)

  route('GET /agency-assistant/dashboard', ({ user }) => assistantDashboard(service, user, agencyFor(user)))
  route('GET /agency-assistant/my-broadcasters', ({ user }) => ({
    broadcasters: broadcastersFor(service, user, agencyFor(user)).filter(({ isMyRecruit }) => isMyRecruit),
  }))
  route('GET /agency-assistant/agency-broadcasters', ({ user }) => ({
    broadcasters: broadcastersFor(service, user, agencyFor(user)),
  }))
  route('GET /agency-assistant/commissions', ({ user, params }) => {
    // Called for its refusal alone, as the list goes by the user's id and not by the agency.
    agencyFor(user)
    const { rows: transactions, pagination } = numberedPage(commissionsOf(db, user._id), params)
    return { transactions, pagination }
  })

  route('GET /agency-assistant/search-user', ({ user, params: { q = '' } }) => {
    // Again only the refusal matters; without it people who assist no agency could search here.
    agencyFor(user)
    return searchFor(db, q)
  })
  route('POST /agency-assistant/invite-broadcaster', ({ user, body }) =>
    inviteBroadcaster(service, agencyFor(user), user, body.userId),
  )
}
