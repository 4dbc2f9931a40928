import type { SupportTicket } from '@protocol/tickets'
import { useText } from '@/i18n/useText'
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

/** States that are newer than the app show as the service calls them. */
export function TicketStatus({ ticket }: { ticket: SupportTicket }) {
  const t = useText('screens')
  const status = ticket.status ?? ''
  const label = t.named(`support.status.${status}`, status.replaceAll('_', ' ').toUpperCase())
  return <StatusPill label={label} tone={statusTones.get(status) ?? 'muted'} />
}

export function TicketPriority({ ticket }: { ticket: SupportTicket }) {
  const t = useText('screens')
  const priority = ticket.priority ?? ''
  const label = t.named(`support.urgency.${priority}`, priority.toUpperCase())
  return <StatusPill isOutlined label={label} tone={priorityTones.get(priority) ?? 'muted'} />
}
