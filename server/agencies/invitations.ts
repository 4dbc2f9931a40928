import { randomUUID } from 'node:crypto'
import type { AgencyInvitation, Answer, ContractOffer, ContractType } from '@protocol/agencies'
import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { type News, notify } from '../notifications/notify'
import { type Agency, agencyOf, findAgency, isAccepted, joinAsAssistant, joinAsBroadcaster } from './agencies'

type Terms =
  | { as: 'broadcaster'; contractOffer?: Partial<ContractOffer> }
  /** Percent. */
  | { as: 'assistant'; commissionShare: number }

export type Invitation = Terms & {
  _id: string
  agencyId: string
  from: string
  to: string
  at: number
  userStatus: 'pending' | 'accepted' | 'rejected'
  /** Only broadcasters wait for staff. */
  finalStatus: 'pending_user' | 'pending_admin' | 'approved' | 'rejected'
  /** What they chose. */
  contractType?: ContractType
}

declare module '../core/db' {
  interface Db {
    agencyInvitations: Map<string, Invitation>
  }
}

export const makeInvitation = (_id: string, agency: Agency, to: string, at: number, terms: Terms): Invitation => ({
  ...terms,
  _id,
  agencyId: agency._id,
  from: agency.ownerId,
  to,
  at,
  userStatus: 'pending',
  finalStatus: 'pending_user',
})

export function newsOfInvitation(db: Db, invitation: Invitation): News {
  const { _id: invitationId, as: invitationType, agencyId, from } = invitation
  const { name: agency } = findAgency(db, agencyId)
  const commission = invitation.as === 'assistant' ? invitation.commissionShare : undefined
  return {
    type: 'agency_invitation_ready',
    from,
    ...(commission === undefined
      ? { i18nKey: 'broadcasterInvitation', i18nParams: { agency, owner: db.people.get(from)?.username ?? '' } }
      : { i18nKey: 'agencyInvitationReady', i18nParams: { agency, commission } }),
    data: { invitationId, agencyName: agency, invitationType, commissionShare: commission },
  }
}

export function invite(service: Service, agency: Agency, to: SessionUser, terms: Terms): void {
  const invitation = makeInvitation(randomUUID(), agency, to._id, service.clock.now(), terms)
  service.db.agencyInvitations.set(invitation._id, invitation)
  notify(service, to._id, newsOfInvitation(service.db, invitation))
  service.push.toUser(to._id, 'agency_invitation_ready', {})
}

/** The newest first. */
export const invitationsFor = ({ agencyInvitations }: Db, userId: string): Invitation[] =>
  [...agencyInvitations.values()].filter(({ to }) => to === userId).sort((one, other) => other.at - one.at)

export function recordOf(db: Db, invitation: Invitation): AgencyInvitation {
  const { _id, agencyId, from, at, userStatus, finalStatus } = invitation
  return {
    _id,
    agency: { name: findAgency(db, agencyId).name },
    invitationType: invitation.as,
    // Apps have to cope with half an offer.
    ...(invitation.as === 'broadcaster'
      ? { contractOffer: invitation.contractOffer as ContractOffer }
      : { commissionShare: invitation.commissionShare }),
    inviter: { username: db.people.get(from)?.username },
    userStatus,
    finalStatus,
    createdAt: new Date(at).toISOString(),
  }
}

function findOpen({ agencyInvitations }: Db, user: SessionUser, id: string): Invitation {
  const invitation = agencyInvitations.get(id)
  if (invitation?.to !== user._id) return refuse('INVITATION_NOT_FOUND', 'There is no such invitation.', 404)
  return invitation.userStatus === 'pending'
    ? invitation
    : refuse('ALREADY_ANSWERED', 'You have answered this invitation already.')
}

function decline(service: Service, { username }: SessionUser, invitation: Invitation): void {
  const { from, to } = invitation
  Object.assign(invitation, { userStatus: 'rejected', finalStatus: 'rejected' })
  notify(service, from, {
    type: 'invitation_admin_rejected',
    from: to,
    // Apps have words for assistants only.
    ...(invitation.as === 'assistant'
      ? { i18nKey: 'invitationRejected' }
      : { title: 'Invitation Declined', message: `${username} declined your broadcaster invitation.` }),
  })
}

function acceptAsAssistant(service: Service, invitation: Invitation, commissionShare: number): void {
  const { from, to } = invitation
  const agency = findAgency(service.db, invitation.agencyId)
  Object.assign(invitation, { userStatus: 'accepted', finalStatus: 'approved' })
  joinAsAssistant(service.db, agency, to, commissionShare)
  const i18nParams = { agency: agency.name }
  notify(service, from, { type: 'assistant_joined', from: to, i18nKey: 'assistantJoined', i18nParams })
}

export function answerInvitation(
  service: Service,
  user: SessionUser,
  id: string,
  answer: Answer,
  contractType?: ContractType,
): void {
  const invitation = findOpen(service.db, user, id)
  if (!isAccepted(answer)) {
    decline(service, user, invitation)
    return
  }
  if (invitation.as === 'assistant') {
    acceptAsAssistant(service, invitation, invitation.commissionShare)
    return
  }
  if (agencyOf(service.db, user._id)?._id === invitation.agencyId) {
    refuse('ALREADY_IN_AGENCY', 'You are a broadcaster of this agency already.')
  }
  const { free, approved } = invitation.contractOffer ?? {}
  const chosen = (['free', 'approved'] as const).find((type) => type === contractType)
  if (free && approved && !chosen) refuse('CONTRACT_TYPE_REQUIRED', 'Choose a contract type first.')
  Object.assign(invitation, { userStatus: 'accepted', finalStatus: 'pending_admin', contractType: chosen })
}

/** What staff say to a broadcaster who has accepted. */
export function decideInvitation(service: Service, invitation: Invitation, isApproved: boolean): void {
  const { db } = service
  const { from, to, contractType = 'approved' } = invitation
  const agency = findAgency(db, invitation.agencyId)
  const i18nParams = { agency: agency.name }
  if (isApproved) {
    invitation.finalStatus = 'approved'
    joinAsBroadcaster(db, agency, to, { contractType })
    notify(service, to, { type: 'agency_approved', i18nKey: 'agencyApproved', i18nParams })
    notify(service, from, { type: 'invitation_admin_approved', from: to, i18nKey: 'broadcasterJoined', i18nParams })
    return
  }
  invitation.finalStatus = 'rejected'
  const reason = 'Incomplete details'
  const rejected = { role: 'broadcaster', reason }
  notify(service, to, { type: 'role_change_rejected', i18nKey: 'roleRejected', i18nParams: rejected })
  notify(service, from, {
    type: 'invitation_admin_rejected',
    from: to,
    i18nKey: 'invitationAdminRejected',
    i18nParams: { reason },
  })
}
