import type { VipLevel } from '@protocol/vip'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FittingText } from '@/ui/text/FittingText'
import { colors, spacing, typography } from '@/ui/theme'
import { useTruePrice } from '../useTruePrice'
import { priceOf, useBuyVip } from './useBuyVip'
import { currentVipLevels } from './vipLevelStore'
import { vipLook } from './vipLook'

type VipBarProps = {
  entry: VipLevel
  /** The own level, 0 without VIP. */
  active: number
  /** Which one that is, and until when. */
  own: string | null
  onSend: (entry: VipLevel) => void
}

/** What the level in view costs, and the ways to it. */
export function VipBar({ entry, active, own, onSend }: VipBarProps) {
  const t = useText('screens')
  const { level } = entry
  const { run: withPrice, busy: isLooking } = useTruePrice(
    async () => (await currentVipLevels()).find((other) => other.level === level),
    t('vipCenter.loadError'),
  )
  const purchase = useBuyVip(level, own)
  const isBusy = isLooking || purchase.busy
  return (
    <View style={styles.bar}>
      <View style={styles.words}>
        <FittingText lines={2} minScale={0.75} style={styles.price}>
          {t('vipCenter.price', priceOf(entry))}
        </FittingText>
        <Text numberOfLines={1} style={styles.own}>
          {active >= level ? t('vipCenter.isVip', { level: active }) : t('vipCenter.isNotVip', { level })}
        </Text>
      </View>
      <Button kind="quiet" label={t('vipCenter.send')} disabled={isBusy} onPress={() => withPrice(onSend)} />
      <Button
        colors={vipLook(level).metal}
        label={t('vipCenter.buy')}
        busy={isBusy}
        onPress={() => withPrice(purchase.run)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.md,
    borderTopWidth: 1,
    borderColor: colors.borderLight,
    backgroundColor: colors.surface,
  },
  words: { flex: 1, minWidth: 0 },
  price: { ...typography.bodyLg, fontWeight: typography.weight.bold, color: colors.goldLight },
  own: { ...typography.sm, color: colors.textSecondary },
})
