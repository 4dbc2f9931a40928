import type { BroadcasterLevel, BroadcasterLevels } from '@protocol/wallet'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { recordsIn } from '@/core/records'
import { useText } from '@/i18n/useText'
import { InfoRows } from '@/ui/lists/InfoRows'
import { ProgressBar } from '@/ui/ProgressBar'
import { Section } from '@/ui/Section'
import { FittingText } from '@/ui/text/FittingText'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { BeanAmount } from '../BeanAmount'
import { type DiamondWallet, levelShare } from '../diamondWallet'

export function LevelProgress({ levels }: { levels: BroadcasterLevels }) {
  const t = useText('screens')
  const { currentLevel, nextLevel } = levels
  return (
    <Section title={t('diamond.broadcasterLevel')}>
      <Text style={styles.text}>
        {nextLevel ? (
          <Text>
            {t.parts('diamond.toNextLevel', {
              diamonds: formatNumber(nextLevel.diamondsToNextLevel),
              level: (
                <Text key="level" style={styles.next}>
                  {nextLevel.name}
                </Text>
              ),
            })}
          </Text>
        ) : (
          `🏆 ${t('diamond.maxLevelReached')}`
        )}
      </Text>
      <ProgressBar share={levelShare(levels)} name={t('diamond.broadcasterLevel')} />
      {nextLevel && (
        <View style={styles.ends}>
          <Text style={styles.small}>{currentLevel?.name}</Text>
          <Text style={styles.small}>{nextLevel.name}</Text>
        </View>
      )}
    </Section>
  )
}

export function LevelTable({ levels: { currentLevel, allLevels } }: { levels: BroadcasterLevels }) {
  const t = useText('screens')
  return (
    <Section title={t('diamond.broadcasterTiers')}>
      <View style={styles.row}>
        <Text style={[styles.name, styles.small]}>{t('diamond.level')}</Text>
        <Text style={[styles.range, styles.small]}>{t('diamond.range')}</Text>
        <Text style={[styles.small, styles.rate]}>{t('diamond.rate')}</Text>
      </View>
      {recordsIn(allLevels).map((level) => (
        <LevelRow key={level.name} level={level} isOwn={level.level === currentLevel?.level} />
      ))}
    </Section>
  )
}

function LevelRow({ level, isOwn }: { level: BroadcasterLevel; isOwn: boolean }) {
  const { name, minDiamonds, maxDiamonds, multiplier } = level
  const ink = isOwn && styles.ownText
  return (
    <View style={[styles.row, isOwn && styles.own]}>
      <Text numberOfLines={1} style={[styles.name, styles.cell, ink]}>
        {isOwn && '⭐ '}
        {name}
      </Text>
      <Text style={[styles.range, styles.cell, ink]}>
        {formatNumber(minDiamonds)}
        {maxDiamonds ? ` – ${formatNumber(maxDiamonds)}` : '+'}
      </Text>
      <FittingText minScale={0.7} style={[styles.cell, styles.rate, ink]}>
        <BeanAmount value={multiplier} decimals={6} size={12} />
      </FittingText>
    </View>
  )
}

export function HowItWorks({ wallet: { gain, percent } }: { wallet: DiamondWallet }) {
  const t = useText('screens')
  return (
    <Section title={t(gain === 'beans' ? 'diamond.broadcasterTiers' : 'diamond.howItWorks')}>
      <InfoRows
        rows={[
          { icon: 'gift-outline', label: t('diamond.earnDiamonds'), value: t('diamond.earnDiamondsDesc') },
          ...(gain === 'unsaid'
            ? []
            : ([
                {
                  icon: 'swap-horizontal-outline',
                  label: t('diamond.convertLabel'),
                  value: t('diamond.convertToCoinsRate', { percent }),
                },
                {
                  icon: 'checkmark-circle-outline',
                  label: t('diamond.instantConversion'),
                  value: t('diamond.instantCoinsDesc'),
                },
              ] as const)),
          { icon: 'sparkles-outline', label: t('diamond.useCoins'), value: t('diamond.useCoinsDesc') },
        ]}
      />
    </Section>
  )
}

const styles = StyleSheet.create({
  text: { ...typography.body, color: colors.text },
  next: { fontWeight: typography.weight.bold, color: colors.primary },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
  small: { ...typography.xs, color: colors.textMuted },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, padding: spacing.s6, borderRadius: radius.sm },
  own: { borderWidth: 1, borderColor: colors.primaryBorder, backgroundColor: colors.primaryFade },
  ownText: { fontWeight: typography.weight.bold, color: colors.primary },
  cell: { ...typography.sm, color: colors.text },
  name: { flex: 3 },
  range: { flex: 3 },
  rate: { flex: 3, textAlign: 'right' },
})
