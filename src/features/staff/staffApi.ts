import type { StaffTicketStatus } from '@protocol/staff'
import type { SupportTicket } from '@protocol/tickets'
import { call } from '@/core/call'
import { rowsIn } from '@/features/support/supportRecords'

/** Without a status, all of them. */
export async function staffListTickets(status = ''): Promise<readonly SupportTicket[]> {
  const answer = await call('GET /admin/support', status ? { status } : {})
  // Some answers are the list itself.
  return rowsIn(Array.isArray(answer) ? answer : answer?.tickets)
}

/** Sent again after a lost answer, it arrives once. */
export const staffReplyTicket = (id: string, message: string) =>
  call('POST /admin/support/:id/reply', { id }, { message }, { once: 'header' })

export const staffSetTicketStatus = (id: string, status: StaffTicketStatus) =>
  call('PUT /admin/support/:id/status', { id }, { status })

/** Who decides on large transfers of coin dealers. */
export const staffIsOwner = async (): Promise<boolean> => Boolean((await call('GET /auth/me'))?.user?.canDeviceBan)

/** Transfers that wait for the owner. */
export const staffDealerHolds = () => call('GET /admin/dealer-transfers/holds', { status: 'pending', limit: 100 })
