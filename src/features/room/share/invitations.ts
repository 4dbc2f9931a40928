/*
 * Keeps a choice of friends as invitations and sends each as a chat message of its own. An
 * invitation gets its key when it is chosen, not when it is sent, so sending the same list again
 * repeats the keys. All go out at once and are judged together when the last answer is in.
 */
import { ApiError } from '@protocol/apiError'
import { roomShareText } from '@/features/chat/messages/roomShare'
import { askBare } from '@/features/visit/line/askBare'
import type { RoomState } from '@/features/visit/useRoom'

const ANSWER_MS = 5000

/** The server stores each `key` once: a second try reaches nobody twice. */
export type Invitation = { friendId: string; key: string }

/**
 * The random part can come out short: 0.5 is '0.i' in base 36, which leaves 'i', padded to
 * 'i00000'.
 */
const newInvitation = (friendId: string): Invitation => ({
  friendId,
  key: `roomshare_${Date.now()}_${Math.random().toString(36).slice(2, 8).padEnd(6, '0')}`,
})

/** Whoever is chosen anew comes last. */
export const toggleFriend = (chosen: readonly Invitation[], id: string): readonly Invitation[] =>
  chosen.some(({ friendId }) => friendId === id)
    ? chosen.filter(({ friendId }) => friendId !== id)
    : [...chosen, newInvitation(id)]

/** Gives how many have got it. Fails when nobody has. */
export async function sendInvitations(invitations: readonly Invitation[], room: RoomState['room']): Promise<number> {
  const message = roomShareText({ id: room?._id ?? '', name: room?.roomName, cover: room?.coverImage })
  const text = { message, messageType: 'text', mediaUrl: null, mediaType: null } as const
  const answers = await Promise.all(
    invitations.map(({ friendId, key }) =>
      askBare('chat_message_send', { recipientId: friendId, ...text, tempMessageId: key }, ANSWER_MS),
    ),
  )
  const count = answers.filter((answer) => answer !== 'none' && answer?.success).length
  if (count > 0) return count

  // Any answer but 'none' counts as a refusal here, null too, which then has an empty reason. When
  // all are 'none', or the list was empty, it is a timeout.
  const refusal = answers.find((answer) => answer !== 'none')
  if (refusal === undefined) throw new ApiError('timeout', '')
  throw new ApiError('refused', refusal?.error ?? '')
}
