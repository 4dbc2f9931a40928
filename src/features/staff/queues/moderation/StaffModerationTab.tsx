import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { useDecisions } from '../../useDecisions'
import { refreshQueues, StaffQueue } from '../StaffQueue'
import { MODERATION_QUEUES } from './moderationQueues'

/** What people complain about and ask for. */
export function StaffModerationTab() {
  const desk = useDecisions(refreshQueues)
  return (
    <RefreshableScroll onRefresh={refreshQueues}>
      {MODERATION_QUEUES.map((queue) => (
        <StaffQueue key={queue.key} look="section" queue={queue} desk={desk} />
      ))}
    </RefreshableScroll>
  )
}
