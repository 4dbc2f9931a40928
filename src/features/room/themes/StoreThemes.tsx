import type { StoreItem } from '@protocol/mall'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ThemeImage } from '@/features/mall/shop/ThemeImage'
import { CoinAmount } from '@/features/wallet/CoinAmount'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { StateView } from '@/ui/StateView'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { cardStyles } from './cardStyles'
import { ThemeGrid } from './ThemeGrid'
import type { ThemeChange } from './useThemeChange'
import { useThemePurchase } from './useThemePurchase'

type StoreThemesProps = {
  themes: readonly StoreItem[]
  isOwned: (theme: StoreItem) => boolean
  change: ThemeChange
  onPreview: (theme: StoreItem) => void
}

/** What can be bought, and what has been. */
export function StoreThemes({ themes, isOwned, change, onPreview }: StoreThemesProps) {
  const t = useText('liveRoom')
  if (themes.length === 0) return <StateView icon="cart-outline" title={t('themeSelector.noStore')} />
  return (
    <ThemeGrid
      themes={themes}
      columns={2}
      renderItem={(theme) => (
        <Card theme={theme} isOwned={isOwned(theme)} change={change} onPreview={() => onPreview(theme)} />
      )}
    />
  )
}

type CardProps = { theme: StoreItem; isOwned: boolean; change: ThemeChange; onPreview: () => void }

function Card({ theme, isOwned, change, onPreview }: CardProps) {
  const t = useText('liveRoom')
  const { name, coinPrice, validityDays } = theme
  const { run, busy } = useThemePurchase(theme, change)
  return (
    <View style={cardStyles.card}>
      <Pressable
        role="button"
        aria-label={name || t('host.theme')}
        onPress={onPreview}
        style={({ pressed }) => pressed && cardStyles.pressed}
      >
        <ThemeImage theme={theme} style={cardStyles.picture} />
        {validityDays ? (
          <View style={styles.days}>
            <Icon name="time-outline" size={12} color={colors.white} />
            <Text style={styles.daysText}>{t('themeSelector.days', { count: validityDays })}</Text>
          </View>
        ) : null}
        <View style={styles.expand}>
          <Icon name="expand-outline" size={14} color={colors.white} />
        </View>
      </Pressable>
      <View style={cardStyles.foot}>
        <Text numberOfLines={1} style={styles.price}>
          {coinPrice ? <CoinAmount value={coinPrice} short /> : t('themeSelector.free')}
          {coinPrice ? ` ${t('themeSelector.coins')}` : null}
        </Text>
        {isOwned ? (
          <View style={styles.owned}>
            <Icon name="checkmark-circle" size={16} color={colors.success} />
            <Text style={styles.ownedText}>{t('themeSelector.owned')}</Text>
          </View>
        ) : (
          <Button label={t('themeSelector.add')} busy={busy} onPress={run} />
        )}
      </View>
    </View>
  )
}

const badge = {
  position: 'absolute',
  top: spacing.s6,
  flexDirection: 'row',
  alignItems: 'center',
  gap: spacing.xs,
  padding: spacing.xs,
  borderRadius: radius.sm,
  backgroundColor: colors.overlay,
} as const

const styles = StyleSheet.create({
  days: { ...badge, left: spacing.s6 },
  daysText: { ...typography.xs, color: colors.white },
  expand: { ...badge, right: spacing.s6 },
  price: { ...typography.bodySm, fontWeight: typography.weight.semibold, textAlign: 'center', color: colors.goldLight },
  owned: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.xs },
  ownedText: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: colors.success },
})
