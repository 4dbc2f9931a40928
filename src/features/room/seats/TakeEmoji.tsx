import { useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { handleTakeEmoji } from '../state/roomActions'

const HOLD_MS = 350

/** Over somebody's personal emoji: holding it offers to take it over. A short tap does nothing. */
export function TakeEmoji({ emojiId, ownerId, size }: { emojiId: string; ownerId: string; size: number }) {
  const t = useText('liveRoom')
  const [isOffered, setOffered] = useState(false)
  const take = () => {
    setOffered(false)
    handleTakeEmoji(emojiId, ownerId)
  }
  return (
    <Pressable delayLongPress={HOLD_MS} onLongPress={() => setOffered(true)} style={[styles.layer, circle(size)]}>
      {isOffered && (
        <Pressable role="button" hitSlop={spacing.sm} onPress={take} style={styles.button}>
          <Text style={styles.word}>{t('emoji.add')}</Text>
        </Pressable>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, alignItems: 'center', justifyContent: 'flex-end' },
  button: {
    paddingHorizontal: spacing.s10,
    paddingVertical: 3,
    borderRadius: radius.full,
    backgroundColor: colors.primary,
  },
  word: { ...typography.xs, fontWeight: typography.weight.bold, color: palette.bg800 },
})
