/*
 * Connects the scoreboard to the rest of the server. Commands, gifts and room news come in here
 * and are handed to the functions that run the rounds, while questions about the board or its past
 * are answered to the asking user alone. Both stores are seeded before any handler is added, since
 * the handlers read them.
 */
import type { ServerEventName } from '@protocol/events'
import type { Area } from '../../core/service'
import { hostCommands } from '../hostCommands'
import { onGift } from '../onGift'
import { findInside } from '../rooms'
import { onRoomNews } from '../tellRoom'
import { detailOf, historyOf, samplePastRounds } from './pastRounds'
import { addScore, boardNews, closeBoard, followSeats, startRound, stopRound } from './scoreboards'

/** After these, somebody may sit elsewhere, or nowhere. */
const seatNews = new Set<ServerEventName>([
  'room:seat_taken',
  'room:seat_moved',
  'room:seat_left',
  'room:user_left',
  'voice:mic_mode_changed',
])

/** Everybody on a seat for themselves, by what they are given. */
export const area: Area = (service) => {
  const { clock, db, onEvent, push, seed } = service
  const onCommand = hostCommands(service)
  seed('scoreboards', () => new Map())
  seed('pastRounds', () => samplePastRounds(clock.now()))

  onEvent('scoreboard:get', (user, { roomId }) =>
    push.toUser(user._id, 'scoreboard:nty', boardNews(service, findInside(db, roomId, user))),
  )
  // Minutes become seconds, so 5 gives 300. 0 stays 0, which means a round without an end of its
  // own.
  onCommand('scoreboard:start', (room, { clearMode, durationMinutes }, user) =>
    startRound(service, room, { clearMode, seconds: durationMinutes * 60 }, user),
  )
  onCommand('scoreboard:stop', (room, _, user) => stopRound(service, room, user))
  onCommand('scoreboard:close', (room, _, user) => closeBoard(service, room, user))
  onCommand('scoreboard:history', (room, { roomId }, { _id }) =>
    push.toUser(_id, 'scoreboard:history_result', { roomId, rounds: historyOf(db, room) }),
  )
  onCommand('scoreboard:detail', (room, { roomId, roundId }, { _id }) =>
    push.toUser(_id, 'scoreboard:detail_result', { roomId, roundId, detail: detailOf(db, room, roundId) }),
  )

  // Points go to whoever receives the gift, one for each diamond. addScore ignores them unless a
  // round is running and the receiver has a seat.
  onGift(service, ({ room, to, diamonds }) => addScore(service, room, to._id, diamonds))
  onRoomNews(service, ({ room, event }) => {
    if (seatNews.has(event)) followSeats(service, room)
    if (event !== 'room:closed') return
    // The timer has to be called off while the board can still be found. Left alone, it would
    // later call stopRound for a room that has no board, and be refused.
    db.scoreboards.get(room._id)?.callOff()
    db.scoreboards.delete(room._id)
  })
}
