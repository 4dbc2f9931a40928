import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { queueLaunch } from './launches'
import { readRocket } from './readRocket'
import { dropRocketAnswers, refreshRocket } from './rocketRequests'

const isHere = ({ roomId }: { roomId?: unknown }) => String(roomId) === useRoomVisit.getState().activeRoomId

let launches = 0

addRoomEvents({
  // Answers everybody who comes, or comes back.
  'voice:room_state': refreshRocket,
  'room:rocket_state'(state) {
    if (!isHere(state)) return
    dropRocketAnswers()
    useRoom.setState({ rocket: readRocket(state) })
  },
  'room:rocket_launch'(news) {
    if (!isHere(news)) return
    launches += 1
    useRoom.setState((room) => queueLaunch(room, news, launches))
  },
})
