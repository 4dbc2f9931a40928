import { useState } from 'react'
import { useAfter } from '@/core/useAfter'
import type { IdOf } from './pagedRows'

const STILL_MS = 2000

/**
 * Rows of which new ones come in front every two seconds at most: in a swarm, none would stand still for a finger.
 * `list` names them, where those of another list may take their place: these are all there at once.
 */
export function useStillRows<Row>(rows: readonly Row[], idOf: IdOf<Row>, list = ''): readonly Row[] {
  const [last, change] = useState({ list, shown: rows, isStill: false })
  const { shown } = last
  const isStill = last.isStill && last.list === list
  useAfter(isStill && STILL_MS, () => change({ list, shown, isStill: false }), shown)
  const known = new Set(shown.map(idOf))
  const newCount = rows.findIndex((row) => known.has(idOf(row)))
  if (isStill && newCount > 0) return rows.slice(newCount)
  if (rows !== shown) change({ list, shown: rows, isStill: isStill || newCount > 0 })
  return rows
}
