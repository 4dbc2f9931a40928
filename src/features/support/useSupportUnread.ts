import { useQuery } from '@tanstack/react-query'
import { useContext } from 'react'
import { queryClient } from '@/core/queryClient'
import { ArePagesCovered } from '@/core/useFocusBackHandler'
import { useSocketEvents } from '@/core/useSocketEvents'
import { countKey } from '@/features/chat/countAgain'
import { useSeen } from '@/ui/useSeen'
import { getSupportUnread } from './supportApi'

/** Below the key of the chat list's card: `countAgain('supportAnswers')` renews this one too. */
const queryKey = [...countKey('supportAnswers'), 'all']

/** How many answers of the team wait to be read. Asked anew whenever the caller's page comes into view. */
export function useSupportUnread() {
  const enabled = useSeen(!useContext(ArePagesCovered))
  const { data: count = 0, refetch } = useQuery({ queryKey, queryFn: getSupportUnread, enabled })
  // Counted by the server: an answer on its way may or may not know of this one.
  useSocketEvents({ 'support:message': ({ from }) => from === 'staff' && refetch() })
  return { count, refetch }
}

/** They are about to be looked at. */
export async function seeSupportAnswers(): Promise<void> {
  await queryClient.cancelQueries({ queryKey })
  queryClient.setQueryData(queryKey, 0)
}
