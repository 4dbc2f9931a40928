import { createRef } from 'react'
import { Keyboard, type TextInput } from 'react-native'
import type { RoomChatMessage } from '@/features/visit/chat/chatTypes'
import { chatTextStore } from '@/features/visit/chat/roomChat'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'

/** The composer's text field, while there is one. */
export const chatInputRef = createRef<TextInput>()

const setChat = (fields: Partial<ReturnType<typeof useRoom.getState>['chat']>) =>
  useRoom.setState(({ chat }) => ({ chat: { ...chat, ...fields } }))

const focusAfter = (ms: number) => visit.after(ms, () => chatInputRef.current?.focus())

/** Opens the field for typing. What was typed there last stands in it again. */
export function openChatInput(): void {
  setChat({ isInputOpen: true })
  // Phones that are busy drawing may miss the first one.
  focusAfter(300)
  focusAfter(600)
}

/** Typed text and the chosen line stay for the next time. */
export function closeChatInput(): void {
  if (!useRoom.getState().chat.isInputOpen) return
  setChat({ isInputOpen: false })
  Keyboard.dismiss()
}

// Open in a bubble, it would take the next press on "back" from the page they see.
useRoomVisit.subscribe(({ isMinimized }) => {
  if (isMinimized) closeChatInput()
})

/** Answers a line. Only what people have said can be answered. */
export function startReply(line: RoomChatMessage): void {
  if (line.type !== 'message' || !line.messageId) return
  const { messageId, username: name, text } = line
  setChat({ isInputOpen: true, replyingTo: { messageId, name, text } })
  focusAfter(50)
}

export const cancelReply = (): void => setChat({ replyingTo: null })

/** Puts somebody's name in front of what is typed, once. */
export function mentionInChat(name: string): void {
  const mention = `@${name} `
  chatTextStore.set((text) => (text.startsWith(mention) ? text : mention + text))
  openChatInput()
}
