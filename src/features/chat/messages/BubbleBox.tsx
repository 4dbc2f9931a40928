import type { ReactNode } from 'react'
import { Pressable, StyleSheet, type ViewStyle } from 'react-native'
import { colors, palette, radius, spacing } from '@/ui/theme'
import { closesKeyboard } from '../composer/ComposerBar'
import { useHold } from './useHold'

type BubbleBoxProps = {
  isOwn: boolean
  /** A card brings its own box. */
  look: 'bubble' | 'picture' | 'card'
  /** Who says what. */
  label: string
  /** What they have written. */
  text?: string
  /** Its content takes presses. Screen readers would take it all for one thing, and never find its button. */
  hasButton?: boolean
  /** Opens its menu. */
  onLongPress?: () => void
  children: ReactNode
}

type KeyDown = { nativeEvent: { key: string }; target: unknown; currentTarget: unknown }

/** What a message lies in, on the side of whoever wrote it. */
export function BubbleBox({ isOwn, look, label, text, hasButton = false, onLongPress, children }: BubbleBoxProps) {
  const onKeyDown = ({ nativeEvent, target, currentTarget }: KeyDown) => {
    // Links and buttons within have their own.
    if (nativeEvent.key === 'Enter' && target === currentTarget) onLongPress?.()
  }
  return (
    <Pressable
      role="article"
      aria-label={label}
      accessible={!hasButton}
      {...closesKeyboard}
      {...useHold(onLongPress, hasButton ? '' : text)}
      // Browsers only.
      {...{ onKeyDown }}
      style={[
        styles.held,
        look !== 'card' && [styles.bubble, isOwn ? styles.own : styles.theirs],
        look === 'picture' && styles.picture,
      ]}
    >
      {children}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // In browsers, a held mouse would select the text, and a hand promise that a press does something.
  held: { maxWidth: '100%', userSelect: 'none', cursor: 'auto' } as ViewStyle,
  bubble: { paddingHorizontal: spacing.md, paddingVertical: spacing.sm, borderWidth: 1, borderRadius: radius.r20 },
  own: {
    alignSelf: 'flex-end',
    borderColor: colors.transparent,
    borderBottomEndRadius: radius.xs,
    backgroundColor: palette.bg500,
  },
  theirs: {
    alignSelf: 'flex-start',
    borderColor: colors.border,
    borderBottomStartRadius: radius.xs,
    backgroundColor: palette.glass.base,
  },
  picture: {
    paddingHorizontal: spacing.xs,
    paddingVertical: spacing.xs,
    borderColor: colors.border,
    backgroundColor: palette.glass.base,
  },
})
