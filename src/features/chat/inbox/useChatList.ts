import { useState } from 'react'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { useInFront } from '@/core/pages/useInFront'
import { queryClient } from '@/core/queryClient'
import { serverNow } from '@/core/serverClock'
import { useSessionUser } from '@/core/session'
import { oneAtATime } from '@/core/useResync'
import { type PagedListState, usePagedList } from '@/ui/lists/usePagedList'
import { getConversations } from '../chatApi'
import { createChatPages } from './chatPages'
import { changeRows, type ListedChat, type RowNews } from './chatRows'

/** The tab keeps its list while a room lies over it, and the room has one of its own. */
export type ChatPlace = 'tab' | 'room'

export type ChatList = PagedListState<ListedChat> & { tell: (news: RowNews) => void }

/** Whom the user can write to, kept true by live events. */
export function useChatList(place: ChatPlace, enabled: boolean): ChatList {
  const viewerId = useSessionUser((user) => user?._id ?? '')
  const [pages] = useState(() => createChatPages(getConversations))
  const key = ['conversations', place, viewerId]
  const list = usePagedList<ListedChat>({
    key,
    load: (next) => pages.load(viewerId, next),
    idOf,
    enabled: enabled && viewerId !== '',
  })
  const { rows, query, isComplete } = list
  const [{ run: lookAgain }] = useState(() => oneAtATime(query.refetch))
  // Otherwise the page asks anew when it comes back.
  const isInFront = useInFront()
  // Nobody tells in which conversation it was.
  const changed = () => isInFront && lookAgain('reconnect')

  const tell = (news: RowNews) => {
    pages.hear(news)
    // Past `list.update`: these pages themselves see to an answer that is on its way.
    queryClient.setQueryData<{ rows: readonly ListedChat[] }>(
      key,
      (latest) => latest && { ...latest, rows: changeRows(latest.rows, news, viewerId) },
    )
  }

  useSocketEvents(
    {
      chat_message_receive(message) {
        tell({ type: 'message', message, now: serverNow() })
        // On a later page their row may have a count already.
        const isListed = rows.some(({ friend }) => friend._id === message.senderId)
        if (!isListed && !isComplete && message.senderId !== viewerId) changed()
      },
      chat_message_edited: changed,
      chat_message_deleted: changed,
      conversation_messages_read({ readBy, conversationId, messageIds }) {
        if (conversationId && readBy === viewerId) tell({ type: 'read', conversationId, messageIds })
      },
      user_online: ({ userId }) => userId && tell({ type: 'presence', userId, isOnline: true }),
      user_offline: ({ userId, lastActive }) =>
        userId && tell({ type: 'presence', userId, isOnline: false, lastActive }),
    },
    { enabled },
  )

  return { ...list, tell }
}

const idOf = ({ friend }: ListedChat) => friend._id
