/*
 * Builds the records in which an agency's owner and assistants see people, members and transfers.
 * `personOf` gives the common part, and `memberOf` adds presence and the date of joining for
 * whoever is looking. Owners get shares and contracts on top, assistants only whether a
 * broadcaster is their own recruit. Lists start with the newest, and times leave as ISO strings.
 * Nothing here changes what is stored.
 */
import type { AgencyMember, FoundPerson, IncomingTransfer, MemberKind } from '@protocol/agencies'
import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { latestFirst } from '../core/latestFirst'
import type { Service } from '../core/service'
import { type Agency, findAgency } from '../people/agencies'
import { findExactly } from '../people/findExactly'
import { publicPerson } from '../people/publicPerson'
import { presenceOf } from '../room/presence'
import { waitsFor } from './transfers'

const dateOf = (at: number): string => new Date(at).toISOString()

/** Whoever runs an agency has to see whom: also those who hide elsewhere. */
export function personOf({ people }: Pick<Db, 'people'>, userId: string): FoundPerson {
  // An id that nobody has any more still gives a record, with no name and an empty player id, so
  // one missing person does not break a whole list.
  const { fullName, playerId = '', profilePicture, specialId, username } = people.get(userId) ?? {}
  // A special id takes the place of the ordinary one wherever it exists.
  return { _id: userId, username, fullName, playerId: specialId?.value ?? String(playerId), profilePicture }
}

/** Whom a search for somebody to invite finds. */
export function searchFor(db: Db, text: string): { user: FoundPerson | null } {
  const found = findExactly(db, text)
  // The roles are taken from the public view of the person, unlike the other fields. Finding
  // nobody is an answer with `null`, not an error.
  return { user: found ? { ...personOf(db, found._id), businessRoles: publicPerson(found).businessRoles } : null }
}

function memberOf(service: Service, viewer: SessionUser, userId: string, joinedAt: number): AgencyMember {
  const person = service.db.people.get(userId)
  // Presence depends on the viewer as well as the person. It stays `undefined` for somebody
  // unknown, which is not the same as offline.
  const { isOnline } = person ? presenceOf(service, person, viewer) : {}
  return { ...personOf(service.db, userId), isOnline, joinedAt: dateOf(joinedAt) }
}

/** Members with their ids. */
export const latestMembers = <Member extends { joinedAt: number }>(members: ReadonlyMap<string, Member>) =>
  [...members].sort(([, one], [, other]) => other.joinedAt - one.joinedAt)

/**
 * Sorting works on a copy of the entries, so the agency's own maps keep their order.
 */
export function membersOf(service: Service, viewer: SessionUser, agency: Agency, type: MemberKind): AgencyMember[] {
  if (type === 'assistant') {
    return latestMembers(agency.assistants).map(([id, { commissionShare, joinedAt }]) => ({
      ...memberOf(service, viewer, id, joinedAt),
      commissionShare,
    }))
  }
  // A contract change that is still open is shown with who asked for it and the type it would lead
  // to, and as `null` if there is none.
  return latestMembers(agency.broadcasters).map(([id, { change, contractType, joinedAt }]) => ({
    ...memberOf(service, viewer, id, joinedAt),
    contractType,
    contractChange: change ? { requestedBy: change.by, to: change.to } : null,
  }))
}

/** Assistants learn nothing of contracts. */
export const broadcastersFor = (service: Service, assistant: SessionUser, agency: Agency): AgencyMember[] =>
  latestMembers(agency.broadcasters).map(([id, { invitedBy, joinedAt }]) => ({
    ...memberOf(service, assistant, id, joinedAt),
    isMyRecruit: invitedBy === assistant._id,
  }))

/** Who wants to join, and waits for the owner's answer. */
export const incomingTo = (db: Db, agency: Agency): IncomingTransfer[] =>
  latestFirst(
    [...db.agencyTransfers.values()].filter(
      (transfer) => transfer.to === agency._id && waitsFor(db, transfer, 'pending_new_agency'),
    ),
  ).map(({ _id, at, broadcasterId, contractType, from, reason }) => ({
    ...{ _id, contractType, reason },
    broadcaster: personOf(db, broadcasterId),
    currentAgency: { name: findAgency(db, from).name },
    createdAt: dateOf(at),
  }))
