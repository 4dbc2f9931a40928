import type { RoomChatMessage } from '@/features/visit/chat/chatTypes'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { isUnderGame, useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
import { announce } from '@/platform/screen/announce'

/** Reads a new line to those who listen to the room: people's words alone, or there would be no end to it. */
export function sayLine({ id }: RoomChatMessage): void {
  if (useRoomVisit.getState().isMinimized || isUnderGame(useRoom.getState())) return
  // As it shows: whoever hides is masked in the chat.
  const line = messagesStore.get().find((shown) => shown.id === id)
  if (line?.type !== 'message') return
  const text = line.text || i18n.t('liveRoom:roomImage.title')
  announce(i18n.t('components:chatDetail.said', { name: line.username, text }))
}
