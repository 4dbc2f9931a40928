import type { SupportTicket } from '@protocol/tickets'
import { type PillTone, StatusPill } from '@/ui/StatusPill'

const statusTones = new Map<string, PillTone>([
  ['open', 'success'],
  ['waiting_admin_reply', 'warning'],
  ['waiting_user_reply', 'primary'],
  ['closed', 'closed'],
])

const priorityTones = new Map<string, PillTone>([
  ['high', 'error'],
  ['medium', 'warning'],
  ['low', 'success'],
])

/** "waiting_user_reply" → "WAITING USER REPLY", in every language. */
export const TicketStatus = ({ ticket: { status = '' } }: { ticket: SupportTicket }) => (
  <StatusPill label={status.replaceAll('_', ' ').toUpperCase()} tone={statusTones.get(status) ?? 'muted'} />
)

export const TicketPriority = ({ ticket: { priority = '' } }: { ticket: SupportTicket }) => (
  <StatusPill isOutlined label={priority.toUpperCase()} tone={priorityTones.get(priority) ?? 'muted'} />
)
