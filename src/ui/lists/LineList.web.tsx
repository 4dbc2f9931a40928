import type { ReactElement } from 'react'
import { FlatList, ScrollView, type ScrollViewProps } from 'react-native'
import { BoxedList } from './BoxedList'
import type { LineListProps } from './LineList.types'

/** The list inside `PagedList`. */
export const LineList = <Row,>(props: LineListProps<Row>) => {
  const { onVisible, keepsPlace, ...list } = props
  if (onVisible || keepsPlace) return <BoxedList {...props} />
  return <FlatList renderScrollComponent={renderScroller} {...list} />
}

/**
 * The end of each scrolling is told a moment later. Where a tap has hidden the list by then, it would seem to stand at its
 * top, and come back without the rows in view.
 */
function renderScroller({ onScroll, ...props }: ScrollViewProps): ReactElement<ScrollViewProps> {
  return (
    <ScrollView {...props} onScroll={(event) => event.nativeEvent.layoutMeasurement.height > 0 && onScroll?.(event)} />
  )
}
