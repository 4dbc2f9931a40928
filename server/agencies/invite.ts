/*
 * Sends invitations and carries them through delivery, expiry and the decision of the staff.
 * `invite` checks and stores one. A broadcaster's is delivered at once, while an assistant's waits
 * for `decideInvitation` to deliver it. Delivery starts the week in which it can be answered, and
 * lets simulated people answer by themselves. The same object stays in `db.agencyInvitations` and
 * is changed in place, so timers set earlier see the state it has when they fire.
 */
import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse, unlessRefused } from '../core/refuse'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { type Agency, agencyAssistedBy, agencyOf, findAgency, joinAsBroadcaster } from '../people/agencies'
import { personCalled } from '../people/personCalled'
import { agencyWords } from './agencyWords'
import { answerInvitation } from './answerInvitation'
import { type Invitation, isOpen, makeInvitation, newsOfInvitation, type Terms, tellSenders } from './invitations'

const WEEK = 7 * 24 * 3_600_000
const ANSWER_MS = 5000

/**
 * Refuses before anything is stored, so a failed attempt leaves no trace.
 */
function checkInvitation(db: Db, agency: Agency, from: string, to: SessionUser, { as }: Terms): void {
  const { _id, businessRoles, username } = to
  if (_id === from) refuse('SELF_INVITATION', 'You cannot invite yourself.')
  // Either sign is enough: the role without an agency, or a place in an agency without the role.
  const isBroadcaster = businessRoles?.includes('broadcaster') || agencyOf(db, _id) !== undefined
  if (as === 'broadcaster' && isBroadcaster) {
    refuse('ALREADY_BROADCASTER', `${username} is already a broadcaster and cannot be invited again.`, 409)
  }
  if (as === 'assistant' && agencyAssistedBy(db, _id)) {
    refuse('ALREADY_ASSISTANT', `${username} is already an assistant of an agency.`, 409)
  }
  // Other agencies may have invitations open to the same person, so joining is checked again in
  // `letIn`.
  const isInvited = (invitation: Invitation) =>
    invitation.to === _id && invitation.agencyId === agency._id && isOpen(invitation)
  if ([...db.agencyInvitations.values()].some(isInvited)) {
    refuse('INVITATION_PENDING', `${username} has an open invitation to your agency already.`, 409)
  }
}

export function invite(service: Service, agency: Agency, from: string, to: SessionUser, terms: Terms): Invitation {
  const { clock, db } = service
  checkInvitation(db, agency, from, to, terms)
  const isForStaff = terms.as === 'assistant'
  // The last argument overrides the defaults: the sender may be an assistant instead of the owner,
  // and one for the staff loses the time of arrival it would otherwise have.
  const invitation = makeInvitation(agency, to._id, clock.now(), terms, {
    from,
    // Staff have a list of their own.
    ...(isForStaff && { reachedAt: undefined, finalStatus: 'pending_admin' }),
  })
  db.agencyInvitations.set(invitation._id, invitation)
  if (!isForStaff) deliver(service, invitation)
  return invitation
}

/** By the owner, or by an assistant who gets a share from then on. */
export function inviteBroadcaster(service: Service, agency: Agency, { _id }: SessionUser, userId: string): void {
  const terms = { as: 'broadcaster', contractOffer: agency.contracts } as const
  // The id comes from outside and may not be a string, whatever its type says.
  invite(service, agency, _id, personCalled(service.db, String(userId)), terms)
}

/** From now on it waits for their answer. */
export function deliver(service: Service, invitation: Invitation): void {
  const { clock, connections, db, push } = service
  const { to } = invitation
  // For assistants this is the step back from the staff to the person. The time has to be set
  // before `watchInvitation`, which does nothing without it.
  Object.assign(invitation, { reachedAt: clock.now(), finalStatus: 'pending_user' })
  notify(service, to, newsOfInvitation(db, invitation))
  push.toUser(to, 'agency_invitation_ready', {})
  watchInvitation(service, invitation)
  if (!db.crowd.has(to)) return
  clock.at(clock.now() + ANSWER_MS, () => {
    // Somebody may have signed in as them.
    if (connections.of(to).length === 0) answerAsGuest(service, invitation)
  })
}

/** Four of five simulated people say yes, and always the same ones. */
function answerAsGuest(service: Service, { _id, to }: Invitation): void {
  const guest = service.db.people.get(to)
  // The last four digits of the id are read as hexadecimal: an ending of 000a is 10, divisible by
  // five, and rejects, while 000b accepts. An ending that is no number rejects as well.
  const answer = Number.parseInt(to.slice(-4), 16) % 5 ? 'accept' : 'reject'
  // The invitation may have closed in the seconds before, and such a refusal has nobody to go to.
  if (guest) unlessRefused(() => answerInvitation(service, guest, _id, answer, 'approved'))
}

/** Nobody has to answer for ever. */
export function watchInvitation(service: Service, invitation: Invitation): void {
  if (invitation.reachedAt === undefined || invitation.userStatus !== 'pending') return
  service.clock.at(invitation.reachedAt + WEEK, () => {
    // Asked again because an answer may have come during the week. Once accepted, it waits for the
    // staff without a limit.
    if (invitation.userStatus !== 'pending') return
    Object.assign(invitation, { userStatus: 'expired', finalStatus: 'expired' })
    const name = service.db.people.get(invitation.to)?.username ?? ''
    tellSenders(service, invitation, (userId) => ({
      type: 'invitation_admin_rejected',
      ...agencyWords(service.db, userId, 'expired', { name }),
    }))
  })
}

/** What staff say: to an assistant before they are asked, to a broadcaster once they have accepted. */
export function decideInvitation(service: Service, invitation: Invitation, isApproved: boolean, reason?: string): void {
  // Only one decision counts. A broadcaster who has not answered yet is refused here too, being
  // still in `pending_user`.
  if (invitation.finalStatus !== 'pending_admin') {
    refuse('ALREADY_DECIDED', 'Bu davet artık ekibi beklemiyor.', 409)
  }
  if (!isApproved) turnDown(service, invitation, reason)
  else if (invitation.as === 'assistant') deliver(service, invitation)
  else letIn(service, invitation)
}

function turnDown(service: Service, invitation: Invitation, reason = 'Incomplete details'): void {
  const { as: role, to } = invitation
  // Only the final status changes, so what the person had answered stays readable.
  invitation.finalStatus = 'rejected'
  // Assistants have heard nothing of it so far.
  if (role === 'broadcaster') {
    notify(service, to, { type: 'role_change_rejected', i18nKey: 'roleRejected', i18nParams: { role, reason } })
  }
  const news = { type: 'invitation_admin_rejected', i18nKey: 'invitationAdminRejected', i18nParams: { reason } }
  tellSenders(service, invitation, () => news)
}

function letIn(service: Service, invitation: Invitation): void {
  const { clock, db } = service
  const { agencyId, contractType = 'approved', from, to } = invitation
  // Comes before any change, so a refused approval leaves the invitation waiting as it was.
  if (agencyOf(db, to)) refuse('ALREADY_BROADCASTER', 'Bu arada başka bir ajansa katıldı.', 409)
  const agency = findAgency(db, agencyId)
  const i18nParams = { agency: agency.name }
  invitation.finalStatus = 'approved'
  // `invitedBy` keeps who found them, which is what an assistant's share and the mark on their own
  // recruits rest on.
  joinAsBroadcaster(db, agency, to, { contractType, joinedAt: clock.now(), invitedBy: from })
  notify(service, to, { type: 'agency_approved', i18nKey: 'agencyApproved', i18nParams })
  const news = { type: 'invitation_admin_approved', i18nKey: 'broadcasterJoined', i18nParams }
  tellSenders(service, invitation, () => news)
}
