/*
 * Settles the answer of an invited person. findWaiting lets through only an invitation that has
 * reached them and is still pending; then a rejection ends it, an assistant joins at once, and a
 * broadcaster goes on to wait for staff. The statuses are written on the stored invitation itself,
 * and its senders are told of every outcome.
 */
import type { Answer, ContractType } from '@protocol/agencies'
import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { agencyAssistedBy, agencyOf, findAgency, isAccepted, joinAsAssistant } from '../people/agencies'
import { agencyWords } from './agencyWords'
import { type Invitation, isOpen, tellSenders } from './invitations'

function findWaiting({ db }: Service, user: SessionUser, id: string): Invitation {
  // Somebody else's invitation, an unknown id and one without `reachedAt` all get the same 404, so
  // the caller can't tell them apart.
  const invitation = db.agencyInvitations.get(id)
  if (invitation?.to !== user._id || invitation.reachedAt === undefined) {
    return refuse('INVITATION_NOT_FOUND', 'There is no such invitation.', 404)
  }
  if (invitation.userStatus === 'pending') return invitation
  return ['accepted', 'rejected'].includes(invitation.userStatus)
    ? refuse('ALREADY_ANSWERED', 'You have answered this invitation already.')
    : refuse('INVITATION_CLOSED', 'This invitation is no longer open.')
}

function decline(service: Service, { username: name = '' }: SessionUser, invitation: Invitation): void {
  Object.assign(invitation, { userStatus: 'rejected', finalStatus: 'rejected' })
  // The words are made for one receiver at a time, because agencyWords takes the id of whoever
  // reads them.
  tellSenders(service, invitation, (userId) => ({
    type: 'invitation_admin_rejected',
    // Apps have words for assistants only.
    ...(invitation.as === 'assistant'
      ? { i18nKey: 'invitationRejected' }
      : agencyWords(service.db, userId, 'declined', { name })),
  }))
}

/** Nobody works for two agencies in the same way. */
function cancelOthers(service: Service, accepted: Invitation): void {
  for (const other of service.db.agencyInvitations.values()) {
    // The role has to match: after somebody accepts one agency as a broadcaster, another agency's
    // invitation to be its assistant stays open.
    const isRival = other.to === accepted.to && other.as === accepted.as && other.agencyId !== accepted.agencyId
    // An invitation already accepted and waiting for staff is left as it is.
    if (!isRival || !isOpen(other) || other.userStatus !== 'pending') continue
    Object.assign(other, { userStatus: 'cancelled', finalStatus: 'cancelled' })
    tellSenders(service, other, () => ({
      type: 'invitation_admin_rejected',
      i18nKey: 'agencyInvitationCancelled',
    }))
  }
}

function acceptAsAssistant(service: Service, invitation: Invitation, commissionShare: number): void {
  const { clock, db } = service
  if (agencyAssistedBy(db, invitation.to)) refuse('ALREADY_ASSISTANT', 'You are an assistant of an agency already.')
  // Looked up before anything is written, so a missing agency leaves the invitation pending.
  const agency = findAgency(db, invitation.agencyId)
  Object.assign(invitation, { userStatus: 'accepted', finalStatus: 'approved' })
  joinAsAssistant(db, agency, invitation.to, { commissionShare, joinedAt: clock.now() })
  const news = { type: 'assistant_joined', i18nKey: 'assistantJoined', i18nParams: { agency: agency.name } }
  tellSenders(service, invitation, () => news)
}

/** They are broadcasters once the staff agree. */
function acceptAsBroadcaster(service: Service, invitation: Invitation, contractType?: ContractType): void {
  const { agencyId, to } = invitation
  const { db } = service
  const present = agencyOf(db, to)
  if (present?._id === agencyId) refuse('ALREADY_IN_AGENCY', 'You are a broadcaster of this agency already.')
  if (present) refuse('ALREADY_BROADCASTER', `You are a broadcaster of ${present.name} already.`)
  // An invitation without an offer gives two undefined values here. Only a full offer demands a
  // choice; with `free` alone, `chosen` may stay undefined and is stored that way.
  const { free, approved } = ('contractOffer' in invitation && invitation.contractOffer) || {}
  const chosen = (['free', 'approved'] as const).find((type) => type === contractType)
  if (free && approved && !chosen) refuse('CONTRACT_TYPE_REQUIRED', 'Choose a contract type first.')
  Object.assign(invitation, { userStatus: 'accepted', finalStatus: 'pending_admin', contractType: chosen })
  const i18nParams = { agency: findAgency(db, agencyId).name }
  const news = { type: 'agency_invitation', i18nKey: 'agencyInvitationPendingApproval', i18nParams }
  tellSenders(service, invitation, () => news)
}

export function answerInvitation(
  service: Service,
  user: SessionUser,
  id: string,
  answer: Answer,
  contractType?: ContractType,
): void {
  const invitation = findWaiting(service, user, id)
  if (!isAccepted(answer)) {
    decline(service, user, invitation)
    return
  }
  if (invitation.as === 'assistant') acceptAsAssistant(service, invitation, invitation.commissionShare)
  else acceptAsBroadcaster(service, invitation, contractType)
  // Reached only if accepting went through; a refusal ends the call earlier and leaves the rivals
  // open.
  cancelOthers(service, invitation)
}
