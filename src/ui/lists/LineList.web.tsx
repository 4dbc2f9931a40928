import { FlatList } from 'react-native'
import { BoxedList } from './BoxedList'
import type { LineListProps } from './LineList.types'

/** The list inside `PagedList`. */
export const LineList = <Row,>(props: LineListProps<Row>) => {
  const { onVisible, keepsPlace, ...list } = props
  return onVisible || keepsPlace ? <BoxedList {...props} /> : <FlatList {...list} />
}
