import { AppEvents } from '@/core/buses'
import { concernsRoom } from '@/core/connection/useSocketEvents'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { currentRoomId } from '@/features/visit/roomVisit'
import { refreshRoomParties } from './roomParties'

const refresh = () => void refreshRoomParties('event')
const refreshHere = (news: object) => {
  if (concernsRoom(news, currentRoomId())) refresh()
}

addRoomEvents({
  // Answers everybody who comes, or comes back.
  'voice:room_state': () => void refreshRoomParties('enter'),
  'party:live': refreshHere,
  'party:ended': refreshHere,
})
// A party of the viewer's was approved, or one they follow is off.
AppEvents.on('parties_updated', refresh)
