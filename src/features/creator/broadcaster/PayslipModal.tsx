import type { Payslip, PayslipGift } from '@protocol/creator'
import { beansFor } from '@protocol/rules/beans'
import { useQuery } from '@tanstack/react-query'
import { type ReactNode, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { numberOf, recordsIn } from '@/core/records'
import { dateText } from '@/core/times'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { Sheet } from '@/ui/sheets/Sheet'
import { FittingText } from '@/ui/text/FittingText'
import { colors, diagonal, gradients, palette, radius, spacing, typography } from '@/ui/theme'
import { payslipQuery } from './broadcasterQueries'
import { MonthPicker, thisMonth } from './steppers'

type PayslipModalProps = { visible: boolean; onClose: () => void }

/** What one month has brought, to the last diamond. The month stays chosen while the sheet is closed. */
export function PayslipModal({ visible, onClose }: PayslipModalProps) {
  const t = useText('screens')
  const [month, setMonth] = useState(thisMonth)
  return (
    <Sheet kind="full" title={t('creatorHub.broadcaster.earningDetails')} visible={visible} onClose={onClose}>
      <View style={styles.page}>
        <MonthPicker value={month} onChange={setMonth} />
        <Statement month={month} />
      </View>
    </Sheet>
  )
}

function Statement({ month }: { month: string }) {
  const t = useText('screens')
  const query = useQuery(payslipQuery(month))
  const { data } = query
  const failure = <StateView query={query} failed={t('creatorHub.broadcaster.failedLoadPayslip')} />
  if (!data) return failure
  if (!data.month && !data.currentLevel) {
    return <StateView icon="document-outline" title={t('creatorHub.broadcaster.noDataPeriod')} />
  }
  return (
    <>
      {query.isError && failure}
      <Income {...data} />
      <Level {...data} />
      <Month {...data} />
      <Lifetime {...data} />
      <Gifts gifts={recordsIn(data.giftTransactions)} />
    </>
  )
}

/** First what came in, as the page behind it counts it, then how much of that has become beans. */
function Income({ thisMonth, currentLevel }: Payslip) {
  const t = useText('screens')
  const diamonds = thisMonth?.diamondsReceivedFromGifts ?? 0
  return (
    <GradientBox colors={gradients.brandSoft} {...diagonal} style={styles.hero}>
      <Text style={styles.heroLabel}>
        {t('creatorHub.broadcaster.diamondsFromGifts')}: 💎 {formatNumber(diamonds)}
      </Text>
      <FittingText minScale={0.5} style={styles.sum}>
        <Text>≈ </Text>
        <BeanAmount value={beansFor(diamonds, currentLevel?.multiplier ?? 0)} size={32} color={palette.gold.light} />
      </FittingText>
      <Text style={styles.heroLabel}>
        {t('creatorHub.broadcaster.usdConverted')}: <BeanAmount value={thisMonth?.usdConverted} size={14} />
      </Text>
    </GradientBox>
  )
}

function Level({ currentLevel }: Payslip) {
  const t = useText('screens')
  const rate = numberOf(currentLevel?.multiplier)
  return (
    <Section title={t('creatorHub.broadcaster.currentLevel')}>
      <Total name={currentLevel?.name || '—'} value={`×${(rate * 10_000).toFixed(2)}`} />
      <Fact name={t('creatorHub.broadcaster.multiplier')} value={plainNumber(rate)} />
    </Section>
  )
}

/** Never "8e-7". */
const plainNumber = (value: number) => value.toFixed(12).replace(/\.?0+$/, '')

function Month({ thisMonth: sums }: Payslip) {
  const t = useText('screens')
  return (
    <Section title={t('creatorHub.broadcaster.thisMonth')}>
      <Total
        name={t('creatorHub.broadcaster.giftsConversions')}
        value={`💎 ${formatNumber(sums?.diamondsReceivedFromGifts)}`}
      />
      <Fact
        name={t('creatorHub.broadcaster.diamondsFromGifts')}
        value={formatNumber(sums?.diamondsReceivedFromGifts)}
      />
      <Fact name={t('creatorHub.broadcaster.diamondsConverted')} value={formatNumber(sums?.diamondsConverted)} />
      <Fact
        name={t('creatorHub.broadcaster.usdConverted')}
        value={<BeanAmount value={sums?.usdConverted} size={13} />}
        color={colors.primary}
      />
    </Section>
  )
}

function Lifetime({ lifetimeStats: sums }: Payslip) {
  const t = useText('screens')
  const diamonds = (value: number | undefined) => `${formatNumber(value)} 💎`
  const left = sums?.unconvertedDiamonds ?? 0
  return (
    <Section title={t('creatorHub.broadcaster.lifetimeStats')}>
      <Total name={t('creatorHub.broadcaster.allTimeTotals')} value={`💎 ${formatNumber(sums?.totalDiamondsEarned)}`} />
      <Fact name={t('creatorHub.broadcaster.totalEarned')} value={diamonds(sums?.totalDiamondsEarned)} />
      <Fact name={t('creatorHub.broadcaster.totalConverted')} value={diamonds(sums?.totalDiamondsConverted)} />
      <Fact
        name={t('creatorHub.broadcaster.unconvertedDiamonds')}
        value={diamonds(left)}
        color={left < 0 ? colors.error : undefined}
      />
    </Section>
  )
}

function Gifts({ gifts }: { gifts: readonly PayslipGift[] }) {
  const t = useText('screens')
  return (
    <Section title={t('creatorHub.broadcaster.giftTransactions', { count: gifts.length })}>
      {gifts.length === 0 && (
        <StateView icon="diamond-outline" title={t('creatorHub.broadcaster.noGiftTransactions')} />
      )}
      {gifts.map(({ giftName, description, date, createdAt, diamonds, amount }, i) => (
        <View key={`${date ?? createdAt} ${i}`} style={styles.line}>
          <View style={styles.words}>
            <Text style={styles.name}>{giftName || description || t('liveRoom:gift.unnamed')}</Text>
            <Text style={styles.text}>{dateText(date ?? createdAt, 'MMM d, yyyy') || '—'}</Text>
          </View>
          <Text style={styles.name}>💎 {formatNumber(diamonds ?? amount)}</Text>
        </View>
      ))}
    </Section>
  )
}

const Total = ({ name, value }: { name: string; value: string }) => (
  <View style={styles.line}>
    <Text style={[styles.label, styles.name]}>{name}</Text>
    <Text style={styles.total}>{value}</Text>
  </View>
)

const Fact = ({ name, value, color = colors.text }: { name: string; value: ReactNode; color?: string }) => (
  <View style={styles.line}>
    <Text style={[styles.label, styles.text]}>{name}</Text>
    <Text style={[styles.text, { color }]}>{value}</Text>
  </View>
)

const styles = StyleSheet.create({
  page: { gap: spacing.md },
  hero: { alignItems: 'center', gap: spacing.xs, padding: spacing.xl, borderRadius: radius.xl },
  heroLabel: { ...typography.body, color: colors.white },
  sum: { ...typography.display1, width: '100%', textAlign: 'center', color: colors.white },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  words: { flex: 1 },
  label: { flex: 1, textAlign: 'left' },
  name: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.text },
  text: { ...typography.bodySm, color: colors.textSecondary },
  total: { ...typography.h3, color: colors.primary },
})
