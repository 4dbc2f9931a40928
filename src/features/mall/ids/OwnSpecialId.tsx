import type { SpecialId, SpecialIdVoucher } from '@protocol/specialIds'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { useNow } from '@/core/useNow'
import { hasSpecialId } from '@/features/people/displayId'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { StateView } from '@/ui/StateView'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useLayerItem } from '../useLayerItem'
import { ClaimIdSheet } from './ClaimIdSheet'
import { ownIdQuery } from './ownId'
import { SpecialIdPlate } from './SpecialIdPlate'
import { fmtDays, fmtEnd } from './specialIdText'

const LOOK_MS = 5000

/** The ID that somebody has bought, and those they were given. */
export function OwnSpecialId() {
  const t = useText('screens')
  const query = useQuery(ownIdQuery)
  const claim = useLayerItem<SpecialIdVoucher>()
  // It may run out while it is looked at.
  const now = useNow(LOOK_MS)
  if (!query.data) return <StateView query={query} failed={t('mall.error')} />

  const { specialId, vouchers } = query.data
  return (
    <RefreshableScroll query={query} contentStyle={styles.page}>
      {specialId && hasSpecialId({ specialId }, now) ? (
        <OwnCard specialId={specialId} />
      ) : (
        <View style={vouchers.length === 0 && styles.alone}>
          <StateView icon="pricetag-outline" title={t('specialId.none')} text={t('specialId.noneText')} />
        </View>
      )}
      {vouchers.length > 0 && (
        <View style={styles.vouchers}>
          <Text role="heading" style={styles.heading}>{`🎁 ${t('specialId.gifts', { count: vouchers.length })}`}</Text>
          {vouchers.map((voucher) => (
            <VoucherRow key={voucher._id} voucher={voucher} onUse={claim.open} />
          ))}
        </View>
      )}
      {claim.item && (
        <ClaimIdSheet key={claim.item._id} voucher={claim.item} visible={claim.isOpen} onClose={claim.close} />
      )}
    </RefreshableScroll>
  )
}

function OwnCard({ specialId: { value = '', expiresAt } }: { specialId: SpecialId }) {
  const t = useText('screens')
  return (
    <View style={styles.card}>
      <Text style={styles.heading}>{t('specialId.active')}</Text>
      <SpecialIdPlate value={value} size={34} />
      <Text style={styles.line}>{fmtEnd(t, expiresAt)}</Text>
    </View>
  )
}

function VoucherRow({ voucher, onUse }: { voucher: SpecialIdVoucher; onUse: (voucher: SpecialIdVoucher) => void }) {
  const t = useText('screens')
  const { from, patternCode, days } = voucher
  const name = from?.username || ((say: typeof t) => say('specialId.someone'))
  return (
    <View style={styles.voucher}>
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.sender}>
          {t('specialId.from', { name })}
        </Text>
        <Text style={styles.line}>{`${patternCode} · ${fmtDays(t, days)}`}</Text>
      </View>
      <Button label={t('specialId.use')} onPress={() => onUse(voucher)} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { gap: spacing.xl },
  alone: { flexGrow: 1 },
  card: {
    alignItems: 'center',
    gap: spacing.xl,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.xxl,
    borderWidth: 1,
    borderColor: palette.glass.border,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  heading: { ...typography.caption, letterSpacing: 1, color: colors.textSecondary },
  line: { ...typography.bodySm, color: colors.textSecondary },
  vouchers: { gap: spacing.sm },
  voucher: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.md,
    backgroundColor: palette.glass.soft,
  },
  words: { flex: 1, minWidth: 0, gap: spacing.s2 },
  sender: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.text },
})
