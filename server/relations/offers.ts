/*
 * Sells couples an upgrade or a type of relationship. The coins leave the buyer at once, and the
 * offer waits in the bond, at most one of each kind, until the partner answers, the buyer
 * withdraws it, the couple parts or its time runs out. Each of these ends goes through `take`,
 * which clears the slot and stops the timer, so coins are returned or spent once. More days of an
 * upgrade that already runs need no answer.
 */
import type { SessionUser } from '@protocol/auth'
import type { PaidAnswer } from '@protocol/relations'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { settle } from '../wallet/settle'
import { type Bond, type Couple, type Offer, type OfferKind, type PairRecord, partnerIn, upgradeOf } from './pairs'
import { coupleLabel, coupleTypes } from './relateNames'
import { upgradeLabel, upgrades } from './upgrades'
import { awaitAnswer, checkMayAsk, stale } from './waiting'

// What couples pay for. The coins are taken at once, and wait with the question for the partner's answer.

export const DAY_MS = 86_400_000
export const OFFER_HOURS = 72
export const TYPE_PRICE = 200

/** How histories of coins and notifications call it. */
const kinds: Record<OfferKind, { row: string; nameOf: (key: string) => string }> = {
  upgrade: { row: 'Couple upgrade', nameOf: upgradeLabel },
  type: { row: 'Relationship type', nameOf: coupleLabel },
}

/** More days of the upgrade that runs hold at once. */
export function buyUpgrade(service: Service, couple: Couple, user: SessionUser, wanted: string): PaidAnswer {
  const { bond } = couple
  // Holds for renewals as well: while any upgrade waits for an answer, the running one can't be
  // prolonged.
  if (bond.offers.upgrade) stillWaits()
  const { key, price, days } = upgrades.find((each) => each.key === wanted) ?? stale()
  // One that has run out counts as none, so buying the same again needs the partner's yes.
  const running = upgradeOf(couple, service.clock.now())
  if (running?.key !== key) return offer(service, couple, user, { kind: 'upgrade', key, price })
  // Comes before the days are added, for too few coins break off here and `endsAt` must stay as it
  // was.
  pay(service, user, price, 'upgrade', key)
  // Counted from the old end and not from now, so days that are left aren't lost.
  running.endsAt += days * DAY_MS
  return { result: 'RENEWED' }
}

export function buyType(service: Service, couple: Couple, user: SessionUser, key: string): PaidAnswer {
  const { offers, type } = couple.bond
  if (offers.type) stillWaits()
  // Refuses words that couples don't have, and the type they already are, before any coins move.
  if (!coupleTypes.includes(key) || key === type) stale()
  return offer(service, couple, user, { kind: 'type', key, price: TYPE_PRICE })
}

function stillWaits(): never {
  return refuse('PENDING_INVITE', 'Something still waits for an answer.', 409)
}

function pay(service: Service, user: SessionUser, price: number, kind: OfferKind, key: string): void {
  const { row, nameOf } = kinds[kind]
  charge(service, user, price, row, nameOf(key))
}

/** For what two people have together. `row` and `notes`: how the history of coins calls it. */
export function charge(
  service: Service,
  { _id, wallets }: SessionUser,
  price: number,
  row: string,
  notes: string,
): void {
  // No wallet counts as 0 coins. A balance equal to the price is enough: 200 coins buy a type for
  // 200.
  const available = wallets?.yuvoCoins ?? 0
  if (available < price) refuse('INSUFFICIENT_BALANCE', 'Not enough coins.', 400, { required: price, available })
  settle(service, _id, -price, row, notes)
}

type Wish = { kind: OfferKind; key: string; price: number }

function offer(service: Service, couple: Couple, user: SessionUser, { kind, key, price }: Wish): PaidAnswer {
  const { clock } = service
  const { bond } = couple
  const to = partnerIn(couple, user._id)
  // Before `pay`, so that a question that may not be asked costs nothing.
  checkMayAsk(service.db, user._id, to)
  pay(service, user, price, kind, key)
  // After 72 hours the buyer gets the coins back. The timer doesn't check whose offer it finds,
  // and relies on `take` having stopped it if the offer ended earlier.
  const callOff = clock.at(clock.now() + OFFER_HOURS * 3_600_000, () => {
    giveBack(service, bond, kind)
    tell(service, user._id, to, kind, 'No answer came. Your coins are back.')
  })
  const made: Offer = { from: user._id, key, price, callOff }
  bond.offers[kind] = made
  tell(service, to, user._id, kind, 'Would you like that for the two of you? 💞')
  // Compares the offer itself and not just its kind: an answer meant for an earlier offer must not
  // settle a newer one in the same slot.
  awaitAnswer(service, to, (accept) => bond.offers[kind] === made && answerOffer(service, couple, to, kind, accept))
  return { result: 'INVITE_CREATED' }
}

/** No other type of notification leads to the page of the two. */
const tell = (service: Service, to: string, from: string, kind: OfferKind, message: string) =>
  notify(service, to, { type: 'couple_request', from, title: kinds[kind].row, message })

/** Nothing calls on it any more. */
function take(bond: Bond, kind: OfferKind): Offer {
  const made = bond.offers[kind] ?? stale()
  // A timer left running would later hit the next offer of this kind, or find none.
  made.callOff()
  delete bond.offers[kind]
  return made
}

function giveBack(service: Service, bond: Bond, kind: OfferKind): void {
  // The price kept in the offer is returned, so a new price list doesn't change what comes back.
  const { from, key, price } = take(bond, kind)
  const { row, nameOf } = kinds[kind]
  settle(service, from, price, row, nameOf(key))
}

export function giveAllBack(service: Service, bond: Bond): void {
  // Must run while the bond still exists, since the offers are stored nowhere else.
  for (const kind of ['upgrade', 'type'] as const) if (bond.offers[kind]) giveBack(service, bond, kind)
}

export function answerOffer(
  service: Service,
  pair: PairRecord | undefined,
  by: string,
  kind: OfferKind,
  accept: boolean,
): void {
  const bond = pair?.bond
  const made = bond?.offers[kind]
  // The buyer can't answer their own offer. One already answered or withdrawn is no longer in the
  // slot and ends here too.
  if (!bond || !made || made.from === by) stale()
  const { from } = made
  if (accept) hold(take(bond, kind), bond, kind, service.clock.now())
  else giveBack(service, bond, kind)
  tell(service, from, by, kind, accept ? 'They said yes 💗' : 'They said no. Your coins are back.')
}

/** From now on. Days of another upgrade that still runs are lost. */
function hold({ key }: Offer, bond: Bond, kind: OfferKind, now: number): void {
  // A new type simply replaces the old one.
  if (kind === 'type') bond.type = key
  else bond.upgrade = { key, endsAt: now + (upgrades.find((each) => each.key === key)?.days ?? 0) * DAY_MS }
}

export function withdrawOffer(service: Service, pair: PairRecord | undefined, by: string, kind: OfferKind): void {
  // Without a pair, a bond or an offer the left side is undefined, which is nobody's id. Only the
  // buyer gets past this.
  if (pair?.bond?.offers[kind]?.from !== by) stale()
  giveBack(service, pair.bond, kind)
}
