import { useEffect, useEffectEvent, useState } from 'react'
import type { ListLine } from './listLines'

/** A row that is seen this long in a list at rest has caught somebody's eye. */
const STAY_MS = 250

/** So much of a row has to be seen. */
export const SEEN_SHARE = 0.6

export type TellVisible<Row> = (rows: readonly Row[], isAtRest: boolean) => void

/**
 * Which rows of a list are before somebody's eyes. Those that come are told once the list has rested for a moment:
 * whoever scrolls past needs nothing to play. One that leaves is told at once.
 */
export function createVisibleRows<Row>() {
  let tell: TellVisible<Row> = () => {}
  let inView: readonly ListLine<Row>[] = []
  let told: readonly ListLine<Row>[] = []
  let timer: ReturnType<typeof setTimeout> | undefined

  function say(next: readonly ListLine<Row>[], isAtRest: boolean): void {
    told = next
    tell(
      next.flatMap((line) => ('rows' in line ? line.rows : [])),
      isAtRest,
    )
  }

  function wait(): void {
    clearTimeout(timer)
    timer = setTimeout(() => say(inView, true), STAY_MS)
  }

  return {
    /** In view are now these, from top to bottom. */
    see(lines: readonly ListLine<Row>[]): void {
      inView = lines
      const keys = new Set(lines.map(({ key }) => key))
      const left = told.filter(({ key }) => keys.has(key))
      if (left.length < told.length) say(left, false)
      wait()
    },
    onScroll: wait,
    /** → how to stop. */
    listen(listener: TellVisible<Row>): () => void {
      tell = listener
      return () => clearTimeout(timer)
    },
  }
}

/** Once the list has come to rest, or one of its rows has left. */
export function useVisibleRows<Row>(onVisible: TellVisible<Row> | undefined) {
  const [{ see, onScroll, listen }] = useState(createVisibleRows<Row>)
  const tell = useEffectEvent<TellVisible<Row>>((rows, isAtRest) => onVisible?.(rows, isAtRest))
  useEffect(() => listen((rows, isAtRest) => tell(rows, isAtRest)), [listen])
  return { see, onScroll }
}
