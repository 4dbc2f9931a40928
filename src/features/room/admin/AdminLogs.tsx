import type { KickLogEntry } from '@protocol/roomOrder'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { recordsIn } from '@/core/records'
import { serverNow } from '@/core/serverClock'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { PagedList } from '@/ui/lists/PagedList'
import { type PagedListState, usePagedList } from '@/ui/lists/usePagedList'
import { StateView } from '@/ui/StateView'
import { Sheet } from '@/ui/sheets/Sheet'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { getKickLogs } from './adminApi'
import { type LogEntry, withEnd } from './kickLog'
import { BlockedRow, LogPill, LogRow } from './LogRows'
import { useBannedUsers } from './useBannedUsers'

/** Whom the room's moderators have sent out, and whom its host has blocked. */
export function AdminLogs({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const [tab, setTab] = useState<'logs' | 'banned'>('logs')
  const logs = useKickLogs(visible)
  const banned = useBannedUsers(visible)
  // Whoever is forgiven in one list is so in the other: pressed again there, the record would be deleted.
  useSocketEvents({ 'voice:user_unbanned': () => void logs.refresh() }, { enabled: visible })

  return (
    <Sheet
      visible={visible}
      onClose={close}
      kind="bottom"
      title={t('adminLogs.title')}
      left={<Icon name="shield-checkmark" size={22} color={colors.primary} />}
      height="78%"
      scrolls={false}
    >
      <View style={styles.tabs}>
        <Tabs
          value={tab}
          onChange={setTab}
          items={[
            { key: 'logs', label: t('adminLogs.logsTab'), icon: 'list-outline', count: logs.rows.length },
            {
              key: 'banned',
              label: t('adminLogs.bannedTab'),
              icon: 'ban-outline',
              count: banned.rows.length,
              color: colors.error,
            },
          ]}
        />
      </View>
      {tab === 'logs' ? (
        <PagedList
          list={logs}
          texts={{ loading: t('adminLogs.loading') }}
          header={<Legend entries={logs.rows} />}
          renderItem={(entry) => <LogRow entry={entry} list={logs} />}
          empty={
            <StateView
              icon="checkmark-circle-outline"
              title={t('adminLogs.noActionsTitle')}
              text={t('adminLogs.noActionsMsg')}
            />
          }
        />
      ) : (
        <PagedList
          list={banned}
          texts={{ loading: t('adminLogs.loadingBanned') }}
          renderItem={(entry) => <BlockedRow entry={entry} />}
          empty={
            <StateView
              icon="checkmark-circle-outline"
              title={t('adminLogs.noBannedTitle')}
              text={t('adminLogs.noBannedMsg')}
            />
          }
        />
      )}
    </Sheet>
  )
}

function useKickLogs(enabled: boolean): PagedListState<LogEntry> {
  const roomId = useRoomVisit((visit) => visit.activeRoomId) ?? ''
  return usePagedList<LogEntry>({
    key: ['room', roomId, 'kickLogs'],
    enabled: enabled && roomId !== '',
    async load() {
      const askedAt = serverNow()
      const { logs } = (await getKickLogs(roomId)) ?? {}
      return { rows: recordsIn(logs).map((entry) => withEnd(entry, askedAt)) }
    },
  })
}

function Legend({ entries }: { entries: readonly KickLogEntry[] }) {
  const t = useText('liveRoom')
  const kinds = (['kick', 'ban'] as const).filter((kind) => entries.some(({ type }) => type === kind))
  if (kinds.length === 0) return null
  return (
    <View style={styles.legend}>
      {kinds.map((kind) => (
        <View key={kind} style={styles.kind}>
          <LogPill type={kind} />
          <Text style={styles.meaning}>{t(kind === 'ban' ? 'adminLogs.banLegend' : 'adminLogs.kickLegend')}</Text>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  tabs: { paddingHorizontal: spacing.xs, borderBottomWidth: 1, borderBottomColor: colors.borderLight },
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: spacing.lg,
    rowGap: spacing.sm,
    marginBottom: spacing.xs,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.md,
    borderBottomWidth: 1,
    borderBottomColor: colors.borderLight,
  },
  kind: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  meaning: { ...typography.sm, color: colors.textSecondary },
})
