import { Pressable, StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, palette } from '@/ui/theme'

type Mark = { icon: IconName; color: string }

const marks: Record<string, Mark> = {
  sending: { icon: 'ellipsis-horizontal', color: palette.cyan.edge },
  sent: { icon: 'checkmark', color: colors.textMuted },
  delivered: { icon: 'checkmark-done', color: colors.textMuted },
  read: { icon: 'checkmark-done', color: colors.primary },
}
const unknown: Mark = { icon: 'time-outline', color: colors.textMuted }

/** How far an own message has come. One that never left can be pressed. */
export function MessageStatus({ status, onPress }: { status?: string; onPress?: () => void }) {
  const t = useText('components')
  if (status === 'failed') {
    return (
      <Pressable
        role="button"
        aria-label={t('chatDetail.failedSendMessage')}
        onPress={onPress}
        style={({ pressed }) => [styles.mark, styles.button, pressed && styles.pressed]}
      >
        <Icon name="alert-circle" size={SIZE} color={colors.error} />
      </Pressable>
    )
  }
  const { icon, color } = marks[status ?? ''] ?? unknown
  return (
    <View accessible role="img" aria-label={t.named(`chatDetail.status.${status}`, status)} style={styles.mark}>
      <Icon name={icon} size={SIZE} color={color} />
    </View>
  )
}

const SIZE = 15
/** Makes a small mark easy to hit, and takes no room. */
const AROUND = 13

const styles = StyleSheet.create({
  mark: { alignSelf: 'flex-end', marginTop: 1 },
  button: { padding: AROUND, margin: -AROUND, marginTop: 1 - AROUND },
  pressed: { opacity: 0.6 },
})
