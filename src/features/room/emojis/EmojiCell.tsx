/*
 * Draws one emoji as a square that can be tapped or held, and leaves it to the caller what either
 * does. A star in the upper right corner marks a favourite, a dot in the lower left one an emoji
 * that has an animation. Both are positioned absolutely, so they don't push the picture out of the
 * centre.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing } from '@/ui/theme'
import { EmojiPicture } from './EmojiPicture'
import type { EmojiEntry } from './emojiEntries'

type EmojiCellProps = {
  emoji: EmojiEntry
  width: number
  isFavorite: boolean
  onPress: () => void
  onHold: () => void
}

/**
 * Shorter than the 500 ms React Native waits by default. Once a hold has fired, letting go doesn't
 * count as a tap too.
 */
const HOLD_MS = 300

export function EmojiCell({ emoji, width, isFavorite, onPress, onHold }: EmojiCellProps) {
  return (
    <Pressable
      role="button"
      aria-label={emoji.name || 'Emoji'}
      delayLongPress={HOLD_MS}
      onPress={onPress}
      onLongPress={onHold}
      style={({ pressed }) => [styles.cell, { width, height: width }, pressed && styles.pressed]}
    >
      <EmojiPicture source={emoji.imageUrl} size={width - 18} />
      {isFavorite && (
        <View style={styles.star}>
          <Icon name="star" size={13} color={colors.gold} />
        </View>
      )}
      {emoji.animationUrl && <View style={styles.moves} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  cell: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  pressed: { transform: [{ scale: 0.9 }], backgroundColor: colors.primaryFade },
  star: { position: 'absolute', top: spacing.xs, right: spacing.xs },
  moves: {
    position: 'absolute',
    left: spacing.s6,
    bottom: spacing.s6,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: colors.primary,
  },
})
