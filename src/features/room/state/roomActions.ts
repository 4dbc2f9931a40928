import { ApiError } from '@protocol/apiError'
import type { LiveRoomRecord } from '@protocol/room'
import { viewerRole } from '@protocol/rules/roomRoles'
import { call } from '@/core/calls/call'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { addSystemMessage } from '@/features/visit/chat/roomMessages'
import { isOnline } from '@/features/visit/line/isOnline'
import { emitSocketEvent, roomSocket } from '@/features/visit/line/roomSocket'
import { seatOf } from '@/features/visit/people/seats'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { failureText, refusalOf } from '@/ui/sheets/failureText'
import { showReaction } from './showReaction'

const OWN_EMOJI_MS = 3500

const t = i18n.bind('liveRoom')

/** Somebody else's personal emoji, into the own list. The chat tells how it went. */
export async function handleTakeEmoji(emojiId: string | null | undefined, ownerId: string): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  if (!roomId || !emojiId || ownerId === useRoom.getState().me.id) return
  const result = await call('POST /emoji/personal/:id/take', { id: emojiId }, { roomId }).then(
    () => t('emoji.taken'),
    takeFailure,
  )
  if (!signal.aborted) addSystemMessage(result)
}

function takeFailure(error: unknown) {
  const code = error instanceof ApiError ? error.error : undefined
  if (code === 'ALREADY_TAKEN') return t('emoji.alreadyTaken')
  const refused = t(code === 'EMOJI_QUOTA_FULL' ? 'emoji.quotaFull' : 'emoji.takeFailed')
  return failureText(error, { refused, withCode: false })
}

type ChosenEmoji = {
  id: string
  imageUrl?: string
  animationUrl?: string | null
  isPersonal?: boolean
  gameType?: string
}

/** Shows an emoji on the own seat and tells the others. A dice shows only once the server has thrown it. */
export function handleEmojiSelect({ id: emojiId, imageUrl, animationUrl, isPersonal, gameType }: ChosenEmoji): void {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { me, seats } = useRoom.getState()
  const emojiImageUrl = animationUrl || imageUrl
  if (!roomId || !me.id) return
  const reaction = { roomId, emojiId, emojiImageUrl, userId: me.id }
  if (gameType === 'dice') {
    emitSocketEvent('voice:emoji_reaction', reaction)
    return
  }
  const personalEmojiId = isPersonal ? emojiId : null
  // Nobody takes over what is theirs.
  const own = { url: emojiImageUrl ?? '', personalEmojiId: null, ownerId: me.id }
  if (seatOf(seats, me.id) && emojiImageUrl) showReaction(me.id, own, OWN_EMOJI_MS)
  emitSocketEvent('voice:emoji_reaction', { ...reaction, personalEmojiId })
}

/** Asks a listener to come to a seat. True once the server has passed it on; only then the chat tells. */
export async function onInviteToSeat(targetUserId: string, seatNumber: number): Promise<boolean> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  if (!roomId || !isOnline()) return false
  const answer = await emitWithAck(roomSocket(), 'voice:invite_to_seat', { roomId, targetUserId, seatNumber })
  if (signal.aborted) return false
  if (!answer.ok) {
    await dialog.fail(refusalOf(answer), { title: t('room.error') })
    return false
  }
  const { room, me } = useRoom.getState()
  const role = t(viewerRole(room, me.id) === 'host' ? 'system.roleHost' : 'system.roleAdmin')
  addSystemMessage(t('system.invitedToSeat', { role, seat: seatNumber }))
  return true
}

const edited = ['roomName', 'roomTag', 'announcement', 'coverImage', 'coverPendingSince']

/** Takes over what an editor of the room has changed. Of all else, a late answer may know less than the room has told. */
export function onRoomUpdated(update: Partial<LiveRoomRecord> | null | undefined): void {
  const news = Object.fromEntries(Object.entries(update ?? {}).filter(([field]) => edited.includes(field)))
  useRoom.setState(({ room }) => ({ room: room && { ...room, ...news } }))
}
