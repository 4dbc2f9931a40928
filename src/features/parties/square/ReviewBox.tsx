import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { colors, paragraph, radius, spacing, typography } from '@/ui/theme'
import type { PartyReview } from './partyReview'

export function ReviewBox({ review: { icon, color, title, lines, fee } }: { review: PartyReview }) {
  const t = useText('liveRoom')
  return (
    <View style={[styles.box, { borderColor: withAlpha(color, 0.5), backgroundColor: withAlpha(color, 0.08) }]}>
      <View style={styles.head}>
        <Icon name={icon} size={20} color={color} />
        <Text style={[styles.title, { color }]}>{title}</Text>
      </View>
      {lines.map((line) => (
        <Text key={line} style={styles.line}>
          {line}
        </Text>
      ))}
      {fee && (
        <Text style={styles.line}>
          {t('partySquare.feeTitle')}:{' '}
          <Text style={styles.fee}>
            <CoinIcon size={14} /> {fee}
          </Text>
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { gap: spacing.s6, padding: spacing.lg, borderWidth: 1, borderRadius: radius.lg },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  title: { ...typography.h3, flexShrink: 1 },
  line: { ...typography.body, ...paragraph, color: colors.textSecondary },
  fee: { fontWeight: typography.weight.semibold, color: colors.gold },
})
