/*
 * Offers the tokens as a row of cards, each with a duration and a price, and reports the `giftId`
 * of the one picked. The choice itself is kept by the parent and comes back as `chosen`. With no
 * tokens at all, a short text takes the place of the row.
 */
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { across, palette, radius, spacing, typography } from '@/ui/theme'
import { ChoiceRow } from '../ChoiceRow'
import { cpFont, HEART } from '../cpArt'
import { GD } from './guardianLook'
import type { OfferedToken } from './tokenChoice'

type TokenRowProps = {
  tokens: readonly OfferedToken[]
  /**
   * Compared by `giftId` alone, so it needn't be the same object as the one in `tokens`. While
   * undefined, no card is passed on as chosen.
   */
  chosen: OfferedToken | undefined
  /**
   * Changes only the wording of the duration. Which tokens can be had is settled before they get
   * here.
   */
  isExtending: boolean
  /**
   * Receives what stands as `key` in the items below, so that has to remain the `giftId`.
   */
  onPick: (giftId: number) => void
}

/** For how long, and what it costs. */
export function TokenRow({ tokens, chosen, isExtending, onPick }: TokenRowProps) {
  const t = useText('screens')
  const durationOf = (days: number) =>
    isExtending ? t('guardian.extendDays', { count: days }) : t('guardian.nDays', { count: days })
  // Comes after `useText`, as hooks have to run in the same order whether or not there are tokens.
  if (tokens.length === 0) return <Text style={styles.none}>{t('guardian.noToken')}</Text>
  return (
    <ChoiceRow
      items={tokens.map(({ giftId, days, price }) => {
        // Each item carries two forms of the same facts: a `label` with price and days in one
        // text, and `duration` and `price` apart for the card drawn below. A token of 30 days for
        // 400 has both numbers in its label.
        const duration = durationOf(days)
        return { key: giftId, label: t('cpUpgrade.priceDaysShort', { price, count: days }), duration, price }
      })}
      chosen={chosen?.giftId}
      onPick={onPick}
      renderItem={({ duration, price }, isChosen) => (
        <View style={[styles.cell, isChosen && styles.chosen]}>
          <GradientBox colors={GD.giftBadge} {...across} style={styles.badge}>
            <Text style={styles.badgeText}>{t('guardian.token')}</Text>
          </GradientBox>
          <FrescoImage source={HEART.open} resizeMode="contain" style={styles.heart} />
          <View>
            <Text numberOfLines={1} style={styles.duration}>
              {duration}
            </Text>
            <Text style={styles.price}>
              {price} <CoinIcon size={14} color={palette.gold.base} />
            </Text>
          </View>
        </View>
      )}
    />
  )
}

/**
 * Each card has a border from the start, transparent until it is chosen, so choosing one changes a
 * colour and shifts nothing. The larger padding at the top keeps the contents below the badge,
 * which is positioned absolutely and takes no room.
 */
const styles = StyleSheet.create({
  none: { ...typography.bodySm, paddingVertical: spacing.xl, textAlign: 'center', color: GD.sheetTextSoft },
  cell: {
    minWidth: 140,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingTop: spacing.xl,
    paddingBottom: spacing.sm,
    paddingLeft: spacing.sm,
    paddingRight: spacing.md,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: radius.md,
    overflow: 'hidden',
    backgroundColor: GD.cardFill,
  },
  chosen: { borderColor: GD.accent },
  badge: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: spacing.sm,
    borderBottomRightRadius: radius.sm,
  },
  badgeText: { ...typography.xs, fontWeight: cpFont.bold, color: '#5a1c00' },
  heart: { width: 46, height: 46 },
  duration: { ...typography.md, fontWeight: cpFont.bold, color: GD.sheetText },
  price: { ...typography.sm, color: GD.sheetTextSoft },
})
