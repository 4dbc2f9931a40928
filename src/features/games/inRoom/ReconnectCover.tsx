import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { useSocket } from '@/core/socket'
import { colors, palette, spacing, typography } from '@/ui/theme'

/** Around a game, the room takes no presses while its connection is down. */
export function ReconnectCover() {
  const { isConnected } = useSocket()
  if (isConnected) return null
  return (
    <View accessibilityLiveRegion="polite" style={styles.cover}>
      <ActivityIndicator size="large" color={colors.primary} />
      <Text style={styles.text}>Yeniden bağlanılıyor…</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: spacing.md,
    paddingBottom: spacing.xxxl,
    backgroundColor: palette.overlay.strong,
  },
  text: { ...typography.body, color: colors.text },
})
