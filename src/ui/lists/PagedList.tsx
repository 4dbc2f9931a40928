import { memo, type ReactElement, type ReactNode, type RefObject, useState } from 'react'
import {
  ActivityIndicator,
  type FlatList,
  type FlatListProps,
  type StyleProp,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native'
import { useText } from '@/i18n/useText'
import { PullToRefresh } from '@/platform/screen/PullToRefresh'
import { Button } from '../Button'
import { type LoadTexts, StateView } from '../StateView'
import { colors, spacing, typography } from '../theme'
import { LineBoundary } from './LineBoundary'
import { LineList } from './LineList'
import { isSameLine, type ListLine, toLines } from './listLines'
import { Outdated } from './Outdated'
import type { IdOf } from './pagedRows'
import { MovingRows, RowPlace } from './RowPlace'
import { useLoadOn } from './useLoadOn'
import type { PagedListState } from './usePagedList'
import type { TellVisible } from './visibleRows'

export type PagedListProps<Row> = {
  /** Its rows may be made of those that were loaded. */
  list: Omit<PagedListState<Row>, 'update' | 'merge' | 'query'> & Pick<PagedListState<unknown>, 'query'>
  renderItem: (row: Row, index: number) => ReactElement | null
  /** Stands there after a good answer without rows. */
  empty: ReactNode
  /** What is said of the first page, in place of the usual words. */
  texts?: LoadTexts
  columns?: number
  /** Heading of the section a row belongs to; rows of one section follow each other. */
  sections?: (row: Row) => string
  /** Headings stay at the top for as long as their section is in view. */
  stickyHeadings?: boolean
  header?: ReactNode
  /** Closes the list once all rows are there. */
  ending?: string
  /** Below the last row, and below what says that more is on its way. */
  footer?: ReactNode
  contentStyle?: StyleProp<ViewStyle>
  /** How much is drawn in advance, where the usual measure doesn't fit, and who hears of scrolling and what is in view. */
  drawing?: Drawing
  /**
   * Hears which rows are seen to 60 %, once the list has rested for 250 ms. As soon as one of them leaves, it hears of
   * those that are left, with `isAtRest` false. Takes the place of what `drawing` says about scrolling and visible rows.
   */
  onVisible?: TellVisible<Row>
  /** New rows in front move nothing that somebody is reading. Whoever is at the top sees them come. */
  keepsPlace?: boolean
  /** For whoever scrolls it from outside. */
  scroller?: RefObject<FlatList | null>
}

type Drawing = Pick<
  FlatListProps<unknown>,
  | 'initialNumToRender'
  | 'maxToRenderPerBatch'
  | 'updateCellsBatchingPeriod'
  | 'windowSize'
  | 'onEndReachedThreshold'
  | 'viewabilityConfig'
  | 'onViewableItemsChanged'
  | 'onScroll'
  | 'renderScrollComponent'
  | 'onScrollToIndexFailed'
>

/** A list that loads on as it is scrolled, and again when it is pulled. */
export function PagedList<Row>({
  list,
  renderItem,
  empty,
  texts,
  columns = 1,
  sections,
  stickyHeadings = false,
  header,
  ending,
  footer,
  contentStyle,
  drawing,
  onVisible,
  keepsPlace = false,
  scroller,
}: PagedListProps<Row>) {
  const window = useWindowDimensions()
  const [pulled, setPulled] = useState(false)
  const lines = toLines(list.rows, list.idOf, columns, sections)
  const loadOn = useLoadOn(list, lines.length)

  const refresh = () => {
    setPulled(true)
    list.refresh().finally(() => setPulled(false))
  }

  const renderPlaced = (row: Row, index: number) => <RowPlace value={index}>{renderItem(row, index)}</RowPlace>
  const renderLine = ({ item }: { item: ListLine<Row> }) => (
    <Line
      line={item}
      columns={columns}
      isSticky={stickyHeadings}
      idOf={list.idOf as IdOf<unknown>}
      render={(keepsPlace ? renderItem : renderPlaced) as RenderCell}
    />
  )

  return (
    <MovingRows count={list.rows.length}>
      <LineList
        onVisible={onVisible}
        keepsPlace={keepsPlace}
        ref={scroller as RefObject<FlatList<ListLine<Row>> | null>}
        style={styles.list}
        contentContainerStyle={[list.rows.length === 0 && styles.filling, contentStyle]}
        data={lines}
        keyExtractor={(line) => line.key}
        renderItem={renderLine}
        // The list's own header counts as the first of all.
        stickyHeaderIndices={stickyHeadings ? lines.flatMap((line, i) => ('heading' in line ? i + 1 : [])) : undefined}
        ListHeaderComponent={
          <View>
            <Outdated query={list.query} />
            {header}
          </View>
        }
        ListEmptyComponent={
          <View style={styles.empty}>{list.query.data ? empty : <StateView query={list.query} {...texts} />}</View>
        }
        ListFooterComponent={
          <View>
            <End list={list} />
            {ending && list.isComplete && list.rows.length > 0 && <Text style={styles.ending}>{ending}</Text>}
            {footer}
          </View>
        }
        onEndReached={loadOn}
        onEndReachedThreshold={1}
        {...drawing}
        // Pages too short to scroll never reach their end. Those that browsers hide have no height.
        onContentSizeChange={(_width, height) => height > 0 && height < window.height && loadOn()}
        keyboardShouldPersistTaps="handled"
        refreshControl={
          <PullToRefresh
            refreshing={pulled}
            onRefresh={refresh}
            tint={colors.primary}
            background={colors.surfaceHigh}
          />
        }
      />
    </MovingRows>
  )
}

type RenderCell = (row: unknown, index: number) => ReactElement | null

type LineProps = {
  line: ListLine<unknown>
  columns: number
  isSticky: boolean
  idOf: IdOf<unknown>
  render: RenderCell
}

/** A new page, or a change to one row, leaves the other lines as they are drawn. */
const Line = memo(function Line({ line, columns, isSticky, idOf, render }: LineProps) {
  if ('heading' in line) {
    return (
      <Text accessibilityRole="header" style={[styles.heading, isSticky && styles.sticky]}>
        {line.heading}
      </Text>
    )
  }
  const cells = line.rows.map((row, i) => (
    <LineBoundary key={idOf(row) ?? i} of={row}>
      <Cell row={row} index={line.from + i} render={render} />
    </LineBoundary>
  ))
  if (columns === 1) return cells[0] ?? null
  return (
    <View style={styles.line}>
      {Array.from({ length: columns }, (_, i) => (
        <View key={i} style={styles.column}>
          {cells[i]}
        </View>
      ))}
    </View>
  )
}, isSameDrawing)

function isSameDrawing({ line: a, ...before }: LineProps, { line: b, ...after }: LineProps): boolean {
  const isSame = before.columns === after.columns && before.idOf === after.idOf && before.render === after.render
  return isSame && isSameLine(a, b)
}

/** Of the rows in a line, too, only the changed one is drawn. */
const Cell = memo(function Cell({ row, index, render }: { row: unknown; index: number; render: RenderCell }) {
  return render(row, index)
})

function End({ list }: { list: Pick<PagedListState<unknown>, 'loadingMore' | 'moreFailed' | 'more'> }) {
  const t = useText('common')
  if (list.loadingMore) {
    return <ActivityIndicator style={styles.end} color={colors.primary} accessibilityLabel={t('status.loadingMore')} />
  }
  if (!list.moreFailed) return null
  return (
    <View style={styles.end}>
      <Button kind="quiet" icon="refresh" label={t('buttons.retry')} onPress={list.more} />
    </View>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  filling: { flexGrow: 1 },
  empty: { flexGrow: 1 },
  heading: {
    ...typography.caption,
    color: colors.textSecondary,
    paddingHorizontal: spacing.lg,
    paddingTop: spacing.lg,
    paddingBottom: spacing.sm,
  },
  // Rows pass below it.
  sticky: { paddingTop: spacing.sm, backgroundColor: colors.background },
  line: { flexDirection: 'row' },
  column: { flex: 1 },
  end: { padding: spacing.lg, alignItems: 'center' },
  ending: { ...typography.sm, padding: spacing.xl, textAlign: 'center', color: colors.textMuted },
})
