/*
 * Connects the scoreboard to the room as soon as it is imported: a question before leaving, a
 * fresh board whenever the room's state arrives, and `scoreboard:nty` news turned into store
 * fields and a chat line.
 */
import { concernsRoom } from '@/core/connection/useSocketEvents'
import { learnServerTime } from '@/core/serverClock'
import { addSystemMessage } from '@/features/visit/chat/roomMessages'
import { askBeforeExit } from '@/features/visit/door/exitQuestions'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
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
    // Reads `hidden` at the moment of writing, so the result is stored already masked. News
    // without a result leaves the one on show alone.
    useRoom.setState(({ hidden, scoreboardResult }) => ({
      ...board,
      scoreboardResult: result ? maskStandings(result, hidden) : scoreboardResult,
    }))
    if (notice) addSystemMessage(notice.words, { username: notice.username })
  },
})
