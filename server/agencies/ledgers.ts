import { randomUUID } from 'node:crypto'
import type { CommissionRange } from '@protocol/agencies'
import { latestFirst } from '../core/latestFirst'
import { refuse } from '../core/refuse'
import { utcDay } from '../core/utcPeriods'

const DAY = 24 * 3_600_000
const MILLION = 1_000_000

/** What a gift brought an agency, or the assistant who had found its receiver. */
export type Earning = { _id: string; broadcasterId: string; at: number; diamonds: number; beans: number }

export type Income = { gifts: number; diamonds: number; biggest: number; beans: number }

/** `days`: sums by broadcaster and start of the day, so that nobody has to count years of gifts. */
export type Ledger = { rows: Earning[]; days: Map<string, Map<number, Income>> }

/** By the id of an agency, or of an assistant. */
export type Ledgers = Map<string, Ledger>

declare module '../core/db' {
  interface Db {
    ledgers: Ledgers
  }
}

const nothing: Income = { gifts: 0, diamonds: 0, biggest: 0, beans: 0 }

const plus = (one: Income, other: Income): Income => ({
  gifts: one.gifts + other.gifts,
  diamonds: one.diamonds + other.diamonds,
  biggest: Math.max(one.biggest, other.biggest),
  // Sums of decimals carry noise, and beans have six.
  beans: Math.round((one.beans + other.beans) * MILLION) / MILLION,
})

export function enter(ledgers: Ledgers, ownerId: string, earning: Omit<Earning, '_id'>): void {
  const { at, beans, broadcasterId, diamonds } = earning
  const ledger: Ledger = ledgers.get(ownerId) ?? { rows: [], days: new Map() }
  const days = ledger.days.get(broadcasterId) ?? new Map<number, Income>()
  const day = utcDay(at).startsAt
  ledgers.set(ownerId, ledger)
  ledger.rows.push({ _id: randomUUID(), ...earning })
  ledger.days.set(broadcasterId, days)
  days.set(day, plus(days.get(day) ?? nothing, { gifts: 1, diamonds, biggest: diamonds, beans }))
}

/** The newest first. */
export const earningsIn = (ledgers: Ledgers, ownerId: string): Earning[] =>
  latestFirst((ledgers.get(ownerId)?.rows ?? []).toReversed())

/** What each broadcaster has brought from that time on. */
export const incomeSince = (ledgers: Ledgers, ownerId: string, start: number): [broadcasterId: string, Income][] =>
  [...(ledgers.get(ownerId)?.days ?? [])]
    .map(([id, days]): [string, Income] => {
      const counted = [...days].filter(([day]) => day >= start)
      return [id, sumUp(counted.map(([, income]) => income))]
    })
    .filter(([, { gifts }]) => gifts > 0)

export const sumUp = (incomes: readonly Income[]): Income => incomes.reduce(plus, nothing)

/** All that ever came in. */
export const totalIn = (ledgers: Ledgers, ownerId: string): Income =>
  sumUp(incomeSince(ledgers, ownerId, Number.NEGATIVE_INFINITY).map(([, income]) => income))

/** How many days a range has, with today. */
const lengths: Record<CommissionRange, number> = { today: 1, '7d': 7, '30d': 30, all: Number.POSITIVE_INFINITY }

export function startOf(range: string, now: number): number {
  if (!Object.hasOwn(lengths, range)) refuse('VALIDATION_ERROR', `There is no range "${range}".`)
  return utcDay(now).startsAt - (lengths[range as CommissionRange] - 1) * DAY
}
