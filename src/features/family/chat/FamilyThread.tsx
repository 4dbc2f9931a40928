import { getUserId } from '@protocol/rules/roomRoles'
import { useStore } from 'zustand'
import type { ThreadMessage } from '@/features/chat/talk/messageList'
import { MessageThread } from '@/features/chat/thread/MessageThread'
import { useListAboveKeyboard } from '@/features/chat/thread/useListAboveKeyboard'
import { FamilyMessage } from './FamilyMessage'
import type { FamilyChat } from './familyChat'

type FamilyThreadProps = {
  chat: FamilyChat
  /** Somebody has it before their eyes. */
  isSeen: boolean
  canDelete: boolean
}

/** What the family has written, the newest at the bottom. */
export function FamilyThread({ chat, isSeen, canDelete }: FamilyThreadProps) {
  const { messages } = useStore(chat.state, (state) => state.thread)
  const isLoadingOlder = useStore(chat.state, (state) => state.isLoadingOlder)
  const listRef = useListAboveKeyboard(isSeen)
  const ownId = chat.me._id

  const draw = (message: ThreadMessage, older?: ThreadMessage) => (
    <FamilyMessage
      {...{ message, older }}
      isOwn={getUserId(message.senderId) === ownId}
      onHold={canDelete ? chat.delete : undefined}
    />
  )
  return (
    <MessageThread
      listRef={listRef}
      messages={messages.filter(isDrawn)}
      draw={draw}
      ownId={ownId}
      onOlder={chat.loadOlder}
      isLoadingOlder={isLoadingOlder}
    />
  )
}

const isDrawn = ({ isDeleted, messageType, content }: ThreadMessage) =>
  !isDeleted && (messageType === 'image' || !!content?.trim())
