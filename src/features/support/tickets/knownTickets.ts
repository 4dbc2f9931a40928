import type { SupportTicket } from '@protocol/tickets'
import { queryOptions } from '@tanstack/react-query'
import { askOnceMore, queryClient } from '@/core/queryClient'
import { saysGone } from '@/core/stillThere'
import { changeRows } from '@/ui/lists/changeRows'
import type { Page } from '@/ui/lists/pagedRows'
import { rowsIn } from '../supportRecords'
import { getMyTickets, getTicketDetails } from './ticketsApi'

export const ticketsKey = ['tickets']

export async function loadTickets(page = 1): Promise<Page<SupportTicket, number>> {
  const { tickets, pagination } = (await getMyTickets(page)) ?? {}
  return { rows: rowsIn(tickets), next: pagination && pagination.page < pagination.pages ? page + 1 : undefined }
}

export const ticketQuery = (id: string) =>
  queryOptions({
    queryKey: ['ticket', id],
    /** Null: there is none. */
    async queryFn() {
      const ticket = (await getTicketDetails(id).catch(nothingThere))?.ticket ?? null
      if (ticket) tellList(ticket)
      return ticket
    },
  })

function nothingThere(error: unknown): undefined {
  if (!saysGone(error)) throw error
}

/** As the server has it after a reply. */
export function keepTicket(ticket: SupportTicket): void {
  const { queryKey } = ticketQuery(ticket._id)
  queryClient.setQueryData(queryKey, ticket)
  askOnceMore(queryKey)
  tellList(ticket)
}

/** Whoever goes back finds the list's row as the ticket is now. */
const tellList = (ticket: SupportTicket) =>
  changeRows<SupportTicket>(ticketsKey, (rows) =>
    rows.map((row) => (row._id === ticket._id ? { ...row, ...ticket } : row)),
  )
