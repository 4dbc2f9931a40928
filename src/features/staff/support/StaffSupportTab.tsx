import { useState } from 'react'
import { Tabs } from '@/ui/Tabs'
import { LegacyTickets } from './LegacyTickets'
import { SessionList } from './SessionList'
import { type StaffSupportTabKey, tabsWithCounts } from './sessionTexts'
import { useSupportCounts } from './staffChats'

/** Who needs help, who gets it, and the older way to ask for it. */
export function StaffSupportTab() {
  const [tab, setTab] = useState<StaffSupportTabKey>('queue')
  const counts = useSupportCounts(tab)
  return (
    <>
      <Tabs look="chips" items={tabsWithCounts(counts)} value={tab} onChange={setTab} />
      {tab === 'tickets' ? <LegacyTickets /> : <SessionList tab={tab} />}
    </>
  )
}
