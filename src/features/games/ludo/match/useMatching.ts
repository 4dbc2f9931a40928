import type { Ludo106Seat, Ludo106Snapshot } from '@protocol/ludo'
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { useSocket } from '@/core/connection/socket'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { closePage, replacePage } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { useLeaveGuard } from '@/core/pages/useLeaveGuard'
import { serverNow } from '@/core/serverClock'
import { useResync } from '@/core/useResync'
import { type LudoReply, l106 } from '../l106'
import { cancelTicket } from '../lobby/findMatch'

/** The server knows nothing of the ticket. */
const unknown = ['BAD_PARAMS', 'NOT_IN_GAME']

/**
 * Waits with a ticket. It ends once: with a game, or on the way back when the ticket is gone. Whoever wants to leave
 * cancels it first; `tell` hears why that failed.
 */
export function useMatching(tell: (error: string) => void) {
  const { key, params } = useRoute<RouteProp<RouteParams, 'Ludo106Match'>>()
  const { ticketId } = params
  const { socket } = useSocket()
  const navigation = useNavigation()
  const [seats, setSeats] = useState<readonly Ludo106Seat[]>([])
  const [startedAt, setStartedAt] = useState(serverNow)
  const [isCancelling, setIsCancelling] = useState(false)
  const isOver = useRef(false)
  const isAsking = useRef(false)

  function end(leave: () => void) {
    if (isOver.current) return
    isOver.current = true
    leave()
  }
  const openGame = (gameId: string, snapshot?: Ludo106Snapshot) =>
    end(() => replacePage('Ludo106Game', { gameId, snapshot }, key))
  const goBack = () => closePage(key)

  /** A game may have begun, or the ticket be lost, while nobody heard of it. */
  function follow({ ok, activeGameId, ticket }: LudoReply<'l106:config'>, leave: () => void) {
    if (!ok) return
    if (activeGameId) openGame(activeGameId)
    // Older servers don't say.
    else if (ticket !== undefined && ticket?.ticketId !== ticketId) end(leave)
  }
  const look = async (leave: () => void) => follow(await l106.config(socket), leave)
  // Not waited for: on a line that has gone, the answer would keep the next reason back.
  useResync(() => void look(goBack))

  useSocketEvents({
    'l106:match_update': (news) => {
      if (news.ticketId !== ticketId) return
      if (Array.isArray(news.seats)) setSeats(news.seats)
      if (typeof news.waitedMs === 'number') setStartedAt(serverNow() - news.waitedMs)
    },
    'l106:start': ({ gameId, snapshot }) => gameId && openGame(gameId, snapshot),
  })

  async function cancel(goOn: () => void) {
    if (isAsking.current) return
    isAsking.current = true
    setIsCancelling(true)
    const { ok, error = '' } = await cancelTicket(socket, ticketId)
    if (!ok) await look(goOn)
    isAsking.current = false
    setIsCancelling(false)
    if (ok || unknown.includes(error)) end(goOn)
    else if (!isOver.current) tell(error)
  }
  useLeaveGuard(true, (goOn) => (isOver.current ? goOn() : cancel(goOn)))

  return { seats, startedAt, isCancelling, cancel: navigation.goBack }
}
