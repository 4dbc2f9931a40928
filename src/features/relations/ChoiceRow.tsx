/*
 * Offers a row of options as a radio group that scrolls sideways. The caller owns both choice and
 * look: it passes the chosen key, draws the items through renderItem and hears of presses through
 * onPick. The row adds scrolling, touch targets and what screen readers need.
 */
import { type ReactNode, useRef } from 'react'
import { Pressable, ScrollView, StyleSheet } from 'react-native'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { spacing } from '@/ui/theme'

type Choice<Key> = { key: Key; label: string }

/**
 * Item is a type of its own so that renderItem also gets the fields a caller adds to key and
 * label.
 */
type ChoiceRowProps<Key, Item extends Choice<Key>> = {
  items: readonly Item[]
  /**
   * When undefined, no item is checked and the row isn't scrolled to one.
   */
  chosen: Key | undefined
  disabled?: boolean
  /**
   * Also called when the chosen item is pressed again.
   */
  onPick: (key: Key) => void
  /** How one of them looks. Its label is read out. */
  renderItem: (item: Item, isChosen: boolean) => ReactNode
}

/** One of several in a row, which scrolls when they don't fit. */
export function ChoiceRow<Key extends string | number, Item extends Choice<Key>>(props: ChoiceRowProps<Key, Item>) {
  const { items, chosen, disabled, onPick, renderItem } = props
  const row = useRef<ScrollView>(null)
  useMouseScroll(row)
  /** With something of the one before it. */
  const reveal = (x: number) => row.current?.scrollTo({ x: Math.max(0, x - spacing.s64), animated: false })
  // An item's position is known only once it is laid out, so the chosen one calls reveal from its
  // onLayout. Near the start the offset stops at 0.
  return (
    <ScrollView
      ref={row}
      horizontal
      role="radiogroup"
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.items}
    >
      {items.map((item) => (
        <Pressable
          key={item.key}
          role="radio"
          aria-label={item.label}
          aria-checked={item.key === chosen}
          disabled={disabled}
          onPress={() => onPick(item.key)}
          onLayout={({ nativeEvent: { layout } }) => item.key === chosen && reveal(layout.x)}
          style={({ pressed }) => [styles.target, pressed && styles.pressed]}
        >
          {renderItem(item, item.key === chosen)}
        </Pressable>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexGrow: 0 },
  // In the middle while they all fit.
  items: { flexGrow: 1, justifyContent: 'center', gap: spacing.sm, paddingHorizontal: spacing.lg },
  target: { minHeight: 40, justifyContent: 'center' },
  pressed: { opacity: 0.7 },
})
