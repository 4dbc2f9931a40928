import { staffRights } from '@protocol/rules/staffRights'
import { queryOptions, useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { clearSharedGets } from '@/core/calls/sharedGets'
import { useSocket } from '@/core/connection/socket'
import { attachEvents } from '@/core/connection/useSocketEvents'
import { useReturn } from '@/core/pages/useMissed'
import { QUIET_MS, untilQuiet } from '@/core/pause'
import { queryClient, readAnew } from '@/core/queryClient'
import { getUser, useSessionUser } from '@/core/session'
import { useResync } from '@/core/useResync'
import { getUnreadCount } from '@/features/chat/chatApi'
import { oncePerMessage } from '@/features/chat/messages/oncePerMessage'
import { staffSupportSummary } from '@/features/support/supportApi'

/** Messages that have come since the start of the app. */
let arrived = 0

const unreadMessages = queryOptions({
  queryKey: ['tabs', 'unreadMessages'],
  async queryFn() {
    const before = arrived
    const { unreadCount = 0 } = await getUnreadCount()
    // It may be older than a message that came meanwhile.
    if (before !== arrived) void countOnceQuiet()
    return unreadCount
  },
})

async function countOnceQuiet(): Promise<void> {
  await untilQuiet(() => arrived)
  void queryClient.invalidateQueries(unreadMessages)
}

function countMessage(): void {
  arrived++
  // Whoever counts next needs an answer that knows of it.
  clearSharedGets()
  queryClient.setQueryData(unreadMessages.queryKey, (count = 0) => count + 1)
}

const supportChats = queryOptions({
  queryKey: ['tabs', 'supportChats'],
  queryFn: async () => (staffRights(await getUser()).answersSupport ? ((await staffSupportSummary()).total ?? 0) : 0),
})

/** What the chat tab shows: unread messages and, for the staff, open support chats. 0 until they are known. */
export function useChatCounts(): { messages: number; support: number } {
  const { data: messages = 0 } = useQuery({ ...unreadMessages, enabled: false })
  const { data: support = 0 } = useQuery({ ...supportChats, enabled: false })
  return { messages, support }
}

/**
 * Keeps the counts true. Belongs to the page that holds the tabs: they are loaded whenever that comes back,
 * not when somebody switches between tabs. Draws nothing, so that a message redraws the badge alone.
 */
export function ChatCountUpdates() {
  const { socket, isConnected } = useSocket()
  const viewerId = useSessionUser((user) => user?._id)
  useQuery(unreadMessages)
  const { refetch } = useQuery(supportChats)
  // An answer that is still on its way may not know what they have read meanwhile. Coming back, the page asks anew.
  useReturn(() => queryClient.cancelQueries(unreadMessages))
  // Of what came before the first connection, only the server knows. After later ones, the page asks anew.
  useResync((reason) => reason === 'connect' && readAnew([unreadMessages.queryKey]))

  useEffect(() => {
    if (!socket || !isConnected) return
    let wait: ReturnType<typeof setTimeout>
    const off = attachEvents(socket, {
      // Own ones come from another device.
      chat_message_receive: oncePerMessage(({ senderId }) => senderId !== viewerId && countMessage()),
      'support:staff_update': () => {
        clearTimeout(wait)
        wait = setTimeout(refetch, QUIET_MS)
      },
    })
    return () => {
      clearTimeout(wait)
      off()
    }
  }, [socket, isConnected, refetch, viewerId])

  return null
}
