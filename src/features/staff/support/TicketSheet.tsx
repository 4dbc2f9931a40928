import { STAFF_TICKET_STATUSES, type StaffTicketStatus } from '@protocol/staff'
import type { SupportTicket } from '@protocol/tickets'
import { useRef } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ComposerBar } from '@/features/chat/composer/ComposerBar'
import { changeDraft, useTicketDraft } from '@/features/support/tickets/ticketDrafts'
import { threadOf } from '@/features/support/tickets/ticketThread'
import { RadioTiles } from '@/ui/forms/RadioTiles'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { staffSetTicketStatus } from '../staffApi'
import { staffFailed } from '../staffNotices'
import { draftKey, STAFF_TICKET_STATUS_TR, sendStaffReply, staffTicketsKey, subjectOf } from './staffTickets'
import { TicketBubble } from './TicketBubble'

type TicketSheetProps = {
  ticket: SupportTicket
  visible: boolean
  onChange: (change: (shown: SupportTicket | null) => SupportTicket | null) => void
  onClose: () => void
}

const statuses = STAFF_TICKET_STATUSES.map((value) => ({ value, label: STAFF_TICKET_STATUS_TR[value] }))

/** All that was written to a ticket, where it stands, and room for an answer. */
export function TicketSheet({ ticket, visible, onChange, onClose }: TicketSheetProps) {
  const { user, status } = ticket
  const thread = useRef<ScrollView>(null)
  const key = draftKey(ticket)
  const draft = useTicketDraft(key)
  const change = useAction({
    async send(next: StaffTicketStatus) {
      await staffSetTicketStatus(ticket._id, next)
      onChange((shown) => (shown?._id === ticket._id ? { ...shown, status: next } : shown))
    },
    refresh: [staffTicketsKey],
    failed: (error) => staffFailed(error),
  })
  const isBusy = change.busy || draft.state !== 'written'

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      kind="bottom"
      height="88%"
      scrolls={false}
      backdropCloses={false}
      // The answer closes it: by then another ticket must not stand here.
      busy={draft.state === 'sending'}
      title={subjectOf(ticket)}
    >
      <Text numberOfLines={1} style={styles.author}>
        {[user?.username || '—', user?.email].filter(Boolean).join(' · ')}
      </Text>
      <ScrollView
        ref={thread}
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={() => thread.current?.scrollToEnd({ animated: false })}
        style={styles.thread}
        contentContainerStyle={styles.bubbles}
      >
        {threadOf(ticket).map((entry, i) => (
          <TicketBubble key={i} entry={entry} />
        ))}
      </ScrollView>
      <View style={styles.statuses}>
        <RadioTiles
          label="Durum"
          items={statuses}
          value={status as StaffTicketStatus}
          disabled={isBusy}
          onChange={change.run}
        />
      </View>
      <ComposerBar
        value={draft.message}
        placeholder="Yanıt yaz…"
        maxHeight={120}
        busy={draft.state === 'sending'}
        disabled={isBusy || !draft.message.trim()}
        onChangeText={(message) => changeDraft(key, { message })}
        onSend={() => sendStaffReply(ticket, onClose)}
      />
    </Sheet>
  )
}

const styles = StyleSheet.create({
  author: { ...typography.bodySm, paddingHorizontal: spacing.lg, color: colors.textSecondary },
  thread: { flex: 1 },
  statuses: { paddingHorizontal: spacing.s10 },
  bubbles: { gap: spacing.sm, padding: spacing.lg },
})
