/*
 * Answers requests about guardians and confidants, and lets simulated people form relations in
 * watched rooms. Handlers find the record two people share and pass it on to the deal and
 * confidant functions; only setting the shown card changes the record right here. Buying a token
 * may create that record, while the other changes need one that exists.
 */
import { CLOSE_FRIEND_OP, GUARDIAN_OP } from '@protocol/guardians'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { anyOf } from '../room/guests'
import { answerConfidant, askToConfide, endConfidants } from './confidants'
import { answerToken, buyToken, endGuard, hold, withdrawToken } from './guardianDeals'
import { guardiansOf, relationsBetween } from './guardianRecords'
import { guardianConfig, guardianTokens } from './guards'
import { findPair, pairOf } from './pairs'
import { checkMayAsk, stale } from './waiting'

const MINUTE = 60_000

/** Who watches over whom. */
export const area: Area = (service) => {
  const { bots, db, push, route } = service
  // Two without a record end in `stale()`, so a mistaken answer or withdrawal never stores an
  // empty pair.
  const between = (one: string, other: string) => findPair(db, one, other) ?? stale()

  route('GET /guardian/config', () => guardianConfig)
  // A missing or unreadable `startIndex` becomes NaN and then 0, "-5" is raised to 0, and "20.7"
  // is cut to 20.
  route('GET /guardian/user/:userId', ({ user, params: { userId, startIndex } }) =>
    guardiansOf(db, userId, user._id, Math.max(0, Math.floor(Number(startIndex)) || 0)),
  )
  route('GET /guardian/pair/:userId', ({ user, params }) => ({
    relations: relationsBetween(db, user._id, params.userId),
  }))

  route(
    'POST /guardian/relation-op',
    ({ user, body: { op, guardianUid, relateType = 0, giftId } }) => {
      const { _id } = user
      if (op === GUARDIAN_OP.APPLY) {
        // Stands before `pairOf`, which stores a new record at once; a refusal here leaves none
        // behind.
        checkMayAsk(db, _id, guardianUid)
        buyToken(service, pairOf(db, _id, guardianUid), user, { relateType, giftId })
      } else if (op === GUARDIAN_OP.ACCEPT || op === GUARDIAN_OP.REFUSE) {
        answerToken(service, between(_id, guardianUid), _id, relateType, op === GUARDIAN_OP.ACCEPT)
      } else if (op === GUARDIAN_OP.CANCEL) withdrawToken(service, between(_id, guardianUid), _id, relateType)
      else if (op === GUARDIAN_OP.DELETE) endGuard(service, between(_id, guardianUid), user, relateType)
      else refuse('VALIDATION_ERROR', 'There is nothing of that kind to do.')
      return {}
    },
    { repeat: () => ({ alreadyProcessed: true }) },
  )
  route('POST /guardian/close-friend', ({ user: { _id }, body: { opt, targetId } }) => {
    const pair = between(_id, targetId)
    if (opt === CLOSE_FRIEND_OP.APPLY) askToConfide(service, pair, _id)
    else if (opt === CLOSE_FRIEND_OP.DELETE) endConfidants(service, pair, _id)
    else answerConfidant(service, pair, _id, opt === CLOSE_FRIEND_OP.ACCEPT)
  })
  route('POST /guardian/set-card', ({ user, body: { targetId, relateType, isCard } }) => {
    const pair = between(user._id, targetId)
    if (!pair.guards.has(relateType)) stale()
    // `shownGuard` may only name a type that `guards` holds, hence the check above. Hiding a type
    // that isn't the shown one changes nothing.
    if (isCard) pair.shownGuard = relateType
    else if (pair.shownGuard === relateType) pair.shownGuard = undefined
  })

  // Now and then, in a room where somebody sees it.
  bots.add(
    () => MINUTE * (1 + Math.random()),
    () => {
      // Both guests must be in `db.crowd`, so nobody signed in is drawn into this. With fewer than
      // two of them, `other` stays undefined and no record is made.
      const room = anyOf([...db.rooms.values()].filter(({ _id }) => push.inRoom(_id).length > 0))
      const guests = [...(room?.people ?? [])].filter((id) => db.crowd.has(id))
      const one = anyOf(guests)
      const other = anyOf(guests.filter((id) => id !== one))
      const token = anyOf(guardianTokens)
      if (one && other && token) hold(service, pairOf(db, one, other), { ...token, from: one })
    },
  )
}
