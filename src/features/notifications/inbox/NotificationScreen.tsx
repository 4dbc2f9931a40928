import { useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSocket } from '@/core/connection/socket'
import type { RouteParams } from '@/core/pages/routes'
import { addDays, dayKey } from '@/core/times'
import { useToday } from '@/core/useToday'
import { createValueStore } from '@/core/valueStore'
import { i18n } from '@/i18n/i18n'
import { useLanguage, useText } from '@/i18n/useText'
import { PullToRefresh } from '@/platform/screen/PullToRefresh'
import { Icon } from '@/ui/Icon'
import { PagedList } from '@/ui/lists/PagedList'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { InvitationRespondModal } from '../answers/InvitationRespondModal'
import { clearInvitationBanner } from '../invitationBanner'
import { useUnreadCount } from '../unreadCount'
import { buildGroups, type NotificationGroup } from './buildGroups'
import { InboxActions } from './InboxActions'
import { InvitationCard } from './InvitationCard'
import { NotificationEntry, type OpenGroups } from './NotificationEntry'
import { useDeeds } from './useDeeds'
import { useInvitations } from './useInvitations'
import { useNotificationList } from './useNotificationList'

type Params = RouteParams['Notification']
type Filter = 'all' | 'unread' | 'invitations'

const filterIn = (params: Params): Filter => (params?.tab === 'invitations' ? 'invitations' : 'all')

/** All that somebody was told of, and their invitations to agencies. */
export function NotificationScreen() {
  const params = useRoute().params as Params
  const [filter, setFilter] = useState<Filter>(() => filterIn(params))
  // A tapped push may lead here while the page is open: each arrival counts.
  useEffect(() => setFilter(filterIn(params)), [params])

  const isList = filter !== 'invitations'
  const list = useNotificationList(isList ? filter : 'all', isList)
  const invitations = useInvitations()
  const [openGroups] = useState(() => createValueStore<ReadonlySet<string>>(new Set()))
  const deeds = useDeeds({ list, invitations, showInvitations: () => setFilter('invitations') })
  const t = useText('screens')
  const language = useLanguage()

  return (
    // Rows keep the words they were drawn with.
    <Screen key={language} title={t('notification.title')} right={isList && <InboxActions list={list} />}>
      <Filters filter={filter} invitations={invitations} onChange={setFilter} />
      <OfflineBar />
      {isList ? (
        <Notifications list={list} openGroups={openGroups} onOpen={deeds.onOpen} />
      ) : (
        <Invitations invitations={invitations} onOpen={deeds.openInvitation} />
      )}
      <InvitationRespondModal
        invitation={deeds.invitation}
        onClose={deeds.closeInvitation}
        onResponded={invitations.take}
      />
    </Screen>
  )
}

type FiltersProps = {
  filter: Filter
  invitations: ReturnType<typeof useInvitations>
  onChange: (filter: Filter) => void
}

function Filters({ filter, invitations: { list }, onChange }: FiltersProps) {
  const t = useText('screens')
  const unreadCount = useUnreadCount()
  const waiting = list.filter(({ userStatus }) => userStatus === 'pending').length
  const unread = t('notification.filterUnread')
  const hasInvitations = list.length > 0 || filter === 'invitations'
  return (
    <View style={styles.filters}>
      <Tabs
        isInset
        look="chips"
        items={[
          { key: 'all', label: t('notification.filterAll') },
          { key: 'unread', label: unreadCount > 0 ? `${unread} (${unreadCount})` : unread },
          ...(hasInvitations
            ? [{ key: 'invitations' as const, label: t('notification.filterInvitations'), count: waiting }]
            : []),
        ]}
        value={filter}
        onChange={onChange}
      />
    </View>
  )
}

function OfflineBar() {
  const t = useText('screens')
  const { isConnected } = useSocket()
  if (isConnected) return null
  return (
    <View role="status" style={styles.offline}>
      <Icon name="cloud-offline-outline" size={16} color={colors.warning} />
      <Text style={styles.offlineText}>{t('notification.offlineIndicator')}</Text>
    </View>
  )
}

type NotificationsProps = {
  list: ReturnType<typeof useNotificationList>
  openGroups: OpenGroups
  onOpen: ReturnType<typeof useDeeds>['onOpen']
}

function Notifications({ list, openGroups, onOpen }: NotificationsProps) {
  const t = useText('screens')
  const today = useToday()
  const { rows, ...rest } = list
  const [drawn, setDrawn] = useState(() => ({ rows, groups: buildGroups(rows) }))
  if (drawn.rows !== rows) setDrawn({ rows, groups: buildGroups(rows, drawn.groups) })

  return (
    <PagedList
      list={{ ...rest, rows: drawn.groups, idOf: keyOf }}
      renderItem={(group) => <NotificationEntry group={group} openGroups={openGroups} onOpen={onOpen} />}
      empty={<StateView icon="notifications-off-outline" title={t('notification.noNotificationsYet')} />}
      sections={({ latest }) => dayName(latest.createdAt, today)}
      contentStyle={styles.rows}
    />
  )
}

function dayName(time: string, today: string): string {
  const day = dayKey(time)
  // Clocks differ a little around midnight.
  if (day >= today) return i18n.t('time.today')
  return i18n.t(day === addDays(today, -1) ? 'time.yesterday' : 'time.earlier')
}

const keyOf = ({ key }: NotificationGroup) => key

type InvitationsProps = { invitations: ReturnType<typeof useInvitations>; onOpen: (id: string) => void }

function Invitations({ invitations: { query, list, reload }, onOpen }: InvitationsProps) {
  const t = useText('screens')
  const [isPulled, setPulled] = useState(false)
  const isLoaded = query.data !== undefined
  // Whoever leaves has seen them, whatever way led here.
  useEffect(() => (isLoaded ? clearInvitationBanner : undefined), [isLoaded])
  if (!query.data) return <StateView query={query} />

  const refresh = () => {
    setPulled(true)
    reload().finally(() => setPulled(false))
  }
  return (
    <ScrollView
      contentContainerStyle={styles.invitations}
      refreshControl={
        <PullToRefresh
          refreshing={isPulled}
          onRefresh={refresh}
          tint={colors.primary}
          background={colors.surfaceHigh}
        />
      }
    >
      {list.length === 0 && <StateView icon="mail-outline" title={t('notification.noInvitationsYet')} />}
      {list.map((invitation) => (
        <InvitationCard key={invitation._id} invitation={invitation} onPress={() => onOpen(invitation._id)} />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  filters: { paddingVertical: spacing.sm },
  offline: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    padding: spacing.sm,
    backgroundColor: palette.glass.soft,
  },
  offlineText: { ...typography.caption, color: colors.warning },
  rows: { paddingTop: spacing.xs, paddingBottom: spacing.xl },
  invitations: { flexGrow: 1, paddingTop: spacing.xs, paddingBottom: spacing.xl },
})
