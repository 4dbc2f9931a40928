import type { SupportSummary, SupportTab } from '@protocol/support'
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { pause } from '@/core/pause'
import { queryClient, readAnew } from '@/core/queryClient'
import { staffSupportSummary } from '@/features/support/supportApi'
import { staffListSessions } from '../staffSupportApi'
import type { StaffSupportTabKey } from './sessionTexts'

const queryKey = ['staffChats']
export const supportTotalKey = [...queryKey, 'total']
const noCounts: SupportSummary = { queue: 0, mine: 0, mineUnread: 0, total: 0 }

/** How many chats wait. Among the tickets the numbers rest. */
export function useSupportCounts(tab: StaffSupportTabKey): SupportSummary {
  const { data = noCounts } = useQuery({
    queryKey: [...queryKey, 'counts', tab],
    queryFn: staffSupportSummary,
    enabled: tab !== 'tickets',
    placeholderData: keepPreviousData,
  })
  return data
}

/** The chats of a tab. Until they are there, those of the last one stay. */
export function useSessions(tab: SupportTab) {
  const { data, isPlaceholderData, ...query } = useQuery({
    queryKey: [...queryKey, 'list', tab],
    queryFn: async () => (await staffListSessions(tab)).sessions,
    placeholderData: keepPreviousData,
  })
  // That another tab is empty says nothing of this one.
  return { ...query, sessions: isPlaceholderData && data?.length === 0 ? undefined : data }
}

/** All of them, and how many there are. */
export const refreshChats = (): Promise<boolean> => readAnew([queryKey])

/** On busy evenings a chat changes many times a second. The list follows within this time. */
const REST_MS = 700

/** By whatever page shows some of them. */
export async function reloadChats(): Promise<void> {
  // What is on its way may know nothing of the latest change.
  if (queryClient.isFetching({ queryKey })) await queryClient.refetchQueries({ queryKey }, { cancelRefetch: false })
  await queryClient.refetchQueries({ queryKey })
  await pause(REST_MS)
}
