import type { UserLine } from '@/features/visit/chat/chatTypes'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { isUnderGame, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { announce } from '@/platform/screen/announce'

/** In a busy room there would be no end to it. It begins when the last words have been read. */
const PAUSE_MS = 5000
const LETTER_MS = 60
const MOST_LINES = 3

let unsaid: readonly UserLine['id'][] = []
let isPausing = false
visit.onStart(() => {
  unsaid = []
  isPausing = false
})

/** Reads a new line to those who listen to the room: at once, or with others after a pause. */
export function sayLine({ id }: UserLine): void {
  unsaid = [...unsaid, id].slice(-MOST_LINES)
  if (!isPausing) sayAll()
}

function sayAll(): void {
  isPausing = unsaid.length > 0
  if (!isPausing) return
  const isRoomSeen = !useRoomVisit.getState().isMinimized && !isUnderGame(useRoom.getState())
  // As they show: whoever hides is masked in the chat.
  const lines = messagesStore.get().filter((line) => line.type === 'message')
  const said = lines.filter(({ id }) => isRoomSeen && unsaid.includes(id))
  const text = said.map(wordsOf).join('\n')
  unsaid = []
  visit.after(PAUSE_MS + LETTER_MS * text.length, sayAll)
  if (text) announce(text)
}

const wordsOf = ({ username: name, text }: UserLine): string =>
  i18n.t('components:chatDetail.said', { name, text: text || i18n.t('liveRoom:roomImage.title') })
