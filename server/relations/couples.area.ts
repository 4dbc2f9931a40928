/*
 * Routes by which two people ask, answer, withdraw and part as a couple, and by which each side
 * shows the couple on the profile or hides it. Requests look up the pair record, check the level
 * or the bond, and leave the change of state to `./questions` and `./pairs`. The lists read those
 * same records and leave out what the viewer may not see. Sample pairs are seeded here with their
 * running guardians, and the deletion of a person ends that person's pairs and returns waiting
 * coins.
 */
import type { CoupleRelation } from '@protocol/relations'
import { refuse } from '../core/refuse'
import type { Area, Service } from '../core/service'
import { onDeletion } from '../people/deletePerson'
import { onArrival } from '../room/places'
import { isHidden } from '../room/roomUser'
import { endInTime, withdrawToken } from './guardianDeals'
import { giveAllBack } from './offers'
import {
  ASKING_LEVEL,
  type Couple,
  findPair,
  isCouple,
  levelOf,
  type PairRecord,
  pairOf,
  pairsOf,
  partnerIn,
  SHOWING_LEVEL,
  show,
  statusFor,
} from './pairs'
import { answer, ask, part, withdraw } from './questions'
import { coupleTypes } from './relateNames'
import { sampleGuardians } from './sampleGuardians'
import { samplePairs } from './samplePairs'
import { tellOfCouple } from './tellOfPairs'
import { checkMayAsk, stale } from './waiting'

/** People ask each other to be a couple, show it or keep it to themselves, and part again. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('pairs', (known) => {
    const pairs = samplePairs(known, clock.now())
    sampleGuardians({ crowd: known.crowd, pairs }, clock.now())
    // These guards don't pass through `hold`, which otherwise sets the timer, so without this loop
    // the samples would outlast their deadlines.
    for (const pair of pairs.values()) for (const guard of pair.guards.values()) endInTime(service, pair, guard)
    return pairs
  })
  onArrival(service, ({ room, user }) => tellOfCouple(service, room, user))
  onDeletion(service, ({ _id }) => {
    for (const pair of pairsOf(db, _id)) endPair(service, pair)
  })

  route('GET /relationships/:userId', ({ user, params }) => ({
    couples: relationsOf(service, params.userId, user._id, isCouple),
  }))
  route('GET /relationships/close/:userId', ({ user, params }) => ({
    friends: relationsOf(service, params.userId, user._id, isClose),
  }))
  route('GET /relationships/status/:userId', ({ user, params }) => {
    const pair = findPair(db, user._id, params.userId)
    // Two people without a record get no status object at all, not one with level or points of
    // zero.
    return pair && { status: statusFor(pair, user._id), points: pair.heat, level: levelOf(pair) }
  })

  route('POST /relationships/:userId/request', ({ user, params: { userId }, body: { relationType = null } }) => {
    checkMayAsk(db, user._id, userId)
    // Asking without a type is valid and goes on as null. Only a type that is given has to be in
    // the list.
    if (relationType !== null && !coupleTypes.includes(relationType)) {
      refuse('VALIDATION_ERROR', 'There is no such type of relationship.')
    }
    const pair = pairOf(db, user._id, userId)
    if (levelOf(pair) < ASKING_LEVEL) refuse('LEVEL_TOO_LOW', `People can ask from level ${ASKING_LEVEL} on.`, 409)
    ask(service, pair, user._id, relationType)
    return { status: statusFor(pair, user._id) }
  })
  // Only a literal `true` is a yes; a missing field or the text "true" counts as a no. Where no
  // pair exists, `stale` refuses before `answer` runs.
  route('POST /relationships/:userId/respond', ({ user, params, body }) =>
    answer(service, findPair(db, user._id, params.userId) ?? stale(), user._id, body.accept === true),
  )
  route('POST /relationships/:userId/cancel', ({ user, params }) =>
    withdraw(findPair(db, user._id, params.userId), user._id),
  )
  route('DELETE /relationships/:userId', ({ user, params }) =>
    part(service, coupleOf(service, user._id, params.userId), user._id),
  )

  route('POST /relationships/:userId/profile-bind', ({ user: { _id }, params, body }) => {
    const couple = coupleOf(service, _id, params.userId)
    // This stands before the level check, so a couple below that level can still take itself off
    // the profile.
    if (body.op === 'del') return void couple.bond.shownBy.delete(_id)
    if (levelOf(couple) < SHOWING_LEVEL) refuse('LEVEL_TOO_LOW', `Couples show it from level ${SHOWING_LEVEL} on.`, 409)
    show(db, couple, _id)
  })
  route('POST /relationships/:userId/card', ({ user: { _id }, params, body }) => {
    const { shownBy, hiddenBy } = coupleOf(service, _id, params.userId).bond
    if (body.op === 'show') return void hiddenBy.delete(_id)
    // Hiding also ends showing, since the same person can't do both. Each side changes only its
    // own entry, and a later 'show' lifts the hiding without putting the couple back on the
    // profile.
    hiddenBy.add(_id)
    shownBy.delete(_id)
  })
}

/** One of the two is gone. Coins that wait for an answer come back. */
function endPair(service: Service, pair: PairRecord): void {
  if (pair.bond) giveAllBack(service, pair.bond)
  // `withdrawToken` deletes from this map during the loop, hence the copy. It refuses anybody but
  // the buyer, so each token is withdrawn in the name of its own `from`.
  for (const { from, relateType } of [...pair.tokens.values()]) withdrawToken(service, pair, from, relateType)
  // Their ends would still be told.
  pair.guards.clear()
  // Timers and awaited answers may still hold this record after it has left the table. They look
  // into its maps before they act, so it has to be emptied and not merely deleted.
  service.db.pairs.delete(pair._id)
}

/**
 * `refuse` never returns, so callers can use `bond` without checking for it.
 */
export function coupleOf({ db }: Service, one: string, other: string): Couple {
  const pair = findPair(db, one, other)
  return isCouple(pair) ? pair : refuse('NOT_BONDED', 'You are no couple.', 409)
}

/** Who could ask each other is close. */
const isClose = (pair: PairRecord) => isCouple(pair) || levelOf(pair) >= ASKING_LEVEL

/** What the viewer may see of somebody's relations, the closest first. */
function relationsOf(
  { db }: Service,
  ownerId: string,
  viewerId: string,
  isMeant: (pair: PairRecord) => boolean,
): CoupleRelation[] {
  // The owner sees hidden couples too, marked `hidden`. Everybody else loses them, even the other
  // half of the couple. Pairs without a bond have nothing to hide and pass.
  return pairsOf(db, ownerId)
    .filter((pair) => isMeant(pair) && (ownerId === viewerId || !pair.bond?.hiddenBy.has(ownerId)))
    .sort((one, other) => other.heat - one.heat)
    .flatMap((pair) => {
      // An empty array makes `flatMap` drop the row, both for partners who are gone and for those
      // in hiding.
      const partner = db.people.get(partnerIn(pair, ownerId))
      // Others learn nothing of those who hide.
      if (!partner || (isHidden(partner) && !pair.people.includes(viewerId))) return []
      const { _id, username, profilePicture, equippedFrameUrl } = partner
      const { bond } = pair
      return {
        relationshipId: pair._id,
        partner: { _id, username, profilePicture, equippedFrameUrl },
        points: pair.heat,
        level: levelOf(pair),
        relationType: bond?.type ?? null,
        status: bond ? 'bonded' : 'close',
        bondedAt: bond ? new Date(bond.since).toISOString() : null,
        hidden: bond?.hiddenBy.has(ownerId) ?? false,
        profileBound: bond?.shownBy.has(ownerId) ?? false,
      }
    })
}
