import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { colors, spacing, typography } from '@/ui/theme'

/** Says what voice is waiting for. */
export function VoiceStatusLine() {
  const t = useText('liveRoom')
  const isConnecting = useRoom(({ voice }) => voice.state === 'connecting')
  const isOpening = useRoom(({ voice, mySeat }) => voice.state === 'connected' && mySeat !== null && !voice.mayPublish)
  if (!isConnecting && !isOpening) return null
  return (
    <View role="status" style={styles.line}>
      <ActivityIndicator size="small" color={colors.success} />
      <Text style={styles.words}>{t(isConnecting ? 'voice.connecting' : 'voice.openingMicrophone')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    gap: spacing.s6,
    paddingVertical: spacing.xs,
  },
  words: { ...typography.sm, color: colors.textSecondary },
})
