import { StyleSheet, Text, View } from 'react-native'
import { clock } from '@/core/times'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'

/** By itself, so that the seconds redraw it alone. */
export function WaitedTime({ startedAt }: { startedAt: number }) {
  const t = useText('screens')
  const now = useNow(500)
  return (
    <View style={styles.row}>
      <Icon name="search" size={18} color={colors.text} />
      <Text style={styles.text}>{t('ludo106.matching', { time: clock((now - startedAt) / 1000, 'mm:ss') })}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  text: {
    ...typography.bodyLg,
    fontWeight: typography.weight.semibold,
    fontVariant: ['tabular-nums'],
    color: colors.text,
  },
})
