import { AppEvents } from '@/core/buses'
import { concernsRoom } from '@/core/useSocketEvents'
import { addRoomEvents } from '@/features/room/session/roomSocket'
import { currentRoomId } from '@/features/room/session/roomVisit'
import { refreshRoomParties } from './roomParties'

/** The chat's earlier lines, which take the place of all there are, have come by then. */
const AFTER_HISTORY_MS = 2500

const refresh = () => void refreshRoomParties()
const refreshHere = (news: object) => {
  if (concernsRoom(news, currentRoomId())) refresh()
}

addRoomEvents({
  // Answers everybody who comes, or comes back.
  'voice:room_state': () => void refreshRoomParties({ lineAfterMs: AFTER_HISTORY_MS }),
  'party:live': refreshHere,
  'party:ended': refreshHere,
})
// A party of the viewer's was approved, or one they follow is off.
AppEvents.on('parties_updated', refresh)
