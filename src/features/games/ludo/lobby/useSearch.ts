import type { Ludo106Snapshot, LudoTicket } from '@protocol/ludo'
import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useSocket } from '@/core/connection/socket'
import { go } from '@/core/pages/navigation'
import { cancelTicket, findMatch, withdraw } from './findMatch'
import type { LobbyChoice } from './lobbyChoice'

/** "led": they came to their table before the answer did. "left": they went elsewhere, and want no table any more. */
type Phase = 'idle' | 'asking' | 'led' | 'left'

/** The search for a table, one at a time. It belongs to the page while that shows. */
export function useSearch() {
  const { socket } = useSocket()
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const [isBusy, setIsBusy] = useState(false)
  const phase = useRef<Phase>('idle')

  function lead(show: () => void) {
    if (!navigation.isFocused() || phase.current === 'left') return
    if (phase.current === 'asking') phase.current = 'led'
    show()
  }
  const openTicket = (ticket: LudoTicket) => lead(() => go('Ludo106Match', ticket))
  const openGame = (gameId: string, snapshot?: Ludo106Snapshot) => lead(() => go('Ludo106Game', { gameId, snapshot }))

  const leave = useEffectEvent(() => {
    if (phase.current !== 'asking') return
    phase.current = 'left'
    void withdraw(socket)
  })
  useEffect(() => (isFocused ? () => leave() : undefined), [isFocused])

  /** Gives the code of a failure, if there is one to tell. */
  async function start(choice: LobbyChoice): Promise<string | undefined> {
    if (phase.current !== 'idle') return
    phase.current = 'asking'
    setIsBusy(true)
    const found = await findMatch(socket, choice)
    const reached = phase.current as Phase
    phase.current = 'idle'
    setIsBusy(false)
    if (reached === 'left' && 'ticket' in found) void cancelTicket(socket, found.ticket.ticketId)
    if (reached !== 'asking') return
    if ('error' in found) return found.error
    if ('ticket' in found) openTicket(found.ticket)
    else openGame(found.gameId)
  }
  return { isBusy, start, openTicket, openGame }
}
