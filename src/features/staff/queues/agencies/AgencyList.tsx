import type { StaffAgency } from '@protocol/staffQueues'
import { useQuery } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { isolate } from '@/i18n/isolate'
import { useReveal } from '@/platform/screen/KeyboardScroll'
import { Icon } from '@/ui/Icon'
import { Outdated } from '@/ui/lists/Outdated'
import { StateView } from '@/ui/StateView'
import { askOnSheet } from '@/ui/sheets/askOnSheet'
import { colors } from '@/ui/theme'
import { SearchBar } from '../../SearchBar'
import { StaffRow } from '../../StaffRow'
import { MissingRows } from '../MissingRows'
import { staffListAgencies } from '../queuesApi'
import { queueKey, refreshQueues } from '../StaffQueue'
import { agencyCounts } from './agencyMembers'

export const AGENCIES = 'agencies'

/** All agencies, or those that were searched for. A press shows who works there. */
export function AgencyList() {
  const [search, setSearch] = useState('')
  const query = useQuery({ queryKey: queueKey(AGENCIES, search), queryFn: () => staffListAgencies(search) })
  const box = useRef<View>(null)
  const reveal = useReveal()
  const window = useWindowDimensions()

  const find = (wanted: string) => {
    // What is found would lie below the edge of the page.
    reveal(box.current)
    // The same words again are a wish to see what is new.
    if (wanted === search) void refreshQueues(AGENCIES)
    else setSearch(wanted)
  }
  return (
    <View ref={box} style={{ minHeight: window.height / 2 }}>
      <SearchBar placeholder="Ajans ara…" onSearch={find} />
      {query.data ? <Outdated query={query} /> : <MissingRows query={query} />}
      {query.data?.length === 0 && <StateView icon="business-outline" title="Sonuç yok" />}
      {query.data?.map((agency) => (
        <StaffRow
          key={agency._id}
          title={isolate(agency.name || '—')}
          details={agencyCounts(agency)}
          state={<Icon name="chevron-forward" size={18} color={colors.textMuted} />}
          onPress={() => openAgency(agency)}
        />
      ))}
    </View>
  )
}

const openAgency = (agency: StaffAgency) =>
  askOnSheet<StaffAgency, true>(async () => (await import('./AgencySheet')).AgencySheet, agency)
