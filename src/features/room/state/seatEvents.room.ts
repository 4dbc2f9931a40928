import { getUserId } from '@protocol/rules/roomRoles'
import { applyChange } from '@/features/visit/applyChange'
import { addSystemMessage } from '@/features/visit/chat/roomMessages'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { loadRoom } from '@/features/visit/loadRoom'
import { roomVoice } from '@/features/visit/roomVoice'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { inWords } from '@/ui/sheets/codeSentences'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'

const t = i18n.bind('liveRoom')

/** Whoever loses their seat by a smaller room may still find another one. */
const SEAT_CHECK_MS = 3000

/** Somebody else has ended their seat, and may still say why. */
let isUnseated = false
visit.onStart(() => {
  isUnseated = false
})
// By whatever way they hear of it: after a break, the room's record comes first.
useRoom.subscribe(({ mySeat }, before) => {
  if (mySeat === null && before.mySeat !== null) isUnseated = before.seatTask !== 'leaving'
})

const isMe = (user: unknown): boolean => {
  const { me } = useRoom.getState()
  return me.id !== '' && getUserId(user) === me.id
}

addRoomEvents({
  'voice:seat_pending'(data) {
    applyChange('voice:seat_pending', data)
    // From now on it is about this seat.
    if (isMe(data.user)) isUnseated = false
  },
  'voice:seat_pending_cleared': (data) => void applyChange('voice:seat_pending_cleared', data),
  'voice:seat_lock_toggled': (data) => void applyChange('voice:seat_lock_toggled', data),
  'room:participant_updated': (data) => void applyChange('room:participant_updated', data),
  'room:seat_moved'(data) {
    const { seats, mySeat } = useRoom.getState()
    const oldSeat = seats[(mySeat ?? 0) - 1]
    if (applyChange('room:seat_moved', data) && isMe(data.user)) roomVoice.followMove(oldSeat)
  },

  'room:seat_taken'(data) {
    if (applyChange('room:seat_taken', data) && isMe(data.user) && data.seatMuted) mute()
  },
  'room:seat_left'(data) {
    const { mySeat } = useRoom.getState()
    if (!applyChange('room:seat_left', data)) return
    if (mySeat !== null && useRoom.getState().mySeat === null) closeMic()
  },
  async 'voice:kicked_from_seat'({ userId, targetUserId, message }) {
    // Whoever had only been invited never sat there.
    const isRemoved = isMe(userId || targetUserId) && (isUnseated || useRoom.getState().mySeat !== null)
    if (!isRemoved) return loadRoom()
    roomVoice.endSeat()
    useRoom.setState({ mySeat: null })
    isUnseated = false
    const text = inWords(message) || t('members.removedFromSeatMessage')
    const news = { isNews: true, until: visit.signal, tone: 'error', icon: 'exit-outline' } as const
    dialog.tell({ title: t('members.removedFromSeat'), message: text, ...news })
    await loadRoom()
  },
  'voice:seat_mute_toggled'(data) {
    const isMine = isMe(useRoom.getState().seats[data.seatNumber - 1])
    if (!applyChange('voice:seat_mute_toggled', data) || !isMine) return
    // Also while it is just being opened. A seat that is free again never opens it.
    if (data.seatMuted) mute()
    else roomVoice.stayMuted()
  },
  'voice:mic_toggled'(data) {
    if (applyChange('voice:mic_toggled', data) && isMe(data.userId)) followMic(Boolean(data.isMuted))
  },

  'voice:mic_mode_changed'(data) {
    const { maxSeats } = data
    if (!applyChange('voice:mic_mode_changed', data) || !maxSeats) return
    addSystemMessage(t('system.micModeChanged', { count: maxSeats }))
    const isOutside = () => (useRoom.getState().mySeat ?? 0) > maxSeats
    if (isOutside()) visit.after(SEAT_CHECK_MS, () => isOutside() && loseSeat())
  },
})

const closeMic = () => roomVoice.closeMicForSeat().catch(() => {})

function loseSeat(): void {
  roomVoice.endSeat()
  useRoom.setState({ mySeat: null })
  const [title, message] = [t('seat.seatRemoved'), t('seat.seatRemovedMessage')]
  const news = { isNews: true, until: visit.signal } as const
  dialog.tell({ title, message, icon: 'exit-outline', iconColor: colors.primary, ...news })
}

const mute = () => void roomVoice.muteMicrophone()

/** Our own change comes back, too: whoever isn't heard by their own choice has no moderator's mute. */
function followMic(isMuted: boolean): void {
  const { isSelfMuted, isLost, isMuted: isClosed } = useRoom.getState().mic
  if (isMuted && (isSelfMuted || isLost)) return
  useRoom.setState(({ mic }) => ({ mic: { ...mic, isForced: isMuted } }))
  if (isMuted) mute()
  else if (isSelfMuted) roomVoice.stayMuted()
  else if (isClosed) roomVoice.unmuteMicrophone().catch(() => {})
}
