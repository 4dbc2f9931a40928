/*
 * Draws a square, dashed cell that passes taps on to its owner and keeps no state. Whether an
 * upload is running comes in as `busy`: then a spinner takes the place of the plus sign and the
 * cell is disabled, so a second upload can't be started from here.
 */
import { ActivityIndicator, Pressable, StyleSheet } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, radius } from '@/ui/theme'

/** Uploads a GIF of one's own. */
export function AddEmojiCell({ width, busy, onPress }: { width: number; busy: boolean; onPress: () => void }) {
  const t = useText('liveRoom')
  return (
    <Pressable
      role="button"
      aria-label={t('emojiSelector.personalTitle')}
      aria-busy={busy}
      disabled={busy}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.cell, { width, height: width }, pressed && styles.pressed]}
    >
      {busy ? <ActivityIndicator color={colors.primary} /> : <Icon name="add" size={30} color={colors.primary} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  cell: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: colors.primaryBorder,
    borderRadius: radius.lg,
    backgroundColor: colors.primaryFade,
  },
  pressed: { opacity: 0.6 },
})
