import type { SupportTicket, TicketReply } from '@protocol/tickets'
import { recordsIn } from '@/core/records'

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
    name: username || (isStaff ? '' : user?.username || 'User'),
    face: profilePicture ?? undefined,
    isStaff,
    time: reply.timestamp ?? reply.createdAt ?? createdAt,
    message: reply.message ?? '',
    photos: recordsIn(reply.attachments).map(({ url }) => url),
  }
}

export const takesReplies = ({ status }: SupportTicket): boolean => status !== 'closed' && status !== 'resolved'

/** "billing" → "Billing". Categories and priorities have no words of their own. */
export const capitalized = (words = ''): string => words.replace(/(^|\s)\S/g, (letter) => letter.toUpperCase())
