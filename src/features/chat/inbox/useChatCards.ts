import { useQueries } from '@tanstack/react-query'
import { useEffect } from 'react'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { useSocket } from '@/core/connection/socket'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { queryClient } from '@/core/queryClient'
import { knownNumber, recordsIn } from '@/core/records'
import { getMyInvitations } from '@/features/agencies/agenciesApi'
import { getPendingFriendRequests } from '@/features/people/usersApi'
import { useSeen } from '@/ui/useSeen'
import { countKey } from './countAgain'
import type { ChatPlace } from './useChatList'
import { getFamilyChatUnread, getSupportUnread } from './waitingElsewhere'

const MOST_COUNTED = 100

/** What waits for the user beside messages, and who can say how much. */
const counts = {
  familyChat: getFamilyChatUnread,
  async friendRequests() {
    const { total, requests } = await getPendingFriendRequests(1, MOST_COUNTED)
    return knownNumber(total) ?? recordsIn(requests).length
  },
  supportAnswers: getSupportUnread,
  async invitations() {
    const invitations = await getMyInvitations()
    return invitations.filter(({ userStatus }) => userStatus === 'pending').length
  },
}
export type ChatCard = keyof typeof counts
const cards = Object.keys(counts) as ChatCard[]

export type ChatCardsState = Pick<ReturnType<typeof useChatCards>, 'countOf' | 'see'>

/** A count that can't be had stays as it was. */
export function useChatCards(place: ChatPlace, enabled: boolean) {
  const keyOf = (card: ChatCard) => [...countKey(card), place]
  const answers = useQueries({
    queries: cards.map((card) => ({ queryKey: keyOf(card), queryFn: counts[card], enabled })),
  })
  const add = (card: ChatCard, more: number) => change(keyOf(card), (count) => Math.max(0, count + more))

  useSocketEvents(
    {
      'family:message_notify': () => add('familyChat', 1),
      friend_request_received: () => add('friendRequests', 1),
      friend_request_cancelled: () => add('friendRequests', -1),
      'support:message': ({ from }) => from === 'staff' && add('supportAnswers', 1),
      agency_invitation_ready: () => add('invitations', 1),
    },
    { enabled },
  )
  useFamilyWatch(enabled)

  return {
    countOf: (card: ChatCard) => answers[cards.indexOf(card)]?.data ?? 0,
    see: (card: ChatCard) => change(keyOf(card), () => 0),
    refresh: () => Promise.all(answers.map(({ refetch }) => refetch())),
  }
}

/** The server tells of the family's messages only while somebody sees their number. */
function useFamilyWatch(enabled: boolean): void {
  const { socket, isConnected } = useSocket()
  const isSeen = useSeen(enabled)
  useEffect(() => {
    if (!socket || !isConnected || !isSeen) return
    const tell = (event: 'family:watch' | 'family:unwatch') =>
      emitWithAck(socket, event, undefined, { expectAck: false, attachRequestId: false }).catch(() => {})
    tell('family:watch')
    return () => void tell('family:unwatch')
  }, [socket, isConnected, isSeen])
}

/** An answer on its way would take it back. */
async function change(queryKey: string[], next: (count: number) => number): Promise<void> {
  await queryClient.cancelQueries({ queryKey })
  queryClient.setQueryData<number>(queryKey, (count = 0) => next(count))
}
