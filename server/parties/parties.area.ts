/*
 * Serves the Party Square to the app and ties parties to the rest of the service. It seeds the
 * rules and sample parties, then listens for deleted people and closed rooms, which cut parties
 * short. The routes list parties, announce them and manage subscriptions. Records are made for the
 * person who asks, so the same party may look different to two people.
 */
import { pageOf } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { onDeletion } from '../people/deletePerson'
import { onRoomNews } from '../room/tellRoom'
import { announceParty } from './announce'
import { cancelParty, endParty, watchParty } from './course'
import { findParty, liveIn, nextIn, partiesIn, recordFor, sampleRules, takesSubscribers } from './parties'
import { sampleParties } from './sampleParties'

const PAGE = 10

/** What happens in rooms at a certain time, and who wants to be there. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  // A copy, because the operator's button changes the rules in place and would otherwise change
  // the samples too.
  seed('partyRules', () => structuredClone(sampleRules))
  seed('parties', (known) => {
    const parties = sampleParties(known, clock.now())
    // The timers hold the same objects that go into the map, so what they change shows up in the
    // stored parties.
    for (const party of parties) watchParty(service, party)
    return new Map(parties.map((party) => [party._id, party]))
  })

  // Their room is gone.
  onDeletion(service, ({ _id }) => {
    // Goes through all parties of the host; cancelParty leaves alone those that are no longer
    // open.
    for (const party of db.parties.values()) if (party.hostId === _id) cancelParty(service, party, 'host_left')
  })

  // Nobody could join them.
  onRoomNews(service, ({ room, event }) => {
    // False for other news, undefined when no party is on. Only the live party ends, without a
    // refund; later ones in this room stay planned.
    const live = event === 'room:closed' && liveIn(db, room._id)
    if (live) endParty(service, live)
  })

  route('GET /party-square/config', () => ({ ...db.partyRules, serverNow: clock.now() }))

  route('GET /party-square/list', ({ user, params: { tab, page } }) => {
    const { rows } = pageOf(partiesIn(db, tab as never, user._id), { page, limit: String(PAGE) })
    return { items: rows.map((party) => recordFor(db, party, user._id)), pageSize: PAGE }
  })

  route('GET /party-square/events/:partyId', ({ user, params }) =>
    recordFor(db, findParty(db, params.partyId), user._id),
  )

  route('GET /party-square/room/:roomId', ({ user, params: { roomId } }) => {
    const [live, next] = [liveIn(db, roomId), nextIn(db, roomId)]
    // Null says plainly that there is none; an undefined field would vanish from the JSON.
    return { live: live ? recordFor(db, live, user._id) : null, next: next ? recordFor(db, next, user._id) : null }
  })

  route('POST /party-square/events', async ({ user, body, files }) => {
    const party = await announceParty(service, user, body ?? {}, files.poster)
    // Read after the announcement, when the fee has been settled.
    return { party: recordFor(db, party, user._id), balance: user.wallets?.yuvoCoins }
  })

  const subscribersOf = (partyId: string, userId: string) => {
    const party = findParty(db, partyId)
    if (party.hostId === userId) refuse('OWN_PARTY', 'Hosts hear of their parties anyway.')
    if (!takesSubscribers(party)) refuse('NOT_OPEN', 'This party takes no subscribers.')
    // This is the party's own set, so the routes below change the stored party directly.
    // Subscribing twice counts once, and leaving without having subscribed does no harm. As hosts
    // are refused, tellAll does not reach them twice.
    return party.subscribers
  }
  route('POST /party-square/events/:partyId/subscribe', ({ user, params }) => {
    subscribersOf(params.partyId, user._id).add(user._id)
    return { subscribed: true }
  })
  route('DELETE /party-square/events/:partyId/subscribe', ({ user, params }) => {
    // Leaving passes the same checks as joining, so it is refused once the party takes no
    // subscribers.
    subscribersOf(params.partyId, user._id).delete(user._id)
    return { subscribed: false }
  })
}
