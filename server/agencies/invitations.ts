import { randomUUID } from 'node:crypto'
import type { AgencyInvitation, ContractOffer, ContractType, SentInvitation } from '@protocol/agencies'
import type { Db } from '../core/db'
import { latestFirst } from '../core/latestFirst'
import type { Service } from '../core/service'
import { type News, notify } from '../notifications/notify'
import { type Agency, findAgency } from '../people/agencies'
import { personOf } from './members'

export type Terms =
  | { as: 'broadcaster'; contractOffer?: Partial<ContractOffer> }
  /** Percent. */
  | { as: 'assistant'; commissionShare: number }

/** Broadcasters answer, then the staff decide. With assistants it is the other way round, and they are in at once. */
export type Invitation = Terms & {
  _id: string
  agencyId: string
  from: string
  to: string
  at: number
  /** When it came to them. Until the staff agree, assistants know nothing of it. */
  reachedAt?: number
  userStatus: 'pending' | 'accepted' | 'rejected' | 'expired' | 'cancelled'
  finalStatus: 'pending_user' | 'pending_admin' | 'approved' | 'rejected' | 'expired' | 'cancelled'
  /** What they chose. */
  contractType?: ContractType
}

declare module '../core/db' {
  interface Db {
    agencyInvitations: Map<string, Invitation>
  }
}

/** As it is on its way to them. */
export const makeInvitation = (
  agency: Agency,
  to: string,
  at: number,
  terms: Terms,
  more: Partial<Invitation> = {},
): Invitation => ({
  ...terms,
  _id: randomUUID(),
  agencyId: agency._id,
  from: agency.ownerId,
  to,
  at,
  reachedAt: at,
  userStatus: 'pending',
  finalStatus: 'pending_user',
  ...(more as object),
})

export const isOpen = ({ finalStatus }: Invitation): boolean => finalStatus.startsWith('pending')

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

/** Whoever sent it, and the owner, hear how it goes on. */
export function tellSenders(service: Service, { agencyId, from, to }: Invitation, news: (userId: string) => News) {
  const { ownerId } = findAgency(service.db, agencyId)
  for (const userId of new Set([from, ownerId])) notify(service, userId, { from: to, ...news(userId) })
}

export const invitationsFor = ({ agencyInvitations }: Db, userId: string): Invitation[] =>
  latestFirst([...agencyInvitations.values()].filter(({ reachedAt, to }) => to === userId && reachedAt !== undefined))

/** As those it is for see it. */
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

/** All of an agency, as its owner sees them. */
export const sentBy = (db: Db, { _id: agencyId }: Agency): SentInvitation[] =>
  latestFirst([...db.agencyInvitations.values()].filter((invitation) => invitation.agencyId === agencyId)).map(
    (invitation) => ({
      _id: invitation._id,
      invitedUser: personOf(db, invitation.to),
      invitationType: invitation.as,
      commissionShare: invitation.as === 'assistant' ? invitation.commissionShare : undefined,
      status: invitation.userStatus,
      finalStatus: invitation.finalStatus,
      createdAt: new Date(invitation.at).toISOString(),
    }),
  )
