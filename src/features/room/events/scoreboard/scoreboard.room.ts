import { learnServerTime } from '@/core/serverClock'
import { concernsRoom } from '@/core/useSocketEvents'
import { askBeforeExit } from '../../session/exitQuestions'
import { addSystemMessage } from '../../session/roomMessages'
import { addRoomEvents } from '../../session/roomSocket'
import { useRoomVisit } from '../../session/roomVisit'
import { useRoom } from '../../session/useRoom'
import { mayLosePoints, refreshBoard } from './boardActions'
import { readBoard } from './boardChanges'
import { maskStandings } from './maskStandings'

askBeforeExit(mayLosePoints)
addRoomEvents({
  // Answers everybody who comes, or comes back.
  'voice:room_state': () => void refreshBoard(),

  'scoreboard:nty'(news) {
    if (!concernsRoom(news, useRoomVisit.getState().activeRoomId)) return
    learnServerTime(news.serverNow)
    const change = readBoard(news)
    if (!change) return
    const { board, notice, result } = change
    useRoom.setState(({ hidden, scoreboardResult }) => ({
      ...board,
      scoreboardResult: result ? maskStandings(result, hidden) : scoreboardResult,
    }))
    if (notice) addSystemMessage(notice.text, { username: notice.username })
  },
})
