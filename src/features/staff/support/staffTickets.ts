import type { StaffTicketStatus } from '@protocol/staff'
import type { SupportTicket } from '@protocol/tickets'
import { queryClient } from '@/core/queryClient'
import { sendDraft } from '@/features/support/tickets/ticketDrafts'
import { staffReplyTicket } from '../staffApi'
import { staffDone, staffFailed } from '../staffNotices'

export const staffTicketsKey = ['staffTickets']

export const STAFF_TICKET_STATUS_TR: Readonly<Record<StaffTicketStatus, string>> = {
  open: 'Açık',
  in_progress: 'İşlemde',
  resolved: 'Çözüldü',
  closed: 'Kapalı',
}

/** Those that a reply sets by itself. */
const whoseTurn: Partial<Record<string, string>> = {
  waiting_admin_reply: 'Yanıt bekliyor',
  waiting_user_reply: 'Kullanıcıda',
}

export const ticketStatusText = (status = ''): string =>
  STAFF_TICKET_STATUS_TR[status as StaffTicketStatus] ?? whoseTurn[status] ?? status

export const subjectOf = ({ subject }: SupportTicket): string => subject || '(konu yok)'

/** The staff may have tickets of their own: what they write there is another text. */
export const draftKey = ({ _id }: SupportTicket): string => `staff ${_id}`

/** `close` is called once it has arrived. */
export async function sendStaffReply(ticket: SupportTicket, close: () => void): Promise<void> {
  try {
    await sendDraft(draftKey(ticket), ({ message }) => staffReplyTicket(ticket._id, message.trim()))
  } catch (error) {
    return staffFailed(error, { isNews: true })
  } finally {
    void queryClient.invalidateQueries({ queryKey: staffTicketsKey })
  }
  close()
  await staffDone('Yanıt gönderildi', { isNews: true })
}
