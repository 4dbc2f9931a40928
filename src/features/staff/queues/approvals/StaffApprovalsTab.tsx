import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { Tabs } from '@/ui/Tabs'
import { useDecisions } from '../../useDecisions'
import { staffApprovalCounts } from '../queuesApi'
import { queueKey, refreshQueues, StaffQueue } from '../StaffQueue'
import { APPROVAL_KINDS } from './approvalKinds'
import { ShowingArea } from './Showing'

/** What people want to show, before others see it. */
export function StaffApprovalsTab() {
  const [kind, setKind] = useState('posts')
  const desk = useDecisions(() => refreshQueues(kind))
  const counts = useQuery({ queryKey: queueKey('counts'), queryFn: staffApprovalCounts })
  const queue = APPROVAL_KINDS.find(({ key }) => key === kind)

  const choose = (key: string) => {
    if (key === kind) return
    setKind(key)
    void counts.refetch()
  }
  return (
    <>
      <Tabs
        items={APPROVAL_KINDS.map(({ key, title, icon }) => ({
          key,
          label: title,
          icon,
          count: counts.data?.[key],
          maxCount: Number.POSITIVE_INFINITY,
        }))}
        value={kind}
        onChange={choose}
      />
      {queue && (
        <ShowingArea key={kind}>
          <StaffQueue look="list" queue={queue} desk={desk} />
        </ShowingArea>
      )}
    </>
  )
}
