import type { LiveRoomServerEvents } from '@protocol/room'
import { textIn } from '@/core/records'
import { hiddenLabelShort, hiddenNumberOf, isHiddenName } from '@/features/people/hiddenNames'
import { applyChange } from '@/features/visit/applyChange'
import { addRoomLine } from '@/features/visit/chat/roomMessages'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { seatOf } from '@/features/visit/people/seats'
import { roomEffects } from '@/features/visit/roomEffects'
import type { SeatParticipant } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { DICE_FACE_MS, DICE_ROLL_MS } from './diceTimes'
import { showReaction } from './showReaction'

const EMOJI_MS = 3500
/** Time enough to take it over. */
const PERSONAL_EMOJI_MS = 5000

addRoomEvents({ 'voice:emoji_reaction': react })

type Reaction = LiveRoomServerEvents['voice:emoji_reaction']

function react(data: Reaction): void {
  const { seats, me } = useRoom.getState()
  const sender = seats[(seatOf(seats, data.userId) ?? 0) - 1]
  if (!applyChange('voice:emoji_reaction', data) || !sender?.id) return
  const face = diceFace(data)
  if (face) throwDice(sender, face)
  // Our own emoji showed when we sent it.
  else if (sender.id !== me.id) showEmoji(sender.id, data)
}

function showEmoji(ownerId: string, data: Reaction): void {
  const { personalEmojiId = null } = data
  const [url, emoji] = [textIn(data, 'emojiImageUrl'), textIn(data, 'emoji')]
  if (!url) return
  showReaction(ownerId, { url, personalEmojiId, ownerId }, personalEmojiId ? PERSONAL_EMOJI_MS : EMOJI_MS)
  if (emoji) roomEffects.post('bubble', { emoji })
}

const diceFace = ({ game, result }: Reaction): number | undefined =>
  game === 'dice' ? [1, 2, 3, 4, 5, 6].find((face) => face === result) : undefined

function throwDice({ id, name, isInvisible }: SeatParticipant, face: number): void {
  showReaction(id, { url: '', dice: face }, DICE_ROLL_MS + DICE_FACE_MS)
  const shownName = isInvisible || isHiddenName(name) ? hiddenLabelShort(hiddenNumberOf(name)) : name
  visit.after(DICE_ROLL_MS, () =>
    addRoomLine({ type: 'dice', text: '', senderId: id, diceInfo: { name: shownName, face } }),
  )
}
