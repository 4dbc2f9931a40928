/*
 * Builds what the staff see of agencies: the queues of invitations and transfers, and the rows and
 * records of the agencies themselves. An entry in a queue pairs a row to show with a decide
 * function that holds on to the stored object, so the caller needs nothing but the entry. The
 * lists are computed from the database on every call and nothing is kept here in between.
 */
import type { PendingInvitation, StaffAgency, StaffAgencyMember, StaffTransfer } from '@protocol/staffQueues'
import { plainText } from '@/ui/text/plainText'
import { decideInvitation } from '../../agencies/invite'
import { decideTransfer, waitsFor } from '../../agencies/transfers'
import { dateOf } from '../../core/dateOf'
import { longestFirst } from '../../core/longestFirst'
import type { Service } from '../../core/service'
import type { Agency } from '../../people/agencies'
import { named } from './uploader'
import type { Waiting } from './waiting'

export function waitingInvitations(service: Service): Waiting<PendingInvitation>[] {
  const { agencies, agencyInvitations, people } = service.db
  const waiting = [...agencyInvitations.values()].filter(({ finalStatus }) => finalStatus === 'pending_admin')
  return longestFirst(waiting).map((invitation) => {
    const { _id, agencyId, as, at, to } = invitation
    return {
      id: _id,
      row: {
        ...{ _id, createdAt: dateOf(at), agency: { name: agencies.get(agencyId)?.name }, invitationType: as },
        invitedUser: named({ people }, to),
        commissionShare: as === 'assistant' ? invitation.commissionShare : undefined,
      },
      // An empty reason reaches decideInvitation as undefined. Transfers differ: their words are
      // passed on as they come.
      decide: (isApproved, reason) => decideInvitation(service, invitation, isApproved, reason || undefined),
    }
  })
}

export function waitingTransfers(service: Service): Waiting<StaffTransfer>[] {
  const { db } = service
  const waiting = [...db.agencyTransfers.values()].filter((transfer) => waitsFor(db, transfer, 'pending_admin'))
  return longestFirst(waiting).map((transfer) => {
    const { _id, at, broadcasterId, from, reason, status, to, transferType } = transfer
    // Both ends take the same lookup. An id without a stored agency still gives an object, with
    // its name undefined, so the row can be built.
    const [currentAgency, newAgency] = [from, to].map((id) => ({ name: db.agencies.get(id)?.name }))
    return {
      id: _id,
      row: {
        ...{ _id, status, transferType, reason, currentAgency, newAgency, createdAt: dateOf(at) },
        broadcaster: named(db, broadcasterId),
      },
      // The parameter is called words because reason already stands for the transfer's own reason,
      // which goes into the row.
      decide: (isApproved, words) => decideTransfer(service, transfer, isApproved, words),
    }
  })
}

/** By name or code. */
export function findAgencies({ agencies }: Service['db'], text: string): Agency[] {
  // Both sides go through plainText, so they are compared in the same form. Name and code are
  // joined first: an agency named Moon with code 123 is searched as "Moon 123", and one without a
  // code by its name and a space.
  const wanted = plainText(text)
  return [...agencies.values()].filter(({ code = '', name }) => plainText(`${name} ${code}`).includes(wanted))
}

export const agencyRow = ({ db }: Service, agency: Agency): StaffAgency => ({
  ...{ _id: agency._id, name: agency.name, agencyCode: agency.code, owner: named(db, agency.ownerId) },
  broadcasterCount: agency.broadcasters.size,
  assistantCount: agency.assistants.size,
})

export function agencyRecord(service: Service, agency: Agency): StaffAgency {
  const { db } = service
  // Takes an entry of either map, id first, and reads no more than joinedAt, so it serves
  // assistants and broadcasters alike. The callers add the field that differs.
  const member = ([id, { joinedAt }]: [string, { joinedAt: number }]): StaffAgencyMember => ({
    // Of those whose account is gone, the id is left.
    user: named(db, id) ?? id,
    joinedAt: dateOf(joinedAt),
  })
  return {
    ...agencyRow(service, agency),
    assistants: [...agency.assistants].map(([id, assistant]) => ({
      ...member([id, assistant]),
      commissionShare: assistant.commissionShare,
    })),
    broadcasters: [...agency.broadcasters].map(([id, broadcaster]) => ({
      ...member([id, broadcaster]),
      invitedBy: named(db, broadcaster.invitedBy ?? ''),
    })),
  }
}
