import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { CoinPicture } from '@/features/wallet/CoinPicture'
import { useText } from '@/i18n/useText'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { Section } from '@/ui/Section'
import { colors, spacing, typography } from '@/ui/theme'
import { coinStep } from './coinStep'
import { type Choice, coinsIn } from './restock'

type OrderCardProps = {
  title: string
  choice: Choice
  rows: readonly { label: string; value: ReactNode; color?: string }[]
}

/** What is being bought, and what it does to the purse. */
export function OrderCard({ title, choice, rows }: OrderCardProps) {
  const t = useText('screens')
  const coins = coinsIn(choice)
  return (
    <Section title={title}>
      <View style={styles.line}>
        <CoinPicture step={coinStep(coins)} size={44} />
        <View style={styles.words}>
          <Text style={styles.name}>
            {'bundle' in choice ? choice.bundle.name : t('creatorHub.coinDealer.bundleTopup.customName')}
          </Text>
          <Text style={styles.text}>
            {formatNumber(coins)} <CoinIcon size={13} />
          </Text>
        </View>
      </View>
      {rows.map(({ label, value, color = colors.text }) => (
        <View key={label} style={styles.line}>
          <Text style={[styles.words, styles.text]}>{label}</Text>
          <Text style={[styles.value, { color }]}>{value}</Text>
        </View>
      ))}
    </Section>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  words: { flex: 1 },
  name: { ...typography.h3, color: colors.text },
  text: { ...typography.body, color: colors.textSecondary },
  value: { ...typography.body, flexShrink: 1, fontWeight: typography.weight.semibold, textAlign: 'right' },
})
