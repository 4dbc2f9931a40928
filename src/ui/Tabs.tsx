import { type RefObject, useEffect, useRef } from 'react'
import {
  type LayoutChangeEvent,
  Pressable,
  ScrollView,
  StyleSheet,
  Text,
  type TextStyle,
  useWindowDimensions,
  View,
} from 'react-native'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { CountBadge } from './CountBadge'
import { withAlpha } from './colorMath'
import { Icon, type IconName } from './Icon'
import { FittingText } from './text/FittingText'
import { colors, palette, radius, spacing, typography } from './theme'

export type TabItem<Key extends string> = {
  key: Key
  label: string
  icon?: IconName
  emoji?: string
  count?: number
  /** Above it, the count reads "99+". */
  maxCount?: number
  /** Once it is chosen. */
  color?: string
}

export type TabsProps<Key extends string> = {
  items: readonly TabItem<Key>[]
  value: Key | null
  onChange: (key: Key) => void
  look?: 'line' | 'chips'
  /** All are equally wide and fill the row: labels shrink until they fit. */
  isEven?: boolean
  /** Begins 16 points from the edge, where the cards of most pages do, not 12. */
  isInset?: boolean
}

/** A row to choose from, which scrolls sideways when it is too long, with a mouse too. */
export function Tabs<Key extends string>({ items, value, onChange, look = 'line', isEven, isInset }: TabsProps<Key>) {
  const row = useRef<ScrollView>(null)
  useMouseScroll(row)
  const tabs = items.map((item) => (
    <Tab
      key={item.key}
      item={item}
      look={look}
      labelStyle={isEven ? evenLabels[items.length > 3 ? 'many' : 'few'] : undefined}
      isChosen={item.key === value}
      onPress={() => onChange(item.key)}
      row={row}
    />
  ))
  if (isEven) {
    return (
      <View role="tablist" style={[styles.evenRow, items.length <= 3 && styles.fewInRow]}>
        {tabs}
      </View>
    )
  }
  return (
    <ScrollView
      ref={row}
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.row}
      contentContainerStyle={[looks[look].content, isInset && styles.inset]}
    >
      {tabs}
    </ScrollView>
  )
}

type TabProps = {
  item: TabItem<string>
  look: 'line' | 'chips'
  /** Set when all are equally wide: then it shrinks until it fits. */
  labelStyle?: TextStyle
  isChosen: boolean
  onPress: () => void
  row: RefObject<ScrollView | null>
}

function Tab({ item, look, labelStyle, isChosen, onPress, row }: TabProps) {
  const { label, icon, emoji, count = 0, maxCount, color: tint = colors.primary } = item
  const color = isChosen ? colors.text : colors.textSecondary
  const { tab, chosen, text } = looks[look]
  const window = useWindowDimensions()
  const x = useRef(0)

  // Half of it may have stuck out.
  useEffect(() => {
    if (isChosen) reveal(row.current, x.current)
  }, [isChosen, row])

  // A choice that appears beyond the edge comes into view too.
  const place = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    x.current = layout.x
    if (isChosen && layout.x + layout.width > window.width) reveal(row.current, layout.x)
  }

  return (
    <Pressable
      role="tab"
      // Not always news: it may be how many there are.
      aria-label={count > 0 ? `${label}, ${count}` : label}
      aria-selected={isChosen}
      onPress={onPress}
      onLayout={place}
      style={({ pressed }) => [styles.target, labelStyle && styles.even, pressed && styles.pressed]}
    >
      <View style={[styles.tab, tab, isChosen && chosen, isChosen && look === 'chips' && tinted(item.color)]}>
        {icon && <Icon name={icon} size={look === 'line' ? 18 : 16} color={isChosen ? tint : color} />}
        {emoji ? <Text style={styles.emoji}>{emoji}</Text> : null}
        {labelStyle ? (
          <FittingText minScale={0.65} style={[text, labelStyle, { color }]}>
            {label}
          </FittingText>
        ) : (
          <Text numberOfLines={1} style={[text, { color }]}>
            {label}
          </Text>
        )}
        <CountBadge count={count} max={maxCount} />
        {look === 'line' && <View style={[styles.line, isChosen && { backgroundColor: tint }]} />}
      </View>
    </Pressable>
  )
}

const tinted = (color: string | undefined) =>
  color && { borderColor: withAlpha(color, 0.5), backgroundColor: withAlpha(color, 0.15) }

/** Scrolls to a tab, with something of the one before it. */
const reveal = (row: ScrollView | null, x: number) => row?.scrollTo({ x: Math.max(0, x - spacing.s64), animated: true })

const styles = StyleSheet.create({
  row: { flexGrow: 0, flexShrink: 0 },
  inset: { paddingHorizontal: spacing.lg },
  // Chips look lower than what a finger hits.
  target: { minHeight: 40, justifyContent: 'center' },
  evenRow: { flexDirection: 'row', paddingHorizontal: spacing.xs },
  // Long captions fill their part of the row.
  fewInRow: { paddingHorizontal: spacing.md },
  even: { flex: 1, alignItems: 'center' },
  tab: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  pressed: { opacity: 0.6 },
  emoji: { fontSize: 16, lineHeight: 20 },
  line: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 3, borderRadius: radius.pill },
})

/** Four captions share 360 points, and all should be equally large. */
const evenLabels = StyleSheet.create({
  few: { flexShrink: 1 },
  many: { flexShrink: 1, ...typography.caption, fontWeight: typography.weight.semibold },
})

const looks = {
  line: StyleSheet.create({
    content: { gap: spacing.xl, paddingHorizontal: spacing.md },
    tab: { minHeight: 40 },
    chosen: {},
    text: { ...typography.bodyLg, fontWeight: typography.weight.semibold },
  }),
  chips: StyleSheet.create({
    content: { gap: spacing.sm, paddingHorizontal: spacing.md },
    tab: {
      minHeight: 32,
      paddingHorizontal: spacing.md,
      borderWidth: 1,
      borderColor: colors.border,
      borderRadius: radius.pill,
      backgroundColor: palette.glass.soft,
    },
    chosen: { borderColor: colors.primaryBorder, backgroundColor: colors.primaryFade },
    text: { ...typography.bodySm, fontWeight: typography.weight.medium },
  }),
}
