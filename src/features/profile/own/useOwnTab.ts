import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useAppEvents } from '@/core/buses'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { queryClient } from '@/core/queryClient'
import { readUser } from '@/core/refreshUser'
import { updateUser } from '@/core/session'
import { useAfter } from '@/core/useAfter'
import { levelsQuery } from '@/features/levels/levelsApi'
import { getUnseenVisitorCount } from '@/features/people/usersApi'
import { supportUnreadKey, useSupportUnread } from '@/features/support/useSupportUnread'
import { useSeen } from '@/ui/useSeen'
import { countFollow } from './ownUser'

const keys = {
  all: ['ownTab'],
  user: ['ownTab', 'user'],
  visitors: ['ownTab', 'visitors'],
}

/** News of the wallet come in bursts. Whoever looks waits this long for what else they have changed, others longer. */
const SOON_MS = 300
const LATER_MS = 10_000

/**
 * Keeps the stored user true, and counts what waits for them. Of a failure nobody hears, and what is there stays.
 */
export function useOwnTab() {
  const isSeen = useSeen()
  const user = useQuery({ queryKey: keys.user, queryFn: () => readUser().then(() => true) })
  const levels = useQuery(levelsQuery)
  const visitors = useQuery({ queryKey: keys.visitors, queryFn: getUnseenVisitorCount })
  const answers = useSupportUnread()

  const refresh = () =>
    Promise.all([queryClient.refetchQueries({ queryKey: keys.all }), levels.refetch(), answers.refetch()])

  const reloadUser = () => {
    user.refetch()
    levels.refetch()
  }
  useAppEvents({ roles_updated: reloadUser, level_updated: reloadUser })
  // Each burst is a record of its own: the next may begin before the end of the last one is drawn.
  const [burst, setBurst] = useState<object | null>(null)
  useAppEvents({ wallet_updated: () => setBurst((now) => now ?? {}) })
  const endBurst = () => {
    setBurst(null)
    reloadUser()
  }
  useAfter(burst !== null && (isSeen ? SOON_MS : LATER_MS), endBurst, burst)

  useSocketEvents({
    friend_request_accepted: () => user.refetch(),
    user_followed: (news) => updateUser((own) => countFollow(own, 'user_followed', news)),
    user_unfollowed: (news) => updateUser((own) => countFollow(own, 'user_unfollowed', news)),
  })

  return {
    query: user,
    wealthLevel: levels.data?.wealth.currentLevel,
    unseenVisitors: visitors.data ?? 0,
    unreadAnswers: answers.count,
    refresh,
    seeVisitors: () => forget(keys.visitors),
    seeAnswers: () => forget(supportUnreadKey),
  }
}

/** Those counted are about to be looked at. */
async function forget(queryKey: readonly string[]): Promise<void> {
  await queryClient.cancelQueries({ queryKey })
  queryClient.setQueryData(queryKey, 0)
}
