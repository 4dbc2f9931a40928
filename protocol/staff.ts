import type { SupportTicket } from './tickets'

/** What the staff can set. A reply sets others by itself. */
export const STAFF_TICKET_STATUSES = ['open', 'in_progress', 'resolved', 'closed'] as const
export type StaffTicketStatus = (typeof STAFF_TICKET_STATUSES)[number]

export type StaffRoutes = {
  /** With their replies, and the address of whoever asks. "open" are also those where it is the staff's turn again. */
  'GET /admin/support': { query: { status?: string }; data: { tickets?: SupportTicket[] } | SupportTicket[] }
  'POST /admin/support/:id/reply': { body: { message: string }; data: unknown }
  'PUT /admin/support/:id/status': { body: { status: StaffTicketStatus }; data: unknown }
}
