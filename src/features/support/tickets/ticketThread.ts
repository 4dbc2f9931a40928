import type { SupportTicket, TicketReply } from '@protocol/tickets'
import { recordsIn } from '@/core/records'
import { i18n } from '@/i18n/i18n'
import type { Translate } from '@/i18n/textTypes'

export type ThreadEntry = {
  /** '' stands for the service itself. */
  name: string
  face: string | undefined
  isStaff: boolean
  time: string | undefined
  message: string
  photos: readonly string[]
}

/** What was asked, then the replies. What has neither sender nor time takes those of the ticket. */
export function threadOf(ticket: SupportTicket): ThreadEntry[] {
  const { message, attachments, replies } = ticket
  return [{ message, attachments }, ...recordsIn(replies)].map((reply) => entryOf(reply, ticket))
}

function entryOf(reply: TicketReply, { user, createdAt }: SupportTicket): ThreadEntry {
  const isStaff = Boolean(reply.isAdminReply || reply.admin)
  const { username, profilePicture } = reply.sender ?? (isStaff ? {} : (user ?? {}))
  return {
    name: username || (isStaff ? '' : user?.username || i18n.t('user')),
    face: profilePicture ?? undefined,
    isStaff,
    time: reply.timestamp ?? reply.createdAt ?? createdAt,
    message: reply.message ?? '',
    photos: recordsIn(reply.attachments).map(({ url }) => url),
  }
}

export const takesReplies = ({ status }: SupportTicket): boolean => status !== 'closed' && status !== 'resolved'

/** Those that are newer than the app show as the service calls them. */
export const categoryOf = ({ category }: SupportTicket, t: Translate<'screens'>): string =>
  t.named(`support.category.${category}`, capitalized(category))

export const priorityOf = ({ priority }: SupportTicket, t: Translate<'screens'>): string =>
  t.named(`support.priority.${priority}`, capitalized(priority))

/** "billing" → "Billing" */
const capitalized = (words: string | null | undefined): string =>
  (words ?? '').replace(/(^|\s)\S/g, (letter) => letter.toUpperCase())
