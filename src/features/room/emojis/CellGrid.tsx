/*
 * Lays items out in a fixed number of equal columns and tells `renderItem` how wide its cell may
 * be. The width comes from the window, so cells needn't measure themselves.
 */
import type { ReactElement } from 'react'
import { FlatList, StyleSheet, useWindowDimensions } from 'react-native'
import { spacing } from '@/ui/theme'

/** The widest a sheet gets. */
const SHEET_WIDTH = 560

type CellGridProps<Item> = {
  items: readonly Item[]
  columns: number
  /** How many are drawn at a time. */
  batch: number
  renderItem: (item: Item, width: number) => ReactElement
}

/** Cells side by side, as wide as the sheet allows. */
export function CellGrid<Item extends { _id: string }>({ items, columns, batch, renderItem }: CellGridProps<Item>) {
  // Takes off the padding on both sides and the gaps between columns, three for four columns. It
  // has to agree with `content` and `row` below.
  const room = Math.min(useWindowDimensions().width, SHEET_WIDTH) - 2 * spacing.lg - (columns - 1) * spacing.sm
  // Rounded down so that a row can't outgrow its space: 343 points in 4 columns give 85 each and
  // leave 3 over.
  const width = Math.floor(room / columns)
  return (
    <FlatList
      data={items}
      numColumns={columns}
      keyExtractor={({ _id }) => _id}
      initialNumToRender={batch}
      maxToRenderPerBatch={batch}
      windowSize={5}
      style={styles.list}
      contentContainerStyle={styles.content}
      columnWrapperStyle={styles.row}
      renderItem={({ item }) => renderItem(item, width)}
    />
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { padding: spacing.lg, gap: spacing.sm },
  row: { gap: spacing.sm },
})
