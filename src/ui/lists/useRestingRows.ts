import { useState } from 'react'
import { useInFront } from '@/core/pages/useInFront'
import { useAfter } from '@/core/useAfter'

/** By then the page is put together again. */
const BACK_MS = 300

/**
 * The rows of a list that keeps its place. Android takes a page apart while another one covers it, and its lists with it:
 * what comes in front meanwhile would move all others, so it waits until people are back.
 */
export function useRestingRows<Row>(
  rows: readonly Row[],
  idOf: (row: Row) => string,
  keepsPlace: boolean,
): readonly Row[] {
  const isInFront = useInFront()
  /** What stood there as they left. Some of it may go meanwhile. */
  const [known, setKnown] = useState<ReadonlySet<string>>()
  if (keepsPlace && !isInFront && !known && rows.length > 0) setKnown(new Set(rows.map(idOf)))
  useAfter(isInFront && known !== undefined && BACK_MS, () => setKnown(undefined))
  const from = rows.findIndex((row) => known?.has(idOf(row)))
  return from > 0 ? rows.slice(from) : rows
}
