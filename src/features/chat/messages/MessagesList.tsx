import type { MessageGift } from '@protocol/chat'
import type { Ref } from 'react'
import { useText } from '@/i18n/useText'
import type { ThreadMessage } from '../talk/messageList'
import { MessageThread } from '../thread/MessageThread'
import type { ConversationProps, ThreadHandle } from '../thread/ThreadList.types'
import { messageActions } from './canActOnMessage'
import { kindOf } from './kindOf'
import { MessageBubble } from './MessageBubble'
import { messageKinds } from './messageKinds'

export type MessagesListProps = {
  /** `toEnd` is for an opening keyboard. */
  listRef?: Ref<ThreadHandle>
  /** The oldest first. */
  messages: readonly ThreadMessage[]
  currentUserId: string
  partnerName: string
  /** The server may hold older ones. */
  hasMore: boolean
  isLoadingOlder?: boolean
  onOlder: () => void
  onEnd?: ConversationProps<ThreadMessage>['onEnd']
  /** A message that offers something is held. Like `onGiftPress`, it must stay the same from drawing to drawing. */
  onLongPress: (message: ThreadMessage) => void
  onGiftPress: (gift: MessageGift) => void
}

/** What two people have written, the newest at the bottom. */
export function MessagesList(props: MessagesListProps) {
  const t = useText('components')
  const { listRef, messages, currentUserId, partnerName, hasMore, isLoadingOlder } = props
  const { onOlder, onEnd, onLongPress, onGiftPress } = props

  const hasMenu = (message: ThreadMessage) =>
    messageActions(message, messageKinds[kindOf(message)].offers, currentUserId).length > 0
  // What it offers may have ended since it was drawn.
  const hold = (message: ThreadMessage) => {
    if (hasMenu(message)) onLongPress(message)
  }
  const draw = (message: ThreadMessage, older?: ThreadMessage, newer?: ThreadMessage) => (
    <MessageBubble
      {...{ message, older, newer, currentUserId, partnerName, onGiftPress }}
      onLongPress={hasMenu(message) ? hold : undefined}
    />
  )

  return (
    <MessageThread
      listRef={listRef}
      messages={messages.filter(isDrawn)}
      draw={draw}
      ownId={currentUserId}
      onOlder={() => hasMore && onOlder()}
      onEnd={onEnd}
      isLoadingOlder={isLoadingOlder}
      loadingText={t('chatDetail.loadingOlder')}
    />
  )
}

const isDrawn = (message: ThreadMessage) => messageKinds[kindOf(message)].Content !== null
