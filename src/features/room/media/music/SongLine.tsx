/*
 * Lays out one song row: something on the left, two lines of text, and an optional control on the
 * right. The props decide what it is to a screen reader and to touch: plain content, a button or a
 * checkbox. Its height is fixed, because SongList computes the place of each row from it without
 * measuring.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

/** Lists reckon with it, so the texts may only grow as far as there is room. */
export const LINE_HEIGHT = 70

type SongLineProps = {
  title: string
  /** Below the title. */
  line: string
  /** Before and after the texts. */
  left: ReactNode
  /**
   * Stands outside the pressable part, so a button here gets its own taps and does not set off the
   * row.
   */
  right?: ReactNode
  /**
   * Lights the border and background. The title changes colour as well, but only in rows without a
   * tick.
   */
  isMarked?: boolean
  /** Of a line to tick. */
  checked?: boolean
  /**
   * Without it the row is a plain view, and a long press has no effect either.
   */
  onPress?: () => void
  onLongPress?: () => void
}

/** One song in a list. */
export function SongLine({ title, line, left, right, isMarked, checked, onPress, onLongPress }: SongLineProps) {
  // Built once, as the same content goes into either the pressable or the plain wrapper.
  const song = (
    <>
      {left}
      <View style={styles.texts}>
        <Text
          maxFontSizeMultiplier={1.5}
          numberOfLines={1}
          style={[styles.title, isMarked && checked === undefined && styles.current]}
        >
          {title}
        </Text>
        <Text maxFontSizeMultiplier={1.5} numberOfLines={1} style={styles.line}>
          {line}
        </Text>
      </View>
    </>
  )
  // The checkbox role depends on checked being given, not on its value: false is an unticked box,
  // undefined an ordinary button.
  return (
    <View style={styles.place}>
      <View style={[styles.box, isMarked && styles.marked]}>
        {onPress ? (
          <Pressable
            role={checked === undefined ? 'button' : 'checkbox'}
            aria-checked={checked}
            aria-label={title}
            onPress={onPress}
            onLongPress={onLongPress}
            style={styles.song}
          >
            {song}
          </Pressable>
        ) : (
          <View style={styles.song}>{song}</View>
        )}
        {right}
      </View>
    </View>
  )
}

/**
 * The gap between rows is padding inside the 70, not a margin. SongList puts row 10 at 700, and a
 * margin would push the real rows away from the computed offsets.
 */
const styles = StyleSheet.create({
  place: { height: LINE_HEIGHT, paddingHorizontal: spacing.lg, paddingBottom: spacing.sm },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingRight: spacing.s10,
    borderWidth: 1,
    borderRadius: radius.lg,
    borderColor: palette.glass.borderSoft,
    backgroundColor: palette.glass.soft,
  },
  marked: { borderColor: palette.cyan.light, backgroundColor: palette.cyan.soft },
  song: {
    flex: 1,
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingLeft: spacing.s10,
  },
  // Arabic titles begin where the others do.
  texts: { flex: 1, alignItems: 'flex-start' },
  title: { ...typography.h3, fontSize: 15, color: colors.text },
  current: { color: palette.cyan.light },
  line: { ...typography.sm, color: colors.textSecondary },
})
