import type { RefObject } from 'react'
import type { FlatList, FlatListProps } from 'react-native'
import type { ListLine } from './listLines'
import type { TellVisible } from './visibleRows'

export type LineListProps<Row> = Omit<FlatListProps<ListLine<Row>>, 'data'> & {
  data: readonly ListLine<Row>[]
  ref?: RefObject<FlatList<ListLine<Row>> | null>
  onVisible?: TellVisible<Row>
  keepsPlace: boolean
}
