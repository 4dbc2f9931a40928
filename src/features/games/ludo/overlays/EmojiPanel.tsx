import { ludoEmojis } from '@protocol/rules/ludoEmojis'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { palette, radius, typography } from '@/ui/theme'
import { OverlayCard } from './OverlayCard'

/** What players can show each other, in this order. */
export const EMOJIS = ludoEmojis

type EmojiPanelProps = { onPick: (emoji: string) => void; onClose: () => void }

export function EmojiPanel({ onPick, onClose }: EmojiPanelProps) {
  const t = useText('screens')
  return (
    <OverlayCard title={t('ludo106.emoji')} isBare onClose={onClose}>
      <View style={styles.grid}>
        {EMOJIS.map((emoji) => (
          <Pressable
            key={emoji}
            role="button"
            onPress={() => onPick(emoji)}
            style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
          >
            <Text style={styles.emoji}>{emoji}</Text>
          </Pressable>
        ))}
      </View>
    </OverlayCard>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '25%', height: 60, alignItems: 'center', justifyContent: 'center', borderRadius: radius.md },
  pressed: { backgroundColor: palette.glass.edge, transform: [{ scale: 1.15 }] },
  emoji: { ...typography.xxxl, fontSize: 30 },
})
