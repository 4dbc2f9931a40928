import type { ViewToken } from 'react-native'
import type { ListLine } from './listLines'

/** A row that is seen this long in a list at rest has caught somebody's eye. */
const STAY_MS = 250

type Tell<Row> = (rows: readonly Row[], isAtRest: boolean) => void

/**
 * Which rows of a list are seen to 60 %. Those that come are told once the list has rested for a moment: whoever scrolls
 * past needs nothing to play. One that leaves is told at once.
 */
export function createVisibleRows<Row>() {
  let tell: Tell<Row> = () => {}
  let inView: readonly ViewToken[] = []
  let told: readonly ViewToken[] = []
  let timer: ReturnType<typeof setTimeout> | undefined

  function say(next: readonly ViewToken[], isAtRest: boolean): void {
    if (!isAtRest && next.length === told.length) return
    told = next
    tell(next.flatMap(rowsOf<Row>), isAtRest)
  }

  function wait(): void {
    clearTimeout(timer)
    timer = setTimeout(() => say(inView, true), STAY_MS)
  }

  return {
    /** In browsers a list throws as soon as one of them is another function. */
    handlers: {
      // Without a time of its own: the list's timers forget what is in view whenever a row changes.
      viewabilityConfig: { itemVisiblePercentThreshold: 60, minimumViewTime: 0 },
      onViewableItemsChanged({ viewableItems }: { viewableItems: ViewToken[] }) {
        inView = viewableItems
        const keys = new Set(viewableItems.map(({ key }) => key))
        say(
          told.filter(({ key }) => keys.has(key)),
          false,
        )
        wait()
      },
      onScroll: wait,
    },
    /** → how to stop. */
    listen(listener: Tell<Row>): () => void {
      tell = listener
      return () => clearTimeout(timer)
    },
  }
}

function rowsOf<Row>({ item }: ViewToken): readonly Row[] {
  const line = item as ListLine<Row>
  return 'rows' in line ? line.rows : []
}
