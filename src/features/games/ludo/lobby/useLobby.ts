import type { Ludo106Config } from '@protocol/ludo'
import { useEffect, useEffectEvent, useState } from 'react'
import { socketLifecycleEvents } from '@/core/buses'
import { useSocket } from '@/core/connection/socket'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { useInFront } from '@/core/pages/useInFront'
import { enterRoom } from '@/features/visit/roomVisit'
import { expectBalance, useWallet } from '@/features/wallet/wallet'
import { type LudoReply, l106 } from '../l106'
import { firstChoice, type LobbyChoice, lastChoice, offered, restored } from './lobbyChoice'
import { useSearch } from './useSearch'

type Offer = {
  /** Of the last good answer. */
  config?: Ludo106Config
  activeGameId?: string | null
  activeRoomId?: string | null
  isLoading: boolean
  error?: string
}

type Running = Pick<Offer, 'activeGameId' | 'activeRoomId'>

/**
 * What is on offer, what somebody chooses of it, and the way to a table. `tell` hears why there is none, and how to
 * go on with the game in which they are.
 */
export function useLobby(wished: Partial<LobbyChoice>, tell: (error: string, resume?: () => void) => void) {
  const { socket, isConnected } = useSocket()
  const isInFront = useInFront()
  const [choice, setChoice] = useState(() => firstChoice(wished))
  const [offer, setOffer] = useState<Offer>({ isLoading: true })
  const { isBusy, start, openTicket, openGame } = useSearch()
  const { yuvoCoins } = useWallet()

  useEffect(() => {
    if (!wished.mode) lastChoice.get().then((last) => setChoice((now) => restored(now, last)))
  }, [wished.mode])

  function take({ ok, config, error = 'SERVER_ERROR', activeGameId, activeRoomId, ticket }: LudoReply<'l106:config'>) {
    if (!ok || !config) {
      setOffer((known) => ({ ...known, isLoading: false, error }))
      return
    }
    setOffer({ config, activeGameId, activeRoomId, isLoading: false })
    setChoice((now) => offered(now, config))
    // They wait already: an answer was lost, or the app has started anew.
    if (ticket) openTicket(ticket)
  }
  async function load() {
    const takeBalance = expectBalance()
    const answer = await l106.config(socket)
    take(answer)
    // A prize may have come without a notice.
    const { balance } = answer
    if (typeof balance === 'number' && balance !== yuvoCoins) void takeBalance(balance)
    return answer
  }
  const loadAgain = useEffectEvent(load)

  useEffect(() => {
    if (isInFront) wantLine()
  }, [isInFront])
  // Also after the room in which a game ran: it lies in front of the lobby.
  useEffect(() => {
    if (isInFront && socket && isConnected) loadAgain()
  }, [isInFront, socket, isConnected])
  useSocketEvents({ 'l106:start': ({ gameId, snapshot }) => gameId && openGame(gameId, snapshot) })

  async function play() {
    void lastChoice.set(choice)
    const error = await start(choice)
    if (!error) return
    if (error !== 'ALREADY_IN_GAME') return tell(error)
    const now = await load()
    if (!now.ticket) tell(error, wayBack(now))
  }

  function wayBack({ activeGameId, activeRoomId }: Running): (() => void) | undefined {
    if (activeGameId) return () => openGame(activeGameId)
    return activeRoomId ? () => void enterRoom(activeRoomId) : undefined
  }

  function retry() {
    wantLine()
    setOffer((known) => ({ ...known, isLoading: true }))
    void load()
  }

  const choose = (change: Partial<LobbyChoice>) => setChoice((now) => ({ ...now, ...change }))
  return { offer, choice, choose, play, retry, resume: wayBack(offer), isBusy }
}

/** Outside rooms the connection may have given up, and the lobby would load for ever. */
const wantLine = () => socketLifecycleEvents.emit('LINE_WANTED')
