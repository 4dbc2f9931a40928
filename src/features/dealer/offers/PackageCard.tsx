import type { DealerPackage } from '@protocol/dealer'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { numberOf } from '@/core/records'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { CoinPicture } from '@/features/wallet/CoinPicture'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { StatusPill } from '@/ui/StatusPill'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { coinStep } from '../coinStep'

type PackageCardProps = { pkg: DealerPackage; onEdit: () => void; onDelete: () => void; onFeature: () => void }

/** One of the dealer's own offers, and how it does. */
export function PackageCard({ pkg, onEdit, onDelete, onFeature }: PackageCardProps) {
  const t = useText('screens')
  const { packageName, coins, priceUSD, discountPercent, description, isActive, isFeatured, displayOrder = 0 } = pkg
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <CoinPicture step={coinStep(coins)} size={40} />
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {packageName}
          </Text>
          <Text style={styles.text}>
            {t('creatorHub.coinDealer.coinCount', { count: coins, coins: formatNumber(coins) })}
          </Text>
        </View>
        <View style={styles.price}>
          <Text style={styles.amount}>
            <BeanAmount sell value={priceUSD} size={14} />
          </Text>
          {numberOf(discountPercent) ? <Text style={styles.discount}>-{discountPercent}%</Text> : null}
        </View>
      </View>
      {description ? (
        <Text numberOfLines={1} style={styles.text}>
          {description}
        </Text>
      ) : null}
      <Counters stats={pkg.stats} />
      {displayOrder > 0 && (
        <Text style={styles.small}>{t('creatorHub.coinDealer.packageCard.order', { n: displayOrder })}</Text>
      )}
      <View style={styles.line}>
        <View style={styles.pills}>
          <StatusPill
            isOutlined
            tone={isActive ? 'success' : 'muted'}
            label={t(isActive ? 'common:labels.active' : 'common:labels.inactive')}
          />
          {isFeatured && (
            <StatusPill isOutlined tone="warning" icon="star" label={t('creatorHub.coinDealer.featured')} />
          )}
        </View>
        {isActive && (
          <IconButton
            isPlain
            icon={isFeatured ? 'star' : 'star-outline'}
            color={palette.gold.base}
            label={t('creatorHub.coinDealer.featureHint')}
            disabled={isFeatured}
            onPress={onFeature}
          />
        )}
        <IconButton isPlain icon="pencil-outline" label={t('common:buttons.edit')} onPress={onEdit} />
        <IconButton
          isPlain
          icon="trash-outline"
          color={colors.error}
          label={t('common:buttons.delete')}
          onPress={onDelete}
        />
      </View>
    </View>
  )
}

function Counters({ stats }: Pick<DealerPackage, 'stats'>) {
  const t = useText('screens')
  if (!stats) return null
  const { views = 0, clicks = 0, transfers = 0, totalCoinsTransferred } = stats
  return (
    <View style={styles.counters}>
      <Text style={styles.small}>
        <Icon name="eye-outline" size={11} color={colors.textMuted} />{' '}
        {t('creatorHub.coinDealer.packageCard.views', { count: views })}
      </Text>
      <Text style={styles.small}>
        <Icon name="hand-left-outline" size={11} color={colors.textMuted} />{' '}
        {t('creatorHub.coinDealer.packageCard.clicks', { count: clicks })}
      </Text>
      <Text style={styles.small}>
        <Icon name="swap-horizontal-outline" size={11} color={colors.textMuted} />{' '}
        {t('creatorHub.coinDealer.packageCard.transfers', { count: transfers })}
      </Text>
      <Text style={styles.small}>
        <CoinIcon size={11} />{' '}
        {t('creatorHub.coinDealer.packageCard.sent', { coins: formatNumber(totalCoinsTransferred) })}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: spacing.s6, padding: spacing.md, borderRadius: radius.md, backgroundColor: palette.glass.base },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  words: { flex: 1 },
  pills: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
  name: { ...typography.h3, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
  price: { alignItems: 'flex-end' },
  amount: { ...typography.md, fontWeight: typography.weight.bold, color: colors.goldLight },
  discount: { ...typography.xs, fontWeight: typography.weight.bold, color: colors.accent },
  counters: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing.sm },
  small: { ...typography.xs, color: colors.textMuted },
})
