import type { ReactElement } from 'react'
import { FlatList, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import type { LeaderboardRow } from '../boardRows'

type RankingListProps = {
  rows: readonly LeaderboardRow[]
  /** The first three. */
  header: ReactElement
  /** The others, by their place in the list. */
  renderRow: (row: LeaderboardRow) => ReactElement
  footer?: ReactElement
  style?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
}

/** A board from the first to the last. */
export const RankingList = ({ rows, header, renderRow, footer, style, contentStyle }: RankingListProps) => (
  <FlatList
    data={rows.slice(3)}
    keyExtractor={({ key }) => key}
    renderItem={({ item }) => renderRow(item)}
    ListHeaderComponent={header}
    ListFooterComponent={footer}
    // As many as show below the podium, and then a few at a time: more would halt the scrolling.
    initialNumToRender={6}
    maxToRenderPerBatch={3}
    updateCellsBatchingPeriod={30}
    // The longest board has 100 rows: once drawn, they stay.
    windowSize={41}
    style={[styles.list, style]}
    contentContainerStyle={contentStyle}
  />
)

const styles = StyleSheet.create({ list: { flex: 1 } })
