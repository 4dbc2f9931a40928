import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { useSocket } from '@/core/connection/socket'
import { useText } from '@/i18n/useText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

/** Around a game, the room takes no presses while its connection is down. */
export function ReconnectCover() {
  const { isConnected } = useSocket()
  return !isConnected && <View style={styles.cover} />
}

/** Says why. It lies above the game, which has a line of its own and may go on. */
export function ReconnectNotice() {
  const t = useText('liveRoom')
  const { isConnected } = useSocket()
  if (isConnected) return null
  return (
    <View role="status" accessibilityLiveRegion="polite" style={styles.notice}>
      <ActivityIndicator color={colors.primary} />
      <Text style={styles.text}>{t('roomGame.reconnecting')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, backgroundColor: palette.overlay.strong },
  notice: {
    position: 'absolute',
    bottom: spacing.xxxl,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.sm,
    borderRadius: radius.pill,
    backgroundColor: palette.overlay.strong,
    pointerEvents: 'none',
  },
  text: { ...typography.body, color: colors.text },
})
