import { isRecord } from '@/core/records'
import { dateText, dayKey } from '@/core/times'
import { type Person, toPerson } from '@/features/people/toPerson'

export type ListedVisit = {
  person: Person
  /** As the server wrote it: the same person comes several times. */
  visitedAt: string
}

export const idOfVisit = ({ person, visitedAt }: ListedVisit): string => `${person.id} ${visitedAt}`

export function toListedVisits(records: unknown): ListedVisit[] {
  if (!Array.isArray(records)) return []
  return records.flatMap((record) => {
    const person = toPerson(isRecord(record) ? record.user : null, { byName: true })
    return person.id ? [{ person, visitedAt: String(record.visitedAt ?? '') }] : []
  })
}

/** The day it was here. What is no time stands there as it came. */
export const dayOf = ({ visitedAt }: ListedVisit): string => dayKey(visitedAt) || visitedAt.slice(0, 10)

export const timeOf = ({ visitedAt }: ListedVisit): string => dateText(visitedAt, 'yyyy-MM-dd HH:mm') || visitedAt

/** Visits of one day together, the days in the order in which they came first. */
export const byDay = (visits: readonly ListedVisit[]): ListedVisit[] => [...groupBy(visits, dayOf).values()].flat()

function groupBy<Row>(rows: readonly Row[], keyOf: (row: Row) => string): Map<string, Row[]> {
  const groups = new Map<string, Row[]>()
  for (const row of rows) {
    const group = groups.get(keyOf(row))
    if (group) group.push(row)
    else groups.set(keyOf(row), [row])
  }
  return groups
}
