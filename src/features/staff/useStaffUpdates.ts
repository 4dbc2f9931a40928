import { useState } from 'react'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { useInFront } from '@/core/pages/useInFront'
import { oneAtATime } from '@/core/useResync'

/**
 * Calls `load` whenever the chats that staff look after have changed, while the page is in front. One run at a time, and
 * one more for what came meanwhile.
 */
export function useStaffUpdates(load: () => unknown): void {
  const [{ run }] = useState(() => oneAtATime(load))
  useSocketEvents({ 'support:staff_update': () => void run('reconnect') }, { enabled: useInFront() })
}
