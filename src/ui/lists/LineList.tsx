import { useState } from 'react'
import { FlatList, type ViewToken } from 'react-native'
import { keptPlace } from '@/platform/screen/keptPlace'
import type { LineListProps } from './LineList.types'
import type { ListLine } from './listLines'
import { useRestingRows } from './useRestingRows'
import { SEEN_SHARE, useVisibleRows } from './visibleRows'

/** The list inside `PagedList`. */
export function LineList<Row>({ data, onVisible, keepsPlace, ...list }: LineListProps<Row>) {
  const { see, onScroll } = useVisibleRows(onVisible)
  // A list throws as soon as it gets another function.
  const [watch] = useState(() => ({
    viewabilityConfig,
    onViewableItemsChanged: ({ viewableItems }: { viewableItems: ViewToken<ListLine<Row>>[] }) =>
      see(viewableItems.map(({ item }) => item)),
    onScroll,
  }))
  return (
    <FlatList
      {...list}
      data={useRestingRows(data, keyOf, keepsPlace)}
      {...(onVisible && watch)}
      maintainVisibleContentPosition={keepsPlace ? atTop : undefined}
    />
  )
}

const keyOf = ({ key }: { key: string }) => key

/** Without a time of its own: the list's timers forget what is in view whenever a row changes. */
const viewabilityConfig = { itemVisiblePercentThreshold: 100 * SEEN_SHARE, minimumViewTime: 0 }

/** Whoever is this near to the top sees what is new. */
const atTop = keptPlace(40)
