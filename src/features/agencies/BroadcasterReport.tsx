/*
 * Opens a sheet from below with the report on one broadcaster over a chosen range. The question
 * brings the id, the name and the range; the id and the range make up the query, and the name
 * serves as title right away, before the report is there. One report is then spread over three
 * parts: who the person is, what they earned, and their latest days. Each part copes by itself
 * with fields that are missing.
 */
import type { BroadcasterReport as Report } from '@protocol/agencies'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { recordsIn } from '@/core/records'
import { dateText } from '@/core/times'
import { useCurrency } from '@/features/wallet/useCurrency'
import { useText } from '@/i18n/useText'
import { InfoRows } from '@/ui/lists/InfoRows'
import { StateView } from '@/ui/StateView'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import { reportQuery } from './agencyQueries'
import { decimalsOf, giftCounts } from './CommissionRow'
import type { ReportQuestion } from './openReport'

/**
 * There is nothing to answer here, hence never: closing the sheet answers with null.
 */
export function BroadcasterReport({
  question: { id, name, range },
  answer,
  ...sheet
}: { question: ReportQuestion } & QuestionSheetProps<never>) {
  const t = useText('screens')
  // Data go first below. If loading again fails while a report is there, the report stays on
  // screen; StateView shows just as long as there is none.
  const query = useQuery(reportQuery(id, range))
  return (
    <Sheet {...sheet} kind="bottom" title={name || '—'} minHeight={320} onClose={() => answer(null)}>
      {query.data ? (
        <View style={styles.parts}>
          <Person {...query.data} />
          <Earnings {...query.data} range={range} />
          <Days {...query.data} />
        </View>
      ) : (
        <StateView query={query} failed={t('creatorHub.agencyOwner.failedLoadReport')} />
      )}
    </Sheet>
  )
}

/**
 * A missing or unreadable time must not leave a row without a value, so an empty text becomes a
 * dash.
 */
const dayOf = (time: string | undefined) => dateText(time, 'MMM d, yyyy') || '—'

/**
 * The name isn't repeated here, as it is the title of the sheet.
 */
function Person({ broadcaster, membership }: Report) {
  const t = useText('screens')
  // Takes the place of the status unless isOnline is exactly true, so an unknown status shows when
  // the person was last seen, or a dash.
  const seen = `${t('creatorHub.agencyOwner.rpLastSeen')}: ${dayOf(broadcaster?.lastActive)}`
  return (
    <InfoRows
      rows={[
        { label: t('creatorHub.agencyOwner.rpPlayerId'), value: String(broadcaster?.playerId ?? '—') },
        {
          label: t('creatorHub.agencyOwner.rpStatus'),
          value: broadcaster?.isOnline === true ? t('creatorHub.agencyOwner.rpOnline') : seen,
        },
        { label: t('creatorHub.agencyOwner.rpJoined'), value: dayOf(membership?.joinedAgencyAt) },
        { label: t('creatorHub.agencyOwner.rpInvitedBy'), value: membership?.invitedByUsername ?? '—' },
      ]}
    />
  )
}

/**
 * The range isn't part of the report. It comes from the question and is spelled out in the heading
 * through a text key such as range_ plus its value, so a new range needs a text of its own.
 */
function Earnings({ range, gifts, commissionToAgency, conversions }: Report & Pick<ReportQuestion, 'range'>) {
  const t = useText('screens')
  const { formatBeans } = useCurrency()
  // Settled once, because the amount and its number of decimals have to come from the same value.
  // A commission of 0.004 gets four decimals and one of 3.5 gets two.
  const commission = commissionToAgency?.usd ?? 0
  return (
    <View style={styles.part}>
      <Text role="heading" style={styles.heading}>
        {/* The days below may be others. */}
        {`${t('creatorHub.agencyOwner.rpEarnings')} · ${t(`creatorHub.agencyOwner.range_${range}`)}`}
      </Text>
      <InfoRows
        rows={[
          { label: t('creatorHub.agencyOwner.rpGifts'), value: formatNumber(gifts?.count) },
          { label: t('creatorHub.agencyOwner.rpDiamonds'), value: formatNumber(gifts?.diamonds) },
          { label: t('creatorHub.agencyOwner.rpBiggest'), value: formatNumber(gifts?.biggest) },
          {
            label: t('creatorHub.agencyOwner.rpCommission'),
            value: formatBeans(commission, decimalsOf(commission)),
            color: colors.success,
          },
          {
            label: t('creatorHub.agencyOwner.rpConversions'),
            value: `${conversions?.times ?? 0} · ${formatBeans(conversions?.usd ?? 0)}`,
          },
        ]}
      />
    </View>
  )
}

/**
 * At most this many days are listed, whatever the range.
 */
const SHOWN_DAYS = 10

/** The last ones first. */
function Days({ daily }: Report) {
  const t = useText('screens')
  // Counts on the days coming oldest first. Of 30 days, slice(-10) keeps the 21st to the 30th, and
  // reverse puts the 30th on top; of 4 days it keeps all. The slice also makes a new array, so
  // reverse doesn't turn around the one it was cut from.
  const days = recordsIn(daily).slice(-SHOWN_DAYS).reverse()
  // Without any days the heading would stand above nothing, so the whole part is left out.
  if (days.length === 0) return null
  return (
    <View style={styles.part}>
      <Text role="heading" style={styles.heading}>
        {t('creatorHub.agencyOwner.rpDaily')}
      </Text>
      <InfoRows rows={days.map((day) => ({ label: dayOf(day.date), value: giftCounts(day) }))} />
    </View>
  )
}

const styles = StyleSheet.create({
  parts: { gap: spacing.lg, paddingBottom: spacing.lg },
  part: { gap: spacing.sm },
  heading: { ...typography.h3, alignSelf: 'flex-start', color: colors.text },
})
