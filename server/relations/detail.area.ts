/*
 * Gathers what the page of two people shows: their status, level and heat, the bond, the upgrade,
 * open invites and daily tasks. Each route looks up the pair, or makes a new one for two who have
 * none, and reads it from the side of the signed-in user. That side decides who the partner is and
 * whether an invite counts as one's own. Nothing here changes a bond or an offer.
 */
import type { SessionUser } from '@protocol/auth'
import type { RelationshipDetail, SaleInvite, TypeInvite } from '@protocol/relations'
import type { Area, Service } from '../core/service'
import { DAY_MS, TYPE_PRICE } from './offers'
import {
  ASKING_LEVEL,
  findPair,
  HEAT_WITHOUT_BOND,
  isCouple,
  levelOf,
  levels,
  newPair,
  type PairRecord,
  pairsOf,
  partnerIn,
  SHOWING_LEVEL,
  statusFor,
  upgradeOf,
} from './pairs'
import { coupleLabel, coupleTypes } from './relateNames'
import { tasksOf } from './tasks'
import { upgradeLabel, upgrades } from './upgrades'

/** All that the page of two people shows. */
export const area: Area = (service) => {
  const { clock, db, route } = service
  // Strangers have a page, too.
  const between = (user: SessionUser, other: string) => findPair(db, user._id, other) ?? newPair(user._id, other)

  route('GET /relationships/detail/:userId', ({ user, params }) =>
    detailFor(service, between(user, params.userId), user),
  )
  route('GET /relationships/tasks/:userId', ({ user, params }) => ({
    tasks: tasksOf(between(user, params.userId), clock.now()),
  }))
}

function detailFor(service: Service, pair: PairRecord, { _id }: SessionUser): RelationshipDetail {
  const { bond, heat } = pair
  // Levels count from 1 and the list of thresholds from 0, so `levels[level]` is already the start
  // of the next one. At 1490 points the level is 2, and `levels[2]` gives 1500. On the highest
  // level there is no entry, and null is sent.
  const level = levelOf(pair)
  // This looks through all pairs of the viewer, as the couple on the profile may be one with
  // somebody else than the person on this page.
  const shown = pairsOf(service.db, _id).find((each) => each.bond?.shownBy.has(_id))
  return {
    status: statusFor(pair, _id),
    points: heat,
    level,
    thresholds: levels.map((min, place) => ({ level: place + 1, min })),
    nextThreshold: levels[level] ?? null,
    cpInviteLevel: ASKING_LEVEL,
    bindLevel: SHOWING_LEVEL,
    partner: shortRecord(service, partnerIn(pair, _id)),
    relationType: bond?.type ?? null,
    relationTypes: coupleTypes.map((key, place) => ({ key, order: place + 1, label: coupleLabel(key) })),
    bondedAt: bond ? new Date(bond.since).toISOString() : null,
    heatCapped: !isCouple(pair) && heat >= HEAT_WITHOUT_BOND,
    heatCapMax: HEAT_WITHOUT_BOND,
    profileBound: bond?.shownBy.has(_id) ?? false,
    myProfilePartner: (shown && shortRecord(service, partnerIn(shown, _id))) ?? null,
    upgradeEnabled: true,
    ...saleFor(pair, _id, service.clock.now()),
    typeChangeEnabled: true,
    typeChangePrice: TYPE_PRICE,
    typeInvite: typeInviteFor(pair, _id),
  }
}

function shortRecord({ db }: Service, userId: string) {
  const person = db.people.get(userId)
  // A partner may be gone. For the couple on the profile this ends up as null.
  if (!person) return undefined
  const { _id, username, profilePicture, equippedFrameUrl } = person
  return { _id, username, profilePicture, equippedFrameUrl }
}

/** The upgrade that runs, and the one that waits for an answer. */
export function saleFor(pair: PairRecord, userId: string, now: number) {
  const running = upgradeOf(pair, now)
  // A day that has begun counts in full: with nine days and one hour left, 10 are shown, and the
  // last hour still shows 1. Zero means that no upgrade runs.
  return {
    saleType: running?.key ?? null,
    saleLabel: running && upgradeLabel(running.key),
    saleDaysLeft: running ? Math.ceil((running.endsAt - now) / DAY_MS) : 0,
    saleInvite: saleInviteFor(pair, userId),
  }
}

function saleInviteFor({ bond }: PairRecord, userId: string): SaleInvite | null {
  const made = bond?.offers.upgrade
  if (!made) return null
  const { key, price, from } = made
  // Label and days come from the list of upgrades and stay undefined if the key isn't in it. The
  // price is the one kept in the offer itself.
  const { label, days } = upgrades.find((each) => each.key === key) ?? {}
  return { mine: from === userId, saleType: key, label, price, days }
}

function typeInviteFor({ bond }: PairRecord, userId: string): TypeInvite | null {
  const made = bond?.offers.type
  // `mine` tells the two sides apart: the one who asked can only wait or cancel, the other one
  // answers.
  return made ? { mine: made.from === userId, toType: made.key, label: coupleLabel(made.key) } : null
}
