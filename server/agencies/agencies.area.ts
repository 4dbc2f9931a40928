import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { agencyOf, agencyOwnedBy } from './agencies'
import { answerContract } from './contracts'
import { answerInvitation, invitationsFor, recordOf } from './invitations'
import { sampleAgencies, sampleInvitations, sampleTransfers } from './sampleAgencies'
import { answerJoining, answerLeaving } from './transfers'

const noAgency = () => refuse('NO_AGENCY', 'You are not in an agency.')

/** Agencies, and what people answer them. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('agencies', sampleAgencies)
  seed('agencyInvitations', (known) => sampleInvitations(known, clock.now()))
  seed('agencyTransfers', sampleTransfers)

  route('GET /agency/my-invitations', ({ user }) => ({
    invitations: invitationsFor(db, user._id).map((invitation) => recordOf(db, invitation)),
  }))
  route('PUT /agency/invitation/:id/respond', ({ user, params, body: { response, contractType } }) =>
    answerInvitation(service, user, params.id, response, contractType),
  )

  route('POST /agency-owner/transfer/:id/respond', ({ user, params, body: { response, notes } }) =>
    answerLeaving(service, user, params.id, response, notes),
  )
  route('POST /agency-owner/transfers/:id/respond-incoming', ({ user, params, body: { response } }) =>
    answerJoining(service, user, params.id, response),
  )

  route('POST /agency-owner/contract/respond', ({ user, body: { broadcasterId, response } }) =>
    answerContract(service, agencyOwnedBy(db, user._id) ?? noAgency(), broadcasterId, 'broadcaster', response),
  )
  route('POST /broadcaster/contract/respond', ({ user, body: { response } }) =>
    answerContract(service, agencyOf(db, user._id) ?? noAgency(), user._id, 'owner', response),
  )
}
