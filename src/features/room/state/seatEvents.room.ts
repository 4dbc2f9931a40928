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
  'room:seat_moved': (data) => void applyChange('room:seat_moved', data),
  'room:seat_taken': (data) => void applyChange('room:seat_taken', data),
  'room:seat_left': (data) => void applyChange('room:seat_left', data),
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
  'voice:seat_mute_toggled': (data) => void applyChange('voice:seat_mute_toggled', data),
  'voice:mic_toggled'(data) {
    if (applyChange('voice:mic_toggled', data) && isMe(data.userId)) {
      roomVoice.tellMic(data.isMuted ? 'word muted' : 'word open')
    }
  },

  'voice:mic_mode_changed'(data) {
    const { maxSeats } = data
    if (!applyChange('voice:mic_mode_changed', data) || !maxSeats) return
    addSystemMessage(t('system.micModeChanged', { count: maxSeats }))
    const isOutside = () => (useRoom.getState().mySeat ?? 0) > maxSeats
    if (isOutside()) visit.after(SEAT_CHECK_MS, () => isOutside() && loseSeat())
  },
})

function loseSeat(): void {
  roomVoice.endSeat()
  useRoom.setState({ mySeat: null })
  const [title, message] = [t('seat.seatRemoved'), t('seat.seatRemovedMessage')]
  const news = { isNews: true, until: visit.signal } as const
  dialog.tell({ title, message, icon: 'exit-outline', iconColor: colors.primary, ...news })
}
