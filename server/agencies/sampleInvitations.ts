/*
 * Builds the invitations that the sample data starts with: two to Ayşe, and a set from the first
 * agency that covers the states in the two tables. The agencies have to be in the database before,
 * since peopleWithoutAgency leaves out whoever already belongs to one, and the accepted
 * invitations are derived from real members.
 */
import type { Db } from '../core/db'
import type { Agency } from '../people/agencies'
import { idOf } from '../people/samplePeople'
import { type Invitation, makeInvitation, type Terms } from './invitations'
import { latestMembers } from './members'

const HOUR = 3_600_000
const DAY = 24 * HOUR

type State = Pick<Invitation, 'userStatus' | 'finalStatus'>

/** How it goes with broadcasters, then with assistants, by days ago. */
const broadcasters: [daysAgo: number, State][] = [
  [1, { userStatus: 'pending', finalStatus: 'pending_user' }],
  [2, { userStatus: 'accepted', finalStatus: 'pending_admin' }],
  [6, { userStatus: 'rejected', finalStatus: 'rejected' }],
  [9, { userStatus: 'expired', finalStatus: 'expired' }],
  [14, { userStatus: 'cancelled', finalStatus: 'cancelled' }],
  [20, { userStatus: 'accepted', finalStatus: 'rejected' }],
]
/**
 * The first was sent half a day ago and lies with the staff while the person's own status is still
 * pending. Among broadcasters the staff's turn comes after they have accepted.
 */
const assistants: [daysAgo: number, State, share: number][] = [
  [0.5, { userStatus: 'pending', finalStatus: 'pending_admin' }, 25],
  [3, { userStatus: 'pending', finalStatus: 'pending_user' }, 75],
  [11, { userStatus: 'rejected', finalStatus: 'rejected' }, 50],
]

/** One in each state, to people without an agency. Those who joined last have accepted theirs. */
export function invitationsOf(agency: Agency, people: readonly string[], now: number): Invitation[] {
  const asBroadcaster: Terms = { as: 'broadcaster', contractOffer: agency.contracts }
  const asAssistant = (commissionShare: number): Terms => ({ as: 'assistant', commissionShare })
  // Dated a day before they joined, so that the invitation precedes the membership.
  const accepted = (to: string, joinedAt: number, terms: Terms) =>
    makeInvitation(agency, to, joinedAt - DAY, terms, { userStatus: 'accepted', finalStatus: 'approved' })
  // Six to broadcasters, three to assistants, and one accepted for each kind of member. An agency
  // without broadcasters or assistants just has no accepted one of that kind.
  return [
    ...broadcasters.map(([daysAgo, state], i) =>
      makeInvitation(agency, people[i] ?? '', now - daysAgo * DAY, asBroadcaster, state),
    ),
    ...assistants.map(([daysAgo, state, share], i) => {
      // Goes on where the broadcasters stopped, at place 6, so nobody gets two. Nine people are
      // needed in all; beyond the end of the list the recipient would be an empty id.
      const to = people[broadcasters.length + i] ?? ''
      const isAtStaff = state.finalStatus === 'pending_admin'
      // Still with the staff, so it hasn't reached the person, and reachedAt is passed as
      // undefined.
      const more = isAtStaff ? { ...state, reachedAt: undefined } : state
      return makeInvitation(agency, to, now - daysAgo * DAY, asAssistant(share), more)
    }),
    ...latestMembers(agency.broadcasters)
      .slice(0, 1)
      .map(([id, { joinedAt }]) => accepted(id, joinedAt, asBroadcaster)),
    ...latestMembers(agency.assistants)
      .slice(0, 1)
      .map(([id, { commissionShare, joinedAt }]) => accepted(id, joinedAt, asAssistant(commissionShare))),
  ]
}

/** Those who are in no agency, and own none. */
export function peopleWithoutAgency({ agencies, crowd }: Pick<Db, 'agencies' | 'crowd'>): string[] {
  // A set, because the same person can turn up in several agencies, as Zeynep does.
  const taken = new Set(
    [...agencies.values()].flatMap(({ assistants, broadcasters, ownerId }) => [
      ...[ownerId, ...assistants.keys(), ...broadcasters.keys()],
    ]),
  )
  // Keeps the order of the crowd, so the same people are picked each time.
  return [...crowd.keys()].filter((id) => !taken.has(id))
}

/** Ayşe has two that wait for her. Zeynep has sent one in every state. */
export function sampleInvitations(db: Db, now: number): Db['agencyInvitations'] {
  // Relies on the order in which sampleAgencies fills the map.
  const [yildiz, ay] = [...db.agencies.values()] as [Agency, Agency]
  const ayse = idOf('ayse')
  const all = [
    makeInvitation(yildiz, ayse, now - 3 * HOUR, { as: 'broadcaster', contractOffer: yildiz.contracts }),
    makeInvitation(ay, ayse, now - 30 * HOUR, { as: 'assistant', commissionShare: 50 }),
    ...invitationsOf(yildiz, peopleWithoutAgency(db).slice(400), now),
  ]
  return new Map(all.map((invitation) => [invitation._id, invitation]))
}
