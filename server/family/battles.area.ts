/*
 * Connects family battles and family calls to their routes and seeds both. Battles are turned into
 * records before they go out, and every present is passed on to the score, so fighting needs no
 * route of its own.
 */
import type { Area } from '../core/service'
import { onPresent } from '../room/onGift'
import { answerBattle, battleRecord, cancelBattle, invite, latestOf, score } from './battles'
import { callFamily, quotaOf } from './calls'
import { findFamily } from './families'
import { sampleBattles } from './sampleFamilies'

/** Families fight each other, and call their members into a room. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('familyBattles', () => sampleBattles(clock.now()))
  seed('familyCalls', () => new Map())

  route('GET /family/:familyId/battle', ({ params }) => {
    // An unknown family is refused, while one that never fought gets null.
    const battle = latestOf(db, findFamily(db, params.familyId)._id)
    return { battle: battle ? battleRecord(db, battle) : null }
  })
  route('POST /family/:familyId/battle', ({ user, params }) => ({
    battle: battleRecord(db, invite(service, user, params.familyId)),
  }))
  // Only a true boolean accepts; "true", 1 or nothing at all declines.
  route('POST /family/battle/:battleId/respond', ({ user, params, body }) =>
    answerBattle(service, user, params.battleId, body.accept === true),
  )
  route('POST /family/battle/:battleId/cancel', ({ user, params }) => cancelBattle(service, user, params.battleId))
  // Points go to the family of whoever receives the present, not of the sender. Without an active
  // battle nothing happens.
  onPresent(service, ({ to, coins }) => score(db, to._id, coins))

  route('GET /family/call/quota', ({ user }) => quotaOf(service, user))
  route('POST /family/call', ({ user, body }) => callFamily(service, user, body.roomId))
}
