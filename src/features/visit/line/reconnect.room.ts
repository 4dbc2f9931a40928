import { socketLifecycleEvents } from '@/core/buses'
import { catchUp } from '../door/joinRoom'
import { useRoomVisit } from '../roomVisit'
import { useRoom } from '../useRoom'
import { visit } from '../visit'
import { addRoomEvents, emitSocketEvent } from './roomSocket'

const MAX_ATTEMPTS = 3
const ANSWER_WITHIN_MS = 2000
const MESSAGES = 50

let isAnswered = true
let callOff = () => {}

/** The server forgets who belongs to a room whenever their connection breaks. It answers with the room's state. */
function claimPlace(attempt: number): void {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId || !emitSocketEvent('voice:join_room', { roomId })) return
  emitSocketEvent('voice:get_messages', { roomId, limit: MESSAGES })

  isAnswered = false
  callOff()
  callOff = visit.after(ANSWER_WITHIN_MS, () => {
    if (isAnswered) return
    if (attempt < MAX_ATTEMPTS) claimPlace(attempt + 1)
    else console.warn(`voice:join_room stayed without an answer after ${MAX_ATTEMPTS} attempts`)
  })
}

addRoomEvents({
  'voice:room_state': () => {
    isAnswered = true
  },
})

socketLifecycleEvents.on('SOCKET_RECONNECTED', () => {
  const { phase } = useRoom.getState()
  // Whoever was removed still sees the room behind the notice, and must not get in again.
  if (visit.signal.aborted || phase === 'password' || phase === 'failed') return
  claimPlace(1)
  catchUp()
})
