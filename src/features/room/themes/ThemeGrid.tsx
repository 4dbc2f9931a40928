import { type ReactElement, useState } from 'react'
import { type DimensionValue, FlatList, StyleSheet, View } from 'react-native'
import { createShownItems, ShownItems } from '@/ui/lists/shownItems'
import { spacing } from '@/ui/theme'

type ThemeGridProps<Theme> = {
  themes: readonly Theme[]
  columns: number
  renderItem: (theme: Theme) => ReactElement
  header?: ReactElement
  footer?: ReactElement
  empty?: ReactElement
}

/** Themes side by side. Only those on the screen move. */
export function ThemeGrid<Theme extends { _id: string }>({
  themes,
  columns,
  renderItem,
  ...rest
}: ThemeGridProps<Theme>) {
  const [{ shown, onViewableItemsChanged }] = useState(createShownItems)
  const width: DimensionValue = `${100 / columns}%`
  return (
    <ShownItems value={shown}>
      <FlatList
        data={themes}
        numColumns={columns}
        keyExtractor={idOf}
        renderItem={({ item }) => <View style={[styles.cell, { width }]}>{renderItem(item)}</View>}
        ListHeaderComponent={rest.header}
        ListFooterComponent={rest.footer}
        ListEmptyComponent={rest.empty}
        viewabilityConfig={viewability}
        onViewableItemsChanged={onViewableItemsChanged}
        initialNumToRender={4}
        maxToRenderPerBatch={4}
        windowSize={5}
        style={styles.list}
        contentContainerStyle={styles.content}
      />
    </ShownItems>
  )
}

const idOf = ({ _id }: { _id: string }) => _id

/** Whoever scrolls past needs nothing to play. */
const viewability = { itemVisiblePercentThreshold: 10, minimumViewTime: 0 }

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { flexGrow: 1, padding: spacing.s10 },
  cell: { padding: spacing.s6 },
})
