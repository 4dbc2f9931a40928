import type { LiveRecords, LiveSession } from '@protocol/creator'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { recordsIn } from '@/core/records'
import { dateText, formatDuration } from '@/core/times'
import { useText } from '@/i18n/useText'
import { withAlpha } from '@/ui/colorMath'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { Figures } from '@/ui/text/Figures'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { recordsQuery } from './broadcasterQueries'
import { DayPicker, MonthPicker, thisMonth, todayInUtc } from './steppers'

export type RecordsChoice = { mode: 'monthly' | 'daily'; month: string; day: string }

export const latestRecords = (): RecordsChoice => ({ mode: 'monthly', month: thisMonth(), day: todayInUtc() })

type LiveRecordsPageProps = { choice: RecordsChoice; onChoose: (choice: RecordsChoice) => void }

export function LiveRecordsPage({ choice, onChoose }: LiveRecordsPageProps) {
  const t = useText('screens')
  const { mode, month, day } = choice
  const query = useQuery(recordsQuery(month, mode === 'daily' ? day : undefined))
  const choose = (part: Partial<RecordsChoice>) => onChoose({ ...choice, ...part })
  return (
    <RefreshableScroll query={query}>
      <View style={styles.modes}>
        <Tabs
          look="chips"
          items={[
            { key: 'monthly', icon: 'calendar-outline', label: t('creatorHub.broadcaster.monthly') },
            { key: 'daily', icon: 'today-outline', label: t('creatorHub.broadcaster.daily') },
          ]}
          value={mode}
          onChange={(key) => choose({ mode: key })}
        />
      </View>
      <MonthPicker value={month} onChange={(key) => choose({ month: key })} />
      {mode === 'daily' && <DayPicker value={day} onChange={(key) => choose({ day: key })} />}
      {query.data ? <Records {...query.data} isDaily={mode === 'daily'} /> : <StateView query={query} />}
    </RefreshableScroll>
  )
}

function Records({ monthly, daily, isDaily }: LiveRecords & { isDaily: boolean }) {
  const t = useText('screens')
  if (!monthly) return <StateView icon="analytics-outline" title={t('creatorHub.broadcaster.noDataPeriod')} />
  const sessions = recordsIn(daily?.sessions)
  return (
    <>
      <Figures
        cells={[
          {
            mark: '💎',
            value: formatNumber(monthly.totalDiamonds),
            color: colors.primary,
            label: t('creatorHub.broadcaster.totalDiamonds'),
          },
          {
            icon: 'calendar-outline',
            value: formatNumber(monthly.totalValidDays),
            label: t('creatorHub.broadcaster.validDays'),
          },
          {
            icon: 'time-outline',
            value: formatDuration(monthly.totalActiveDurationMinutes),
            label: t('creatorHub.broadcaster.activeTime'),
          },
          {
            icon: 'radio-outline',
            value: formatDuration(monthly.streamingDurationMinutes),
            label: t('creatorHub.broadcaster.streaming'),
          },
          {
            icon: 'mic-outline',
            value: formatDuration(monthly.micDurationMinutes),
            label: t('creatorHub.broadcaster.onMic'),
          },
          {
            icon: 'home-outline',
            value: formatNumber(monthly.roomDiamondTally),
            color: colors.primary,
            label: `${t('creatorHub.broadcaster.room')} 💎`,
          },
        ]}
      />
      {isDaily &&
        (sessions.length > 0 ? (
          <Sessions sessions={sessions} />
        ) : (
          <StateView icon="mic-off-outline" title={t('creatorHub.broadcaster.noSessionsRecorded')} />
        ))}
    </>
  )
}

function Sessions({ sessions }: { sessions: readonly LiveSession[] }) {
  const t = useText('screens')
  return (
    <Section title={t('creatorHub.broadcaster.sessions')}>
      <View style={styles.row}>
        <Text style={[styles.time, styles.head]}>{t('creatorHub.broadcaster.start')}</Text>
        <Text style={[styles.time, styles.head]}>{t('creatorHub.broadcaster.end')}</Text>
        <Text style={[styles.length, styles.head]}>{t('creatorHub.broadcaster.duration')}</Text>
        <Text style={[styles.kind, styles.head]}>{t('creatorHub.broadcaster.type')}</Text>
        <Text style={[styles.head, styles.diamonds]}>💎</Text>
      </View>
      {sessions.map((session, i) => (
        <SessionRow key={`${session.start} ${session.type}`} session={session} isShaded={i % 2 === 0} />
      ))}
    </Section>
  )
}

const typeColors: Partial<Record<string, string>> = {
  Broadcasting: colors.primary,
  Speaking: colors.genderOther,
  Listening: colors.primary,
}

function SessionRow({ session, isShaded }: { session: LiveSession; isShaded: boolean }) {
  const { start, end, durationMinutes, type = '', diamonds } = session
  const color = typeColors[type] ?? colors.textSecondary
  return (
    <View style={[styles.row, isShaded && styles.shaded]}>
      <Text style={[styles.time, styles.cell]}>{dateText(start, 'hh:mm a')}</Text>
      <Text style={[styles.time, styles.cell]}>{dateText(end, 'hh:mm a') || '—'}</Text>
      <Text style={[styles.length, styles.cell]}>{formatDuration(durationMinutes)}</Text>
      <View style={styles.kind}>
        <Text numberOfLines={1} style={[styles.type, { color, backgroundColor: withAlpha(color, 0.13) }]}>
          {type}
        </Text>
      </View>
      <Text style={[styles.cell, styles.diamonds, styles.strong]}>{diamonds ?? 0}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  // They bring the same distance along.
  modes: { marginHorizontal: -spacing.md },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs, padding: spacing.xs, borderRadius: radius.sm },
  shaded: { backgroundColor: palette.glass.base },
  head: { ...typography.xs, color: colors.textMuted },
  cell: { ...typography.xs, color: colors.text },
  time: { width: 50 },
  length: { width: 46 },
  kind: { flex: 1, alignItems: 'flex-start' },
  type: { ...typography.xs, paddingHorizontal: spacing.xs, borderRadius: radius.sm, overflow: 'hidden' },
  diamonds: { minWidth: 34, textAlign: 'right' },
  strong: { fontWeight: typography.weight.bold, color: colors.primary },
})
