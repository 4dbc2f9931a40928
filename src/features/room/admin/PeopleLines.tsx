import type { ReactElement, ReactNode } from 'react'
import { FlatList, StyleSheet, Text, View } from 'react-native'
import { type ListLine, toLines } from '@/ui/lists/listLines'
import { colors, spacing, typography } from '@/ui/theme'
import type { MemberRow } from './memberGroups'

export const ROW_HEIGHT = 60
const TITLE_HEIGHT = 32

type PeopleLinesProps = {
  rows: readonly MemberRow[]
  titleOf?: (row: MemberRow) => string
  renderRow: (row: MemberRow) => ReactElement
  empty: ReactNode
}

/** A list that stays smooth with a thousand people who come and go. */
export function PeopleLines({ rows, titleOf, renderRow, empty }: PeopleLinesProps) {
  const lines = toLines(rows, ({ member }) => member.id, 1, titleOf)
  const titles = lines.flatMap((line, i) => ('heading' in line ? [i] : []))

  // Known heights spare the list from measuring every row.
  const layout = (_lines: unknown, index: number) => {
    const above = titles.filter((title) => title < index).length
    return {
      index,
      length: titles.includes(index) ? TITLE_HEIGHT : ROW_HEIGHT,
      offset: above * TITLE_HEIGHT + (index - above) * ROW_HEIGHT,
    }
  }

  return (
    <FlatList
      data={lines}
      keyExtractor={(line) => line.key}
      getItemLayout={layout}
      renderItem={({ item }) => <Line line={item} renderRow={renderRow} />}
      ListEmptyComponent={<View style={styles.empty}>{empty}</View>}
      initialNumToRender={12}
      // A few at a time: each step has to fit into a frame.
      maxToRenderPerBatch={2}
      updateCellsBatchingPeriod={16}
      windowSize={3}
      keyboardShouldPersistTaps="handled"
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  )
}

function Line({ line, renderRow }: { line: ListLine<MemberRow>; renderRow: PeopleLinesProps['renderRow'] }) {
  if ('heading' in line) {
    return (
      <View style={styles.title}>
        <Text role="heading" style={styles.titleText}>
          {line.heading}
        </Text>
      </View>
    )
  }
  return line.rows[0] ? renderRow(line.rows[0]) : null
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.surfaceModal },
  content: { flexGrow: 1 },
  empty: { flex: 1 },
  title: { height: TITLE_HEIGHT, justifyContent: 'flex-end', paddingHorizontal: spacing.lg, paddingBottom: spacing.xs },
  titleText: { ...typography.caption, color: colors.textSecondary },
})
