import { useQuery } from '@tanstack/react-query'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { countKey } from '@/features/chat/inbox/countAgain'
import { getSupportUnread } from '@/features/chat/inbox/waitingElsewhere'

/** Below the key of the chat list's card: `countAgain('supportAnswers')` renews this one too. */
export const supportUnreadKey = [...countKey('supportAnswers'), 'all']

/** How many answers of the team wait to be read. */
export function useSupportUnread() {
  const { data: count = 0, refetch } = useQuery({ queryKey: supportUnreadKey, queryFn: getSupportUnread })
  // Counted by the server: an answer on its way may or may not know of this one.
  useSocketEvents({ 'support:message': ({ from }) => from === 'staff' && refetch() })
  return { count, refetch }
}
