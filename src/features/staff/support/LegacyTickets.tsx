import type { SupportTicket } from '@protocol/tickets'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { isolate } from '@/i18n/isolate'
import { PagedList } from '@/ui/lists/PagedList'
import { wholeList } from '@/ui/lists/wholeList'
import { StateView } from '@/ui/StateView'
import { StatusPill } from '@/ui/StatusPill'
import { Tabs } from '@/ui/Tabs'
import { NOT_LOADED } from '../queues/MissingRows'
import { StaffRow } from '../StaffRow'
import { staffListTickets } from '../staffApi'
import { staffTone } from './sessionTexts'
import { STAFF_TICKET_STATUS_TR, staffTicketsKey, subjectOf, ticketStatusText } from './staffTickets'
import { TicketSheet } from './TicketSheet'

const filters = [
  { key: 'open', label: STAFF_TICKET_STATUS_TR.open },
  { key: 'in_progress', label: STAFF_TICKET_STATUS_TR.in_progress },
  { key: 'all', label: 'Tümü' },
] as const

/** What people have asked in writing, outside of the chat. */
export function LegacyTickets() {
  const [filter, setFilter] = useState<(typeof filters)[number]['key']>('open')
  const query = useQuery({
    queryKey: [...staffTicketsKey, filter],
    queryFn: () => staffListTickets(filter === 'all' ? '' : filter),
  })
  const [opened, setOpened] = useState<SupportTicket | null>(null)
  const [isOpen, setOpen] = useState(false)
  // With another status it may have left the list.
  const shown = query.data?.find(({ _id }) => _id === opened?._id) ?? opened

  const open = (ticket: SupportTicket) => {
    setOpened(ticket)
    setOpen(true)
  }
  return (
    <>
      <Tabs look="chips" items={filters} value={filter} onChange={setFilter} />
      <PagedList
        key={filter}
        list={wholeList(query.data, query, idOf)}
        renderItem={(ticket) => <TicketRow ticket={ticket} onPress={() => open(ticket)} />}
        empty={<StateView icon="receipt-outline" title="Talep yok" />}
        texts={texts}
      />
      {shown && (
        <TicketSheet
          key={shown._id}
          ticket={shown}
          visible={isOpen}
          onChange={setOpened}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  )
}

const texts = { failed: NOT_LOADED }

const idOf = ({ _id }: SupportTicket) => _id

function TicketRow({ ticket, onPress }: { ticket: SupportTicket; onPress: () => void }) {
  const { user, category, status = '' } = ticket
  return (
    <StaffRow
      title={isolate(subjectOf(ticket))}
      details={`${isolate(user?.username || '—')} · ${category || 'genel'}`}
      state={<StatusPill isOutlined label={ticketStatusText(status)} tone={staffTone(status)} />}
      onPress={onPress}
    />
  )
}
