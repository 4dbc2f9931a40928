/*
 * Seeds the maps of requests, special follows and visits, and opens the routes through which a
 * user deals with other people. A route turns the id in its path into a person, where it needs
 * one, and leaves the rules to the functions for ties, visits and blocks. Special follows are the
 * exception: they are kept right here, without telling anybody.
 */
import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { sampleRequests, sampleVisits } from '../people/sampleTies'
import { recordVisit } from '../people/visits'
import { block, onBlock, unblock } from '../room/order'
import { namedRecord } from '../room/roomUser'
import { profileOf } from './profileOf'
import { accept, ask, endFriendship, endRequest, endTies, startFollowing, stopFollowing } from './ties'

declare module '../core/db' {
  interface Db {
    /** Whose messages stand first for whom. */
    specialFollows: Map<string, Set<string>>
  }
}

/** Who people are to each other. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('friendRequests', sampleRequests)
  seed('specialFollows', () => new Map())
  seed('visits', (known) => sampleVisits(known, clock.now()))
  // Ties end through the hook and not in the block route below, so whatever block the hook tells
  // of has the same effect.
  onBlock(service, ({ by, user }) => endTies(service, by, user))

  const find = (id: string): SessionUser => db.people.get(id) ?? refuse('USER_NOT_FOUND', 'There is no such user.', 404)
  // Compares ids before looking anybody up. Callers may choose the code, as the friend request
  // does with `CANNOT_SEND_TO_SELF`.
  const findOther = (id: string, user: SessionUser, code = 'VALIDATION_ERROR'): SessionUser =>
    id === user._id ? refuse(code, 'This works with others only.') : find(id)

  route('GET /users/:id', ({ user, params }) => {
    const person = find(params.id)
    // Only the exact text `true` records a visit; any other look leaves no trace.
    if (params.recordVisit === 'true') recordVisit(service, user, person)
    return { user: profileOf(service, person, user) }
  })

  route('POST /users/:id/follow', ({ user, params }) => startFollowing(service, user, findOther(params.id, user)))
  route('DELETE /users/:id/follow', ({ user, params }) => stopFollowing(service, user, find(params.id)))
  // The same as unfollowing with the sides turned: the person in the path stops following the
  // user.
  route('DELETE /users/:id/follower', ({ user, params }) => stopFollowing(service, find(params.id), user))

  route('POST /users/:id/friend-request', ({ user, params }) =>
    ask(service, user, findOther(params.id, user, 'CANNOT_SEND_TO_SELF')),
  )
  route('POST /users/:id/friend-request/accept', ({ user, params }) => accept(service, user, find(params.id)))
  route('DELETE /users/:id/friend-request', ({ user, params }) => endRequest(service, find(params.id), user))
  // Taking back and declining share `endRequest` and differ in who is the sender: the user here,
  // the person in the path one route above.
  route('DELETE /users/:id/friend-request/cancel', ({ user, params }) => endRequest(service, user, find(params.id)))
  route('DELETE /users/:id/friend', ({ user, params }) => endFriendship(service, user, find(params.id)))

  route('POST /users/:id/block', ({ user, params }) => block(service, user, findOther(params.id, user)._id))
  route('DELETE /users/:id/block', ({ user, params }) => unblock(service, user, params.id))

  route('POST /users/:id/special-follow', ({ user, params }) => {
    const other = findOther(params.id, user)
    db.specialFollows.set(user._id, (db.specialFollows.get(user._id) ?? new Set()).add(other._id))
  })
  route('DELETE /users/:id/special-follow', ({ user, params }) => {
    // The id isn't looked up, so an entry can be removed even if its person is no longer known.
    db.specialFollows.get(user._id)?.delete(params.id)
  })
  route('GET /users/special-follows', ({ user }) => ({
    specialFollows: [...(db.specialFollows.get(user._id) ?? [])].map((id) => namedRecord(find(id))),
  }))
}
