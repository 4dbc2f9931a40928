/*
 * Lets supporters list everybody's tickets, reply to them and set their status. Each route checks
 * the role before it touches a ticket, either directly or through `ticketFor`. Checks end in
 * `refuse`, which doesn't return, so a refused call leaves the ticket as it was. Changes are made
 * on the stored ticket itself.
 */
import type { SessionUser } from '@protocol/auth'
import { STAFF_TICKET_STATUSES } from '@protocol/staff'
import type { SupportTicket } from '@protocol/tickets'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { isSupporter } from '../support/records'
import { addReply, type StoredTicket, ticketRecord } from '../support/tickets'

/** Where it is the staff's turn again, nobody must have to look twice. */
const listedUnder = ({ status }: StoredTicket): string => (status === 'waiting_admin_reply' ? 'open' : status)

/** Everybody's tickets, for those who answer them. */
export const area: Area = ({ clock, db, route }) => {
  function checkSupporter(user: SessionUser): void {
    if (!isSupporter(user)) refuse('NO_PERMISSION', 'You do not answer tickets.', 403)
  }
  // The role is checked before the search, so others get the same 403 whether or not the ticket
  // exists.
  function ticketFor(staff: SessionUser, id: string): StoredTicket {
    checkSupporter(staff)
    return db.tickets.find(({ _id }) => _id === id) ?? refuse('TICKET_NOT_FOUND', 'There is no such ticket.', 404)
  }
  // Adds the author's email to the common record. It stays undefined if the author is no longer
  // among the people.
  function recordOf(ticket: StoredTicket): SupportTicket {
    const record = ticketRecord(db, ticket)
    return { ...record, user: { ...record.user, email: db.people.get(ticket.userId)?.email } }
  }

  route('GET /admin/support', ({ user, params: { status } }) => {
    checkSupporter(user)
    // Without a status every ticket passes. "open" also finds those with `waiting_admin_reply`, as
    // `listedUnder` puts both under one name.
    const listed = db.tickets.filter((ticket) => !status || listedUnder(ticket) === status)
    // Those that wait for somebody: whoever wrote first comes first.
    return { tickets: (status ? listed.toReversed() : listed).map(recordOf) }
  })
  route('POST /admin/support/:id/reply', ({ user, params, body }) => {
    const ticket = ticketFor(user, params.id)
    // A missing body or message becomes an empty text here, and is refused like one of mere
    // spaces.
    const message = String(body?.message ?? '').trim()
    if (!message) refuse('VALIDATION_ERROR', 'A reply needs words.')
    addReply(ticket, { at: clock.now(), message, photos: [], staff: user._id })
  })
  route('PUT /admin/support/:id/status', ({ user, params, body }) => {
    const ticket = ticketFor(user, params.id)
    // Takes the value from the known list, not from the body, so that it has the right type.
    const status = STAFF_TICKET_STATUSES.find((known) => known === body?.status)
    // `refuse` throws before the assignment, so an unknown status leaves the old one in place.
    ticket.status = status ?? refuse('VALIDATION_ERROR', 'There is no such status.')
  })
}
