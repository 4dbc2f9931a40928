/*
 * Buttons with which the operator drives guardian relations without waiting for days or for other
 * people. The signed-in user is one half of the pair, and the other half is found by name. Tokens
 * and confidants take the same functions as real requests, while value, deadline and forming write
 * to the guard directly and cost no coins. Whatever sets or shortens a deadline here also has to
 * call `endInTime`, or the relation would not end when it should.
 */
import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { namedRooms } from '../room/namedRooms'
import { answerConfidant, askToConfide } from './confidants'
import { answerToken, buyToken, endInTime, withdrawToken } from './guardianDeals'
import { type Guard, guardianTokens, tierOf, valueOfTier } from './guards'
import { DAY_MS } from './offers'
import { type PairRecord, pairOf } from './pairs'
import { relateNames } from './relateNames'
import { guardiansFor } from './sampleGuardians'
import { tellOfGuardian } from './tellOfPairs'

const GROUP = 'Guardians'
const relations = Object.values(relateNames)
/**
 * Object keys are strings, so the type found by its name is turned back into a number.
 */
const typeOf = (name: string) => Number(Object.keys(relateNames).find((type) => relateNames[Number(type)] === name))

/**
 * The order is that of `guardianTokens`, because a text's place serves as its `giftId` later. Two
 * equal texts would both lead to the first token.
 */
const tokens = guardianTokens.map(({ relateType, days, price }) => `${relateNames[relateType]}, ${days} days, ${price}`)

/** What the operator does with guardians. Apps learn it with the next look, or by what they are told. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  const { find, names } = namedRooms(db)

  function pairWith({ _id }: SessionUser, name: string): PairRecord {
    const other = idOf(name)
    // A pair needs two different people who exist. Later steps rely on this check.
    if (!db.people.has(other) || other === _id) refuse('NO_PERSON', `They can't watch over "${name}".`)
    return pairOf(db, _id, other)
  }
  /** As it is, or for a week from now on. */
  function guardIn(pair: PairRecord, type: number): Guard {
    const now = clock.now()
    const known = pair.guards.get(type)
    if (known) return known
    const guard = { type, value: 0, since: now, endsAt: now + 7 * DAY_MS }
    pair.guards.set(type, guard)
    // A guard made here skips `hold`, so it needs its timer from this call.
    endInTime(service, pair, guard)
    return guard
  }

  control.add({
    area: GROUP,
    label: 'Token for somebody',
    fields: () => ({ with: 'ayse', does: ['apply', 'accept', 'refuse', 'withdraw'], token: tokens }) as const,
    runFor(user, { with: name, does, token }) {
      const pair = pairWith(user, name)
      // A text that isn't in the list gives -1, for which `buyToken` finds no token and refuses.
      const giftId = tokens.indexOf(token)
      const relateType = guardianTokens[giftId]?.relateType ?? 0
      // This is a real purchase: the user's coins are taken, and one token of that type may wait
      // at a time.
      if (does === 'apply') buyToken(service, pair, user, { relateType, giftId })
      else if (does === 'withdraw') withdrawToken(service, pair, user._id, relateType)
      else answerToken(service, pair, user._id, relateType, does === 'accept')
    },
  })
  control.add({
    area: GROUP,
    label: 'Value of a guardian',
    // Begins the relation if there is none.
    fields: () => ({ with: 'can', relation: relations, value: 3500 }),
    runFor(user, { with: name, relation, value }) {
      // The guard in the map is changed in place, so the next look at it finds the new value.
      // Negative input becomes 0.
      guardIn(pairWith(user, name), typeOf(relation)).value = Math.max(0, value)
    },
  })
  control.add({
    area: GROUP,
    label: 'Days left of a guardian',
    // Below 0 its deadline is past. A day later it ends.
    fields: () => ({ with: 'can', relation: relations, days: 0 }),
    runFor(user, { with: name, relation, days }) {
      const pair = pairWith(user, name)
      const guard = guardIn(pair, typeOf(relation))
      guard.endsAt = clock.now() + days * DAY_MS
      // The earlier timer may be set for a later day, so a nearer deadline needs a new one. With 0
      // days the end comes a day from now, with -1 it is due at once. The older timer then finds
      // the guard gone and does nothing.
      endInTime(service, pair, guard)
    },
  })
  control.add({
    area: GROUP,
    label: 'Ask to be a confidant',
    fields: () => ({ with: 'ayse', does: ['ask', 'accept', 'refuse'] }) as const,
    runFor(user, { with: name, does }) {
      const pair = pairWith(user, name)
      if (does === 'ask') askToConfide(service, pair, user._id)
      else answerConfidant(service, pair, user._id, does === 'accept')
    },
  })
  control.add({
    area: GROUP,
    label: 'Many guardians',
    fields: () => ({ count: 400 }),
    runFor({ _id }, { count }) {
      // The user is taken out before the cut, so the count isn't one short. A smaller crowd gives
      // fewer guardians.
      const others = [...db.crowd.keys()].filter((id) => id !== _id).slice(0, count)
      for (const { pair, guard } of guardiansFor(db, _id, others, clock.now())) endInTime(service, pair, guard)
    },
  })
  control.add({
    area: GROUP,
    label: 'Guardian formed',
    // Told in that room, wherever the two are.
    fields: () => ({ room: names(), for: 'can', level: 7, relation: relations }),
    runFor(user, { room, for: name, level, relation }) {
      const pair = pairWith(user, name)
      const guard = guardIn(pair, typeOf(relation))
      // The value has to be set before the news goes out, since the level told is worked out from
      // the guard and not taken from the field.
      guard.value = valueOfTier(level)
      // `pairWith` has already refused names without a person, which is what makes this cast hold.
      const other = db.people.get(idOf(name)) as SessionUser
      tellOfGuardian(service, find(room), [user, other], { relateType: guard.type, relateLevel: tierOf(guard) })
    },
  })
}
