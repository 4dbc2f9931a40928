import type { GiftItem } from '@protocol/gifts'
import type { GiftSendOutcome, GiftSendSnapshot } from './giftTypes'

/** So long a combo waits for the next tap. */
export const COMBO_DURATION_MS = 6000
/** Between the starts of two requests, however fast somebody taps. */
const PACE_MS = 1000

/** The same gift again and again, to the same people. A tap moves from `queued` over `inFlight` to `sent`. */
export type Combo = {
  snap: GiftSendSnapshot
  /** Further taps count. A closed combo only sends what it has. */
  isOpen: boolean
  /** The gift that opened it is the first. */
  sent: number
  inFlight: number
  queued: number
  /** Coins as the server last told them in this combo. */
  balance: number | null
  /** The coins have run out: what is on its way is all they can still pay. */
  isLastTry: boolean
  requestedAt: number
  endsAt: number
  /** One more at each new countdown. */
  countdownToken: number
}

export type ComboEvent =
  | { type: 'started'; snap: GiftSendSnapshot; balance: number | null }
  | { type: 'tapped' }
  | { type: 'answered'; outcome: GiftSendOutcome }
  | { type: 'closed' }
  /** The moment of `wakesAt` has come. */
  | { type: 'woke' }

export type ComboStep = {
  combo: Combo | null
  /** Send the snapshot this many times, in one request. */
  send?: number
  /** Tell them that their coins don't suffice. */
  isShort?: boolean
}

/** Coins, for all who get it. */
export const costOf = ({ gift, quantity, recipientIds }: GiftSendSnapshot) =>
  (gift.coinPrice ?? 0) * quantity * recipientIds.length

/** Choices with the same key are the same wish. */
export const comboKey = (gift: GiftItem | null | undefined, quantity: number, recipientIds: readonly string[]) =>
  [gift?._id ?? gift?.id ?? '', quantity, recipientIds.join(',')].join('|')

/** What the button shows. It never falls: a tap that is paid only changes its place. */
export const comboCount = ({ sent, inFlight, queued }: Combo) => sent + inFlight + queued

/** When something is due though nothing happens. While a request runs, its answer decides. */
export function wakesAt({ inFlight, queued, requestedAt, endsAt }: Combo): number | null {
  if (inFlight > 0) return null
  return queued > 0 ? requestedAt + PACE_MS : endsAt
}

export function changeCombo(combo: Combo | null, event: ComboEvent, now: number): ComboStep {
  if (event.type === 'started') return { combo: openCombo(event.snap, event.balance, now) }
  if (!combo) return { combo }
  switch (event.type) {
    case 'tapped':
      return tap(combo, now)
    case 'answered':
      return answer(combo, event.outcome, now)
    case 'closed':
      return settle({ ...combo, isOpen: false }, now)
    case 'woke':
      return settle(combo, now)
  }
}

function openCombo(snap: GiftSendSnapshot, balance: number | null, now: number): Combo {
  const taps = { sent: 1, inFlight: 0, queued: 0 }
  const times = { requestedAt: now, endsAt: now + COMBO_DURATION_MS, countdownToken: 1 }
  return { snap, isOpen: true, isLastTry: false, balance, ...taps, ...times }
}

function tap(combo: Combo, now: number): ComboStep {
  if (!combo.isOpen) return { combo }
  const unpaid = combo.queued + combo.inFlight + 1
  if (combo.balance !== null && unpaid * costOf(combo.snap) > combo.balance) {
    return { ...settle({ ...combo, isOpen: false }, now), isShort: true }
  }
  return settle(restart({ ...combo, queued: combo.queued + 1 }, now), now)
}

function answer(combo: Combo, outcome: GiftSendOutcome, now: number): ComboStep {
  if (combo.isLastTry) return { combo: null, isShort: true }
  if (outcome.ok) {
    const paid = { ...combo, sent: combo.sent + combo.inFlight, inFlight: 0, balance: outcome.newBalance }
    return settle(combo.isOpen ? restart(paid, now) : paid, now)
  }
  const affordable = outcome.insufficient ? affordableTaps(combo, outcome.available) : 0
  if (affordable < 1 || affordable >= combo.inFlight) return { combo: null, isShort: outcome.insufficient }
  return { combo: { ...combo, isOpen: false, isLastTry: true, requestedAt: now }, send: affordable }
}

/** Sends what waits, if it may go by now, or ends what has nothing left to do. */
function settle(combo: Combo, now: number): ComboStep {
  if (combo.inFlight > 0) return { combo }
  if (combo.queued === 0) return { combo: combo.isOpen && now < combo.endsAt ? combo : null }
  if (now < combo.requestedAt + PACE_MS) return { combo }
  return { combo: { ...combo, queued: 0, inFlight: combo.queued, requestedAt: now }, send: combo.queued }
}

const restart = (combo: Combo, now: number): Combo => ({
  ...combo,
  endsAt: now + COMBO_DURATION_MS,
  countdownToken: combo.countdownToken + 1,
})

function affordableTaps(combo: Combo, available: number | null): number {
  const cost = costOf(combo.snap)
  return available !== null && cost > 0 ? Math.floor(available / cost) : 0
}
