import type { RoomCoupleData } from '@protocol/relations'
import { numberOf, recordsIn } from '@/core/records'
import type { SeatSlot } from '@/features/visit/roomTypes'

type Couple = {
  level: number
  type: string | null
  /** Those of the two who show it. */
  bound: readonly string[]
  /** One of them keeps it to themselves. */
  hidden?: boolean
}
type Bond = { level: number; relateType: number }
type Guardian = Bond & { closeFriend: boolean }

/** By the ids of both, in text order. */
export type PairTables = {
  couples: ReadonlyMap<string, Couple>
  confidants: ReadonlyMap<string, Bond>
  guardians: ReadonlyMap<string, Guardian>
}

export const noPairs: PairTables = { couples: new Map(), confidants: new Map(), guardians: new Map() }

const pairKey = (a: string, b: string): string => (a < b ? `${a}|${b}` : `${b}|${a}`)

function toTable<Entry extends { a: string; b: string }, Kept>(
  list: readonly Entry[] | undefined,
  keep: (entry: Entry) => Kept,
): ReadonlyMap<string, Kept> {
  return new Map(recordsIn(list).map((entry) => [pairKey(entry.a, entry.b), keep(entry)]))
}

/** The server's answer as tables to look pairs up in. */
export const toPairTables = ({ pairs, confidants, guardians }: Partial<RoomCoupleData>): PairTables => ({
  couples: toTable(pairs, ({ a, b, level, type, boundA, boundB, hidden }) => ({
    level: numberOf(level),
    type: type ?? null,
    bound: [...(boundA === true ? [a] : []), ...(boundB === true ? [b] : [])],
    hidden,
  })),
  confidants: toTable(confidants, ({ level, relateType }) => ({
    level: numberOf(level),
    relateType: numberOf(relateType),
  })),
  guardians: toTable(guardians, ({ relateLevel, relateType, closeFriend }) => ({
    level: numberOf(relateLevel),
    relateType: numberOf(relateType),
    closeFriend: Boolean(closeFriend),
  })),
})

export const couplePairInfo = ({ couples }: PairTables, a: string, b: string): Couple | null =>
  couples.get(pairKey(a, b)) ?? null

export const confidantLevel = ({ confidants }: PairTables, a: string, b: string): number =>
  confidants.get(pairKey(a, b))?.level ?? 0

/** Confidants guard each other too. */
export function guardianPairInfo({ guardians, confidants }: PairTables, a: string, b: string): Guardian | null {
  const confidant = confidants.get(pairKey(a, b))
  return guardians.get(pairKey(a, b)) ?? (confidant ? { ...confidant, closeFriend: true } : null)
}

const HEARTS = ['bestie', 'bfgf', 'couple', 'lover', 'confidant']
/** From level 6 on. */
const CONFIDANT_FRAMES = ['gold', 'platinum', 'diamond', 'glory', 'supreme']
const FIRST_FRAME = 6

/**
 * What people on seats wear because of each other: the art's name by user id.
 * Hearts win over frames, and of several the highest level.
 */
export function seatDecorations(tables: PairTables, seats: readonly SeatSlot[]): Readonly<Record<string, string>> {
  if (tables.couples.size + tables.confidants.size === 0) return {}
  const ids = seats.flatMap((slot) => (slot?.id && !slot.isInvisible ? slot.id : []))
  return Object.fromEntries(
    ids.flatMap((id) => {
      const others = ids.filter((other) => other !== id)
      const slot = heartOf(tables, id, others) ?? frameOf(tables, id, others)
      return slot ? [[id, slot]] : []
    }),
  )
}

function heartOf(tables: PairTables, id: string, others: readonly string[]): string | undefined {
  const shown = others.flatMap((other) => {
    const couple = couplePairInfo(tables, id, other)
    return couple?.bound.includes(id) ? couple : []
  })
  const [highest] = shown.sort((a, b) => b.level - a.level)
  return highest && `cp_heart_${highest.type && HEARTS.includes(highest.type) ? highest.type : 'default'}`
}

function frameOf(tables: PairTables, id: string, others: readonly string[]): string | undefined {
  const level = Math.max(0, ...others.map((other) => confidantLevel(tables, id, other)))
  const frame = CONFIDANT_FRAMES[Math.min(level - FIRST_FRAME, CONFIDANT_FRAMES.length - 1)]
  return frame && `confidant_seat_${frame}`
}
