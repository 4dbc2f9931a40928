import { useQueries } from '@tanstack/react-query'
import { useEffect } from 'react'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { useSocket } from '@/core/connection/socket'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { pause } from '@/core/pause'
import { queryClient } from '@/core/queryClient'
import { knownNumber, recordsIn } from '@/core/records'
import { oneAtATime } from '@/core/useResync'
import { getMyInvitations } from '@/features/agencies/agenciesApi'
import { getPendingFriendRequests } from '@/features/people/usersApi'
import { useSeen } from '@/ui/useSeen'
import { countAgain, countKey } from './countAgain'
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

/** In a family's chat, messages come in swarms: they are counted at once, then this often, and once after the last. */
const PAUSE_MS = 2000

/** News tell that a number has changed. What it is now, only the server knows: an answer on its way may hold them or not. */
const counting = cards.map((card) => oneAtATime(() => Promise.allSettled([countAgain(card), pause(PAUSE_MS)])))
const heard = (card: ChatCard) => void counting[cards.indexOf(card)]?.run('reconnect')

export type ChatCardsState = Pick<ReturnType<typeof useChatCards>, 'countOf' | 'see'>

/** A count that can't be had stays as it was. */
export function useChatCards(place: ChatPlace, enabled: boolean) {
  const keyOf = (card: ChatCard) => [...countKey(card), place]
  const answers = useQueries({
    queries: cards.map((card) => ({ queryKey: keyOf(card), queryFn: counts[card], enabled })),
  })
  // Out of sight nothing is asked: the page does so when it comes back.
  const isSeen = useSeen(enabled)

  useSocketEvents(
    {
      'family:message_notify': () => heard('familyChat'),
      friend_request_received: () => heard('friendRequests'),
      friend_request_cancelled: () => heard('friendRequests'),
      friend_request_accepted: () => heard('friendRequests'),
      'support:message': ({ from }) => from === 'staff' && heard('supportAnswers'),
      agency_invitation_ready: () => heard('invitations'),
    },
    { enabled: isSeen },
  )
  useFamilyWatch(isSeen)

  return {
    countOf: (card: ChatCard) => answers[cards.indexOf(card)]?.data ?? 0,
    see: (card: ChatCard) => noneLeft(keyOf(card)),
    refresh: () => Promise.all(answers.map(({ refetch }) => refetch())),
  }
}

/** The server tells of the family's messages only while somebody sees their number. */
function useFamilyWatch(isSeen: boolean): void {
  const { socket, isConnected } = useSocket()
  useEffect(() => {
    if (!socket || !isConnected || !isSeen) return
    const tell = (event: 'family:watch' | 'family:unwatch') =>
      emitWithAck(socket, event, undefined, { expectAck: false, attachRequestId: false }).catch(() => {})
    tell('family:watch')
    return () => void tell('family:unwatch')
  }, [socket, isConnected, isSeen])
}

/** An answer on its way would take it back. */
async function noneLeft(queryKey: string[]): Promise<void> {
  await queryClient.cancelQueries({ queryKey })
  queryClient.setQueryData<number>(queryKey, 0)
}
