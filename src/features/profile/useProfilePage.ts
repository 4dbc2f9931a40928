import { useIsFocused } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useAppEvents } from '@/core/buses'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { useSocket } from '@/core/connection/socket'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { useInFront } from '@/core/pages/useInFront'
import { useMissed } from '@/core/pages/useMissed'
import { queryClient } from '@/core/queryClient'
import { useSessionUser } from '@/core/session'
import { changeKnown, profileQuery, tellProfiles } from '@/features/people/profileQuery'
import type { PersonEvent } from '@/features/people/relationship'
import { recordProfileVisit } from '@/features/people/usersApi'
import { lookAgainAtRelations } from '@/features/relations/relationsChanged'
import { tellOfRequest } from './friends/tellOfRequest'
import { useFindMe } from './page/useFindMe'
import { personHandlers } from './personEvents'

export type ProfilePageState = ReturnType<typeof useProfilePage>

/** Somebody's profile and whereabouts, kept true while their page is open. */
export function useProfilePage(userId: string) {
  const viewerId = useSessionUser((user) => user?._id ?? '')
  const isSelf = userId === viewerId
  const isFocused = useIsFocused()
  const isSeen = useInFront()

  // What is known shows at once, and is asked for anew all the same.
  const query = useQuery({
    ...profileQuery(userId, { isVisit: true }),
    enabled: userId !== '',
    refetchOnMount: 'always',
    // Each load is a visit. People who come back leave no second trace.
    staleTime: Number.POSITIVE_INFINITY,
  })
  const isKnown = query.data !== undefined
  const whereabouts = useFindMe(userId, { enabled: !isSelf && userId !== '' })

  /** Without leaving a trace among their visitors. What is there stays when it fails. */
  const lookAgain = () => {
    if (userId === '') return
    queryClient.fetchQuery({ ...profileQuery(userId), staleTime: 0 }).catch(() => {})
    void lookAgainAtRelations(userId)
  }
  useMissed(lookAgain)

  useEffect(() => {
    if (isKnown && !isSelf) void recordProfileVisit(userId)
  }, [userId, isKnown, isSelf])

  const hear = (event: PersonEvent) => {
    tellProfiles(event, viewerId)
    if (isSeen) tellOfRequest(event, { userId, viewerId })
    // Whom they follow themselves is counted by the server alone.
    if ('followerId' in event && event.followerId === userId) lookAgain()
  }
  // The page on top hears for all.
  useSocketEvents(personHandlers(hear), { enabled: isFocused })
  usePresenceOf(userId, { enabled: isFocused && isKnown && !isSelf })

  useAppEvents({
    profile_updated(user) {
      if (!isSelf || user?._id !== userId) return
      void changeKnown(userId, ({ _id, stats, relationship, ...profile }) => ({
        ...profile,
        ...user,
        _id,
        stats,
        relationship,
      }))
    },
  })

  return { query, isSelf, whereabouts }
}

/** Posts, album and couple are loaded once. What didn't come then gets another chance. */
export function retryFailed(userId: string): void {
  void queryClient.refetchQueries({
    type: 'active',
    predicate: ({ queryKey, state }) => queryKey.includes(userId) && state.status === 'error' && !state.data,
  })
}

/** Asks to hear when somebody comes and goes. */
function usePresenceOf(userId: string, { enabled }: { enabled: boolean }): void {
  const { socket, isConnected } = useSocket()
  useEffect(() => {
    if (!enabled || !socket || !isConnected) return
    const send = (event: 'subscribe:user_presence' | 'unsubscribe:user_presence') =>
      void emitWithAck(socket, event, { userId }, { expectAck: false })
    send('subscribe:user_presence')
    return () => send('unsubscribe:user_presence')
  }, [userId, enabled, socket, isConnected])
}
