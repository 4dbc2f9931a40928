import { useQuery } from '@tanstack/react-query'
import { queryClient } from '@/core/queryClient'
import { useSocketEvents } from '@/core/useSocketEvents'
import { getPendingFriendRequests } from '@/features/profile/usersApi'
import { getSupportUnread } from '@/features/support/supportApi'
import type { ChatPlace } from './useChatList'

const MOST_COUNTED = 100

/** What else waits for the user, beside messages. A count that can't be had stays as it was. */
export function useChatCards(place: ChatPlace, enabled: boolean) {
  const requestsKey = ['chatCards', place, 'requests']
  const answersKey = ['chatCards', place, 'answers']
  const requests = useQuery({ queryKey: requestsKey, queryFn: countRequests, enabled })
  const answers = useQuery({ queryKey: answersKey, queryFn: getSupportUnread, enabled })

  useSocketEvents(
    {
      friend_request_received: () => change(requestsKey, (count) => count + 1),
      friend_request_cancelled: () => change(requestsKey, (count) => Math.max(0, count - 1)),
      'support:message': ({ from }) => from === 'staff' && change(answersKey, (count) => count + 1),
    },
    { enabled },
  )

  return {
    friendRequests: requests.data ?? 0,
    supportAnswers: answers.data ?? 0,
    refresh: () => Promise.all([requests.refetch(), answers.refetch()]),
    seeRequests: () => change(requestsKey, () => 0),
    seeAnswers: () => change(answersKey, () => 0),
  }
}

async function countRequests(): Promise<number> {
  const { total, requests } = await getPendingFriendRequests(1, MOST_COUNTED)
  return total ?? requests?.length ?? 0
}

/** An answer on its way would take it back. */
async function change(queryKey: string[], next: (count: number) => number): Promise<void> {
  await queryClient.cancelQueries({ queryKey })
  queryClient.setQueryData<number>(queryKey, (count = 0) => next(count))
}
