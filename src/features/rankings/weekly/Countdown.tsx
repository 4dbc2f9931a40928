import { StyleSheet, Text, View } from 'react-native'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { timeUntil } from './contest'
import { gold } from './starLook'

/** What is left of the week, by the service's clock. */
export function Countdown({ endsAt }: { endsAt: number }) {
  const t = useText('liveRoom')
  const [days, ...time] = timeUntil(endsAt, useNow())
  return (
    <View accessible role="timer" aria-label={`${days} ${t('weeklyStar.days')} ${time.join(':')}`} style={styles.row}>
      <Text style={styles.number}>{days}</Text>
      <Text style={styles.days}>{t('weeklyStar.days')}</Text>
      {time.map((part, i) => (
        // There are always these three.
        <View key={['h', 'm', 's'][i]} style={styles.part}>
          {i > 0 && <Text style={styles.colon}>:</Text>}
          <Text style={styles.number}>{part}</Text>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.s6 },
  number: {
    ...typography.xl,
    minWidth: 36,
    paddingHorizontal: spacing.s6,
    paddingVertical: spacing.s2,
    borderWidth: 1,
    borderColor: gold.line,
    borderRadius: radius.sm,
    fontWeight: typography.weight.bold,
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
    color: palette.gold.light,
    backgroundColor: gold.tint,
  },
  days: { ...typography.md, marginRight: spacing.xs, color: colors.textSecondary },
  part: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  colon: { ...typography.xl, fontWeight: typography.weight.bold, color: palette.gold.base },
})
