import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { useResync } from '@/core/useResync'

/**
 * Calls `load` whenever the chats that staff look after have changed, or may have while the line was broken. One run at
 * a time, and one more for what came meanwhile.
 */
export function useStaffUpdates(load: () => unknown): void {
  const again = useResync((reason) => reason === 'connect' && load())
  useSocketEvents({ 'support:staff_update': again })
}
