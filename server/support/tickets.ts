import type { SessionUser } from '@protocol/auth'
import type { NewTicket, SupportTicket, TicketReply } from '@protocol/tickets'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'

type Written = { at: number; message: string; photos: readonly string[] }

/** `staff`: who of them it is, '' for the service itself. Without it, the ticket's author. */
export type StoredReply = Written & { staff?: string }

export type StoredTicket = NewTicket & Written & { _id: string; userId: string; status: string; replies: StoredReply[] }

declare module '../core/db' {
  interface Db {
    /** The newest first. */
    tickets: StoredTicket[]
  }
}

const attachmentsOf = ({ photos }: Written) => photos.map((url) => ({ url }))

function senderOf({ people }: Db, id: string) {
  const { username, profilePicture } = people.get(id) ?? {}
  return { username, profilePicture }
}

/** As lists have it, without what was replied. */
export function ticketRow(db: Db, ticket: StoredTicket): SupportTicket {
  const { at, photos: _photos, userId, replies, ...words } = ticket
  return {
    ...words,
    createdAt: new Date(at).toISOString(),
    user: senderOf(db, userId),
    attachments: attachmentsOf(ticket),
    replyCount: replies.length,
  }
}

export const ticketRecord = (db: Db, ticket: StoredTicket): SupportTicket => ({
  ...ticketRow(db, ticket),
  replies: ticket.replies.map((reply) => replyRecord(db, ticket, reply)),
})

/** Apps of users and of staff ask for other fields, so both are there. */
function replyRecord(db: Db, { userId }: StoredTicket, reply: StoredReply): TicketReply {
  const { at, message, staff } = reply
  const time = new Date(at).toISOString()
  const isStaff = staff !== undefined
  return {
    message,
    attachments: attachmentsOf(reply),
    sender: staff === '' ? undefined : senderOf(db, staff ?? userId),
    isAdminReply: isStaff,
    admin: isStaff,
    timestamp: time,
    createdAt: time,
  }
}

export const ticketsOf = ({ tickets }: Db, { _id }: SessionUser): StoredTicket[] =>
  tickets.filter(({ userId }) => userId === _id)

/** Others don't even learn that it exists. */
export const findTicket = (db: Db, id: string, user: SessionUser): StoredTicket =>
  ticketsOf(db, user).find(({ _id }) => _id === id) ?? refuse('TICKET_NOT_FOUND', 'There is no such ticket.', 404)

/** Then it is the other side's turn. */
export function addReply(ticket: StoredTicket, reply: StoredReply): void {
  ticket.replies.push(reply)
  ticket.status = reply.staff === undefined ? 'waiting_admin_reply' : 'waiting_user_reply'
}
