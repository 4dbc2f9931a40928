import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { settle } from '../wallet/settle'
import { END_PRICE, type Guard, guardianTokens, removeGuard, tierOf, type WaitingToken } from './guards'
import { charge, DAY_MS } from './offers'
import { type PairRecord, partnerIn } from './pairs'
import { relateNames } from './relateNames'
import { tellOfGuardian } from './tellOfPairs'
import { awaitAnswer, stale } from './waiting'

// Somebody buys a token to watch over somebody else. The coins are taken at once, and wait for the answer.

/** How histories of coins and news call it. */
const ROW = 'Guardian'
const nameOf = (type: number): string => relateNames[type] ?? ''

type Wish = { relateType?: number; giftId?: number }

/** `giftId`: the token's place in the list. While such a relation is active, it lasts longer at once. */
export function buyToken(
  service: Service,
  pair: PairRecord,
  user: SessionUser,
  { relateType, giftId = -1 }: Wish,
): void {
  const token = guardianTokens[giftId]
  // People pay what they have confirmed.
  if (!token || token.relateType !== relateType) refuse('VALIDATION_ERROR', 'There is no such token.')
  if (pair.tokens.has(relateType)) refuse('PENDING_INVITE', 'Something still waits for an answer.', 409)
  charge(service, user, token.price, ROW, nameOf(relateType))
  const bought = { ...token, from: user._id }
  if (pair.guards.has(relateType)) extend(service, pair, bought)
  else apply(service, pair, bought)
}

function extend(service: Service, pair: PairRecord, token: WaitingToken): void {
  const { days, from } = token
  hold(service, pair, token)
  notify(service, partnerIn(pair, from), {
    type: 'guardian_accepted',
    from,
    title: ROW,
    message: `${days} more days together 🛡️`,
  })
}

function apply(service: Service, pair: PairRecord, token: WaitingToken): void {
  const { from, relateType } = token
  const to = partnerIn(pair, from)
  pair.tokens.set(relateType, token)
  notify(service, to, {
    type: 'guardian_request',
    from,
    title: ROW,
    message: 'Would you like me to watch over you? 🛡️',
  })
  awaitAnswer(service, to, (accept) => {
    if (pair.tokens.get(relateType) === token) answerToken(service, pair, to, relateType, accept)
  })
}

export function answerToken(service: Service, pair: PairRecord, by: string, type: number, accept: boolean): void {
  const token = pair.tokens.get(type)
  if (!token || token.from === by) stale()
  if (accept) {
    pair.tokens.delete(type)
    hold(service, pair, token)
  } else giveBack(service, pair, token)
  notify(service, token.from, {
    type: accept ? 'guardian_accepted' : 'guardian_declined',
    from: by,
    title: ROW,
    message: accept ? 'They said yes 🛡️' : 'They said no. Your coins are back.',
  })
}

export function withdrawToken(service: Service, pair: PairRecord, by: string, type: number): void {
  const token = pair.tokens.get(type)
  if (token?.from !== by) stale()
  giveBack(service, pair, token)
}

function giveBack(service: Service, pair: PairRecord, { from, price, relateType }: WaitingToken): void {
  pair.tokens.delete(relateType)
  settle(service, from, price, ROW, nameOf(relateType))
}

/** From now on, or longer than before. A room in which both are hears of a beginning. */
export function hold(service: Service, pair: PairRecord, { days, from, price, relateType: type }: WaitingToken): void {
  const now = service.clock.now()
  const known = pair.guards.get(type)
  if (known) {
    known.endsAt = Math.max(known.endsAt, now) + days * DAY_MS
    known.value += price
    return
  }
  const guard = { type, value: price, since: now, endsAt: now + days * DAY_MS }
  pair.guards.set(type, guard)
  endInTime(service, pair, guard)
  const { people, rooms } = service.db
  const room = [...rooms.values()].find((each) => pair.people.every((id) => each.people.has(id)))
  const [sender, receiver] = [people.get(from), people.get(partnerIn(pair, from))]
  if (!room || !sender || !receiver) return
  tellOfGuardian(service, room, [sender, receiver], { relateType: type, relateLevel: tierOf(guard) })
}

/** A day after its deadline a relation ends by itself. To be called again when the deadline comes nearer. */
export function endInTime(service: Service, pair: PairRecord, guard: Guard): void {
  const { clock } = service
  clock.at(guard.endsAt + DAY_MS, () => {
    if (pair.guards.get(guard.type) !== guard) return
    // Somebody has made it last longer.
    if (clock.now() < guard.endsAt + DAY_MS) return endInTime(service, pair, guard)
    removeGuard(pair, guard.type)
    for (const id of pair.people) tellOfEnd(service, id, partnerIn(pair, id))
  })
}

/** Its value is lost for both. */
export function endGuard(service: Service, pair: PairRecord, user: SessionUser, type: number): void {
  if (!pair.guards.has(type)) stale()
  charge(service, user, END_PRICE, ROW, nameOf(type))
  removeGuard(pair, type)
  tellOfEnd(service, partnerIn(pair, user._id), user._id)
}

const tellOfEnd = (service: Service, to: string, from: string) =>
  notify(service, to, { type: 'guardian_ended', from, title: ROW, message: 'Your time together is over.' })
