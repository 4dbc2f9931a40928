import { useEffect } from 'react'
import { useSocket } from '@/core/connection/socket'
import { useResync } from '@/core/useResync'
import type { Conversation } from './conversation'

/** Keeps a conversation on the live connection, and lets it ask for what it missed. */
export function useChatSocket(conversation: Conversation | null): void {
  const { socket, isConnected } = useSocket()
  useEffect(() => conversation?.connect(socket, isConnected), [conversation, socket, isConnected])

  useResync((reason) => {
    if (reason === 'foreground') return conversation?.catchUp()
    // The connection may have been gone too briefly for the page to notice.
    if (reason !== 'start') conversation?.connect(socket)
  })
}
