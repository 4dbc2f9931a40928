import type { BoardCategory, BoardPeriod, BoardRecord } from '@protocol/rankings'
import { fieldsOf, isRecord, recordsIn } from '@/core/records'
import { type Person, toPerson } from '@/features/people/toPerson'

/** One place of a ranking: a person, a room, or two people who belong together. */
export type LeaderboardRow = {
  /** Tells rows apart in their list. */
  key: string
  rank: number
  type: 'user' | 'room' | 'pair'
  /** Of the user or the room; '' for those who can't be opened. */
  id: string
  value: number
  person: Person
  isLive: boolean
  /** The two of a couple. */
  pair: [Person | null, Person | null]
}

export type LeaderboardResult = {
  category: BoardCategory
  period: BoardPeriod
  top: LeaderboardRow[]
  /** The viewer's own place: none when they aren't ranked. */
  me: { rank: number | null; value: number }
}

/** Numbers come as texts too. What is no number counts as `otherwise`, nothing as 0. */
function toNumber(value: unknown, otherwise = 0): number {
  const n = value === undefined || isRecord(value) ? Number.NaN : Number(value)
  return Number.isFinite(n) ? n : otherwise
}

const textOf = (value: unknown): string => (value === null || value === undefined ? '' : String(value))

/** Whoever hides comes masked, under a number that leads nowhere. */
function personOf(record: unknown): Person | null {
  if (!isRecord(record)) return null
  return { ...toPerson(record), id: textOf(record.id ?? record._id) }
}

function normalizeRow(record: BoardRecord, place: number): LeaderboardRow {
  const type = record.type === 'room' || record.type === 'pair' ? record.type : 'user'
  const id = textOf(record.id)
  return {
    key: textOf(record.relationshipId) || id || `place ${place}`,
    rank: toNumber(record.rank, place),
    type,
    id,
    value: toNumber(record.value),
    person: { ...toPerson(record), id },
    isLive: Boolean(record.isLive),
    pair: [personOf(record.fromUser), personOf(record.toUser)],
  }
}

export function normalizeBoard(
  category: BoardCategory,
  period: BoardPeriod,
  answer: { top?: unknown; me?: unknown } | undefined,
): LeaderboardResult {
  const me = fieldsOf(answer?.me)
  return {
    category,
    period,
    top: recordsIn(answer?.top).map((record, i) => normalizeRow(record, i + 1)),
    me: { rank: toNumber(me.rank) || null, value: toNumber(me.value) },
  }
}
