import type { CoupleStatus } from '@protocol/relations'
import type { Db } from '../core/db'
import type { Guard, WaitingToken } from './guards'

export type TaskKey = 'message' | 'roomTime' | 'giftBonus'

/** Something paid for that the partner has to agree to. Its end gives the coins back. */
export type Offer = { from: string; key: string; price: number; callOff: () => void }
export type OfferKind = 'upgrade' | 'type'

/** What there is between two people who are a couple. All of it ends with the couple. */
export type Bond = {
  since: number
  /** Such as "bestie". */
  type: string | null
  /** Who shows the couple on the own profile and seat, and who keeps it to themselves. */
  shownBy: Set<string>
  hiddenBy: Set<string>
  /** The paid one that runs, or has run. */
  upgrade?: { key: string; endsAt: number }
  offers: Partial<Record<OfferKind, Offer>>
}

/** What two people are to each other. Their heat outlasts the couple. */
export type PairRecord = {
  _id: string
  people: readonly [string, string]
  heat: number
  /** A question to be a couple, and as what. */
  request?: { from: string; type: string | null }
  bond?: Bond
  /** How they watch over each other, by type of relation, and the tokens that wait for an answer. */
  guards: Map<number, Guard>
  tokens: Map<number, WaitingToken>
  /** The type that is shown of these relations. */
  shownGuard?: number
  areConfidants?: boolean
  /** Who has asked for that, and waits. */
  confidantAskedBy?: string
  /** How far they came with their tasks on that day. */
  tasks?: { day: string } & Partial<Record<TaskKey, number>>
}

/** Two who are a couple. */
export type Couple = PairRecord & { bond: Bond }

declare module '../core/db' {
  interface Db {
    /** By `_id`. */
    pairs: Map<string, PairRecord>
  }
}

/** From how much heat on each level is reached. */
export const levels = [0, 500, 1500, 5000, 50_000, 500_000]
export const ASKING_LEVEL = 3
export const SHOWING_LEVEL = 4
/** Only couples get further. */
export const HEAT_WITHOUT_BOND = 4999

export const levelOf = ({ heat }: PairRecord): number => levels.findLastIndex((min) => heat >= min) + 1
export const heatOf = (level: number): number => levels[Math.min(level, levels.length) - 1] ?? 0

const idFor = (one: string, other: string) => [one, other].sort().join('-')

export const newPair = (one: string, other: string, more: Partial<PairRecord> = {}): PairRecord => ({
  _id: idFor(one, other),
  people: [one, other],
  heat: 0,
  guards: new Map(),
  tokens: new Map(),
  ...more,
})

export const newBond = (since: number, type: string | null = null): Bond => ({
  since,
  type,
  shownBy: new Set(),
  hiddenBy: new Set(),
  offers: {},
})

export const findPair = ({ pairs }: Pick<Db, 'pairs'>, one: string, other: string): PairRecord | undefined =>
  pairs.get(idFor(one, other))

/** Kept from now on, if it wasn't yet. */
export function pairOf(db: Pick<Db, 'pairs'>, one: string, other: string): PairRecord {
  const pair = findPair(db, one, other) ?? newPair(one, other)
  db.pairs.set(pair._id, pair)
  return pair
}

export const pairsOf = ({ pairs }: Db, userId: string): PairRecord[] =>
  [...pairs.values()].filter(({ people }) => people.includes(userId))

export const partnerIn = ({ people: [one, other] }: PairRecord, userId: string): string =>
  one === userId ? other : one

export const isCouple = (pair: PairRecord | undefined): pair is Couple => pair?.bond !== undefined

/** On their profile and seat, in place of any other. */
export function show(db: Db, couple: Couple, userId: string): void {
  for (const { bond } of pairsOf(db, userId)) bond?.shownBy.delete(userId)
  couple.bond.shownBy.add(userId)
  couple.bond.hiddenBy.delete(userId)
}

export function statusFor(pair: PairRecord | undefined, userId: string): CoupleStatus {
  if (isCouple(pair)) return 'bonded'
  if (!pair?.request) return 'none'
  return pair.request.from === userId ? 'pending_sent' : 'pending_received'
}

export function warm(pair: PairRecord, heat: number): void {
  const sum = pair.heat + heat
  pair.heat = isCouple(pair) ? sum : Math.max(pair.heat, Math.min(sum, HEAT_WITHOUT_BOND))
}

/** The paid upgrade, while it runs. */
export const upgradeOf = (pair: PairRecord, now: number) =>
  pair.bond?.upgrade && pair.bond.upgrade.endsAt > now ? pair.bond.upgrade : undefined
