import type { StaffAgency } from '@protocol/staffQueues'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { Icon } from '@/ui/Icon'
import { RefreshableScroll } from '@/ui/RefreshableScroll'
import { StateView } from '@/ui/StateView'
import { colors } from '@/ui/theme'
import { SearchBar } from '../../SearchBar'
import { StaffRow } from '../../StaffRow'
import { useDecisions } from '../../useDecisions'
import { staffListAgencies } from '../queuesApi'
import { queueKey, refreshQueues, StaffQueue } from '../StaffQueue'
import { AgencySheet } from './AgencySheet'
import { agencyCounts } from './agencyMembers'
import { invitations, transfers } from './agencyQueues'

/** Who wants to join an agency, or another one, and who works where. */
export function StaffAgenciesTab() {
  const desk = useDecisions(refreshQueues)
  const [search, setSearch] = useState('')
  const agencies = useQuery({ queryKey: queueKey('agencies', search), queryFn: () => staffListAgencies(search) })
  const [opened, setOpened] = useState<StaffAgency | null>(null)
  const [isOpen, setOpen] = useState(false)

  const open = (agency: StaffAgency) => {
    setOpened(agency)
    setOpen(true)
  }
  return (
    <RefreshableScroll onRefresh={refreshQueues}>
      <StaffQueue look="section" queue={invitations} desk={desk} />
      <StaffQueue look="section" queue={transfers} desk={desk} />
      <SearchBar
        placeholder="Ajans ara…"
        // The same words again are a wish to see what is new.
        onSearch={(text) => (text.trim() === search ? refreshQueues() : setSearch(text.trim()))}
      />
      {!agencies.data && <StateView query={agencies} failed="Liste yüklenemedi" />}
      {agencies.data?.map((agency) => (
        <StaffRow
          key={agency._id}
          title={agency.name || '—'}
          details={agencyCounts(agency)}
          state={<Icon name="chevron-forward" size={18} color={colors.textMuted} />}
          onPress={() => open(agency)}
        />
      ))}
      {opened && <AgencySheet agency={opened} visible={isOpen} onClose={() => setOpen(false)} />}
    </RefreshableScroll>
  )
}
