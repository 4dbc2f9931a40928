import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { onRemoval } from '../notifications/requests'
import { agencyOf } from '../people/agencies'
import { onDeletion } from '../people/deletePerson'
import { onPresent } from '../room/onGift'
import { answerInvitation } from './answerInvitation'
import { earnFor } from './commissions'
import { answerContract, askForContract } from './contracts'
import { invitationsFor, isOpen, recordOf } from './invitations'
import { watchInvitation } from './invite'
import { agencyRecordFor, movesOf, requestMove } from './moves'
import { isOpenRequest } from './openRequests'
import { sampleAgencies, sampleTransfers } from './sampleAgencies'
import { sampleAgencyPast, samplePurses } from './sampleAgencyPast'
import { sampleInvitations } from './sampleInvitations'

const noAgency = () => refuse('NO_AGENCY', 'You are not in an agency.')

/** Agencies, and what broadcasters have to do with them. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('agencies', (known) => sampleAgencies(known, clock.now()))
  seed('agencyPast', (known) => sampleAgencyPast(known, clock.now()))
  seed('ledgers', ({ agencyPast }) => structuredClone(agencyPast.ledgers))
  seed('agencyBeans', samplePurses)
  seed('agencyInvitations', (known) => sampleInvitations(known, clock.now()))
  seed('agencyTransfers', (known) => sampleTransfers(known, clock.now()))
  clock.at(clock.now(), () => {
    // It is that of the first members, so it is told before anybody joins or leaves.
    void db.agencyPast
    for (const invitation of db.agencyInvitations.values()) watchInvitation(service, invitation)
  })
  // The agency of an owner goes on: others work there.
  onDeletion(service, ({ _id }) => {
    for (const { assistants, broadcasters } of db.agencies.values()) {
      assistants.delete(_id)
      broadcasters.delete(_id)
    }
    for (const invitation of db.agencyInvitations.values()) {
      const isTheirs = invitation.to === _id && isOpen(invitation)
      if (isTheirs) Object.assign(invitation, { userStatus: 'cancelled', finalStatus: 'cancelled' })
    }
  })
  onRemoval(service, ({ notification, keep }) => {
    if (isOpenRequest(db, notification)) keep()
  })
  onPresent(service, ({ to, diamonds }) => {
    if (diamonds > 0) earnFor(service, to._id, diamonds)
  })

  route('GET /agency/list', () => ({
    agencies: [...db.agencies.values()].map(({ _id, code: agencyId, name: agencyName, ownerId }) => ({
      ...{ _id, agencyId, agencyName },
      ownerName: db.people.get(ownerId)?.username,
    })),
  }))

  route('GET /agency/my-invitations', ({ user }) => ({
    invitations: invitationsFor(db, user._id).map((invitation) => recordOf(db, invitation)),
  }))
  route('PUT /agency/invitation/:id/respond', ({ user, params, body: { response, contractType } }) =>
    answerInvitation(service, user, params.id, response, contractType),
  )

  route('GET /broadcaster/my-agency', ({ user }) => ({ agency: agencyRecordFor(db, user._id) }))
  route('GET /broadcaster/transfer/status', ({ user }) => ({ transfers: movesOf(db, user._id) }))
  route('POST /broadcaster/transfer', ({ user, body }) => requestMove(service, user, body))
  route('POST /broadcaster/contract/request', ({ user, body }) =>
    askForContract(service, agencyOf(db, user._id) ?? noAgency(), user._id, 'broadcaster', body.to),
  )
  route('POST /broadcaster/contract/respond', ({ user, body: { response } }) =>
    answerContract(service, agencyOf(db, user._id) ?? noAgency(), user._id, 'owner', response),
  )
}
