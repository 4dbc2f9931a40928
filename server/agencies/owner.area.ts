/*
 * Registers the routes under /agency-owner and ties each to the function that does the work. Most
 * handlers first resolve the signed-in user to the agency they run through ownOf, which refuses
 * with 403, and pass that agency on, so an owner never names their agency in a request. Defaults
 * for missing query parameters are set here too.
 */
import type { SessionUser } from '@protocol/auth'
import { numberedPage } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { type Agency, agencyRunBy } from '../people/agencies'
import { personCalled } from '../people/personCalled'
import { answerContract, askForContract } from './contracts'
import { sentBy } from './invitations'
import { invite, inviteBroadcaster } from './invite'
import { incomingTo, membersOf, searchFor } from './members'
import { commissionsOf, incomeByBroadcaster, ownerDashboard, reportOn } from './reports'
import { answerJoining, answerLeaving } from './transfers'

/**
 * Compared strictly, so the number 50 passes and the string '50' doesn't.
 */
const SHARES = [25, 50, 75]

/** What the owner of an agency sees and does. */
export const area: Area = (service) => {
  const { db, route } = service
  // Looked up anew for each request and not kept, so a change of owner counts from the next call
  // on.
  const ownOf = ({ _id }: SessionUser): Agency =>
    agencyRunBy(db, _id) ?? refuse('NOT_AGENCY_OWNER', 'This is for owners of an agency.', 403)

  route('GET /agency-owner/dashboard', ({ user }) => ownerDashboard(service, user, ownOf(user)))
  // Any type but 'assistant', a missing one included, lists the broadcasters.
  route('GET /agency-owner/members', ({ user, params: { type } }) => ({
    members: membersOf(service, user, ownOf(user), type === 'assistant' ? 'assistant' : 'broadcaster'),
  }))

  // The whole list is built first and then cut to the page; of the page only its rows are sent.
  route('GET /agency-owner/commissions', ({ user, params }) => ({
    transactions: numberedPage(commissionsOf(db, ownOf(user)._id), params).rows,
  }))
  route('GET /agency-owner/commissions/by-broadcaster', ({ user, params: { range = '7d' } }) =>
    incomeByBroadcaster(service, ownOf(user), range),
  )
  route('GET /agency-owner/broadcasters/:id/report', ({ user, params: { id, range = '30d' } }) =>
    reportOn(service, user, ownOf(user), id, range),
  )

  route('GET /agency-owner/search-user', ({ user, params: { q = '' } }) => {
    // Called for its refusal alone: the search isn't tied to an agency, but only owners may use
    // it.
    ownOf(user)
    return searchFor(db, q)
  })
  // A missing or empty status lets all invitations through.
  route('GET /agency-owner/invitations', ({ user, params: { status } }) => ({
    invitations: sentBy(db, ownOf(user)).filter(({ finalStatus }) => !status || finalStatus === status),
  }))
  route('POST /agency-owner/invite-broadcaster', ({ user, body }) =>
    inviteBroadcaster(service, ownOf(user), user, body.userId),
  )
  route('POST /agency-owner/invite-assistant', ({ user, body: { commissionShare, userId } }) => {
    // Checked before ownOf and personCalled run, so a wrong share is what gets reported even if
    // the person can't be found either.
    if (!SHARES.includes(commissionShare)) refuse('VALIDATION_ERROR', 'Assistants get 25, 50 or 75 percent.')
    invite(service, ownOf(user), user._id, personCalled(db, String(userId)), { as: 'assistant', commissionShare })
  })

  route('GET /agency-owner/transfers/incoming', ({ user }) => incomingTo(db, ownOf(user)))
  route('POST /agency-owner/transfers/:id/respond-incoming', ({ user, params, body: { response } }) =>
    answerJoining(service, user, params.id, response),
  )
  route('POST /agency-owner/transfer/:id/respond', ({ user, params, body: { response, notes } }) =>
    answerLeaving(service, user, params.id, response, notes),
  )
  route('POST /agency-owner/contract/request', ({ user, body: { broadcasterId, to } }) =>
    askForContract(service, ownOf(user), broadcasterId, 'owner', to),
  )
  route('POST /agency-owner/contract/respond', ({ user, body: { broadcasterId, response } }) =>
    answerContract(service, ownOf(user), broadcasterId, 'broadcaster', response),
  )
}
