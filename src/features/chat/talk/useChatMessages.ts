import { useEffect, useEffectEvent, useState } from 'react'
import { createValueStore, useStoreValue } from '@/core/valueStore'
import type { Person } from '@/features/people/toPerson'
import { useSeen } from '@/ui/useSeen'
import { isGiftOf } from '../messages/announcedGift'
import { type Conversation, openConversation } from './conversation'
import type { ThreadMessage } from './messageList'
import { emptyTalk } from './talk'
import { useChatSocket } from './useChatSocket'

const unsent = Promise.resolve(false)
const nothing = () => {}
const nothingYet = createValueStore(emptyTalk)

/** The conversation with somebody, for a page that shows it. `conversationId` spares a search, where it is known. */
export function useChatMessages(partner: Pick<Person, 'id' | 'name' | 'online'>, conversationId?: string) {
  const [conversation, setConversation] = useState<Conversation | null>(null)
  const open = useEffectEvent((userId: string) => openConversation(userId, conversationId, partner.name))
  useEffect(() => {
    const opened = open(partner.id)
    setConversation(opened.conversation)
    return opened.close
  }, [partner.id])

  useChatSocket(conversation)

  const isSeen = useSeen()
  const [isAtEnd, setAtEnd] = useState(true)
  useEffect(() => {
    if (isSeen) conversation?.reach(isAtEnd)
  }, [conversation, isSeen, isAtEnd])
  useEffect(() => (isSeen ? conversation?.view() : undefined), [conversation, isSeen])

  const talk = useStoreValue(conversation?.state ?? nothingYet)
  const { thread, canReply, hasMore, isLoading, isLoadingOlder, isTyping, isOnline, announced } = talk

  return {
    /** Somebody has it before their eyes. */
    isSeen,
    /** Whether the newest message is in view. */
    setAtEnd,
    messages: thread.messages,
    /** Unknown until one of them has written. */
    conversationId: talk.conversationId,
    canReply,
    /** Whether there are any is still to be found out. */
    isLoading,
    hasMore,
    isLoadingOlder,
    loadOlder: () => conversation?.loadOlder(),
    /** False when it can't be sent now: the text stays in its field. So with `edit`. */
    send: (text: string) => conversation?.send(text) ?? false,
    sendMedia: (...media: Parameters<Conversation['sendMedia']>) => conversation?.sendMedia(...media) ?? unsent,
    /** Without a page the conversation would end. It goes on until the function that this gives is called. */
    keepOpen: () => conversation?.join() ?? nothing,
    edit: (message: ThreadMessage, text: string) => conversation?.edit(message, text) ?? false,
    recall: (message: ThreadMessage) => conversation?.recall(message),
    retry: (message: ThreadMessage) => conversation?.retry(message),
    drop: (message: ThreadMessage) => conversation?.drop(message),
    /** The partner writes. */
    typing: isTyping,
    isPartnerOnline: isOnline ?? partner.online,
    /** What stands in the field. */
    setTyping: (text: string) => conversation?.setTyping(text),
    /** The partner has given it, and its effect is still to be played. */
    newGift: announced && isGiftOf(partner.id, thread.messages, announced) ? announced.gift : undefined,
    playGift: () => conversation?.playGift(),
    /** After an own gift: the server has its message. */
    catchUp: () => conversation?.catchUp(),
  }
}
