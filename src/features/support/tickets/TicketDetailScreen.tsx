import type { SupportTicket } from '@protocol/tickets'
import { useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { InfoRows } from '@/ui/lists/InfoRows'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import { isSilent } from '@/ui/sheets/failureText'
import { colors, fonts, spacing, typography } from '@/ui/theme'
import { ticketQuery } from './knownTickets'
import { ReplyBox } from './ReplyBox'
import { TicketEntry } from './TicketEntry'
import { TicketStatus } from './TicketStatus'
import { categoryOf, priorityOf, takesReplies, threadOf } from './ticketThread'

/** One question to support in writing, and all that was said to it. */
export function TicketDetailScreen() {
  const t = useText('screens')
  const { id } = useRoute().params as RouteParams['TicketDetail']
  const query = useQuery(ticketQuery(id))
  const { data: ticket, refetch } = query

  async function refresh() {
    const { error } = await refetch()
    if (!error || isSilent(error)) return
    const title = t('common:status.error')
    void dialog.tell({ title, message: t('ticketDetail.loadError'), tone: 'error', icon: 'alert-circle-outline' })
  }

  if (!ticket) {
    return (
      <Screen title={t('ticketDetail.title')}>
        {ticket === null ? (
          <StateView icon="document-text-outline" title={t('ticketDetail.notFound')} />
        ) : (
          <StateView query={query} failed={t('ticketDetail.loadError')} />
        )}
      </Screen>
    )
  }
  return (
    <Screen title={ticket.subject || t('ticketDetail.title')}>
      <RefreshableScroll onRefresh={refresh} contentStyle={styles.content}>
        <Facts ticket={ticket} />
        <Thread key={id} ticket={ticket} />
      </RefreshableScroll>
      {takesReplies(ticket) && <ReplyBox key={id} ticketId={id} />}
    </Screen>
  )
}

function Facts({ ticket }: { ticket: SupportTicket }) {
  const t = useText('screens')
  return (
    <View style={styles.facts}>
      <View style={styles.line}>
        <TicketStatus ticket={ticket} />
        <Text selectable style={styles.id}>{`#${ticket._id.slice(-8)}`}</Text>
      </View>
      <InfoRows
        rows={[
          { icon: 'pricetag-outline', label: t('createTicket.category'), value: categoryOf(ticket, t) },
          { icon: 'flag-outline', label: t('createTicket.priority'), value: priorityOf(ticket, t) },
        ]}
      />
    </View>
  )
}

function Thread({ ticket }: { ticket: SupportTicket }) {
  const entries = threadOf(ticket)
  const [knownCount] = useState(entries.length)
  // Entries are only ever added at the end.
  return entries.map((entry, i) => <TicketEntry key={i} entry={entry} isOriginal={i === 0} isNew={i >= knownCount} />)
}

const styles = StyleSheet.create({
  content: { paddingTop: spacing.xs },
  facts: { gap: spacing.sm, marginBottom: spacing.xs },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  id: { ...typography.sm, fontFamily: fonts.mono, color: colors.textSecondary },
})
