/*
 * Gives the operator buttons for battles and scoreboards, which call the same functions as the
 * rest of the server. The room is chosen by name and looked up again at each press. The stream of
 * points is different: it writes to the fight and the board directly and tells the room at once,
 * past the usual gathering, so that apps can be tried under a fast flow of news.
 */
import type { Area } from '../../core/service'
import { namedRooms } from '../namedRooms'
import type { Room } from '../rooms'
import { findSeat } from '../seats/seats'
import { tellRoom } from '../tellRoom'
import { pointsOf } from './battleRecord'
import { addBattlePoints, cancelBattle, endBattle, prepareBattle, startBattle } from './battles'
import { addScore, boardNews, closeBoard, startRound, stopRound } from './scoreboards'

const GROUP = 'Battles and scoreboards'
const hostTeams = ['none', 'red', 'blue'] as const

/** What the operator does to battles and scoreboards. */
export const area: Area = (service) => {
  const { control, db } = service
  const { find, names } = namedRooms(db)
  // Does nothing at first, so that the first stream can end its predecessor without asking whether
  // there is one.
  let endStream = () => {}

  control.add({
    area: GROUP,
    label: 'Prepare a battle',
    fields: () => ({ room: names(), seconds: 300, hostTeam: hostTeams }),
    run: ({ room, seconds, hostTeam }) => prepareBattle(service, find(room), { duration: seconds, hostTeam }),
  })
  control.add({
    area: GROUP,
    label: 'Start a battle',
    fields: () => ({ room: names(), seconds: 60, hostTeam: hostTeams }),
    run: ({ room, seconds, hostTeam }) => startBattle(service, find(room), { duration: seconds, hostTeam }),
  })
  control.add({
    area: GROUP,
    label: 'End the battle',
    fields: () => ({ room: names(), winner: ['red', 'blue', 'draw', 'cancelled'] }) as const,
    run({ room, winner }) {
      // A cancellation and a draw both have no winner, but the draw keeps the reason 'time'.
      if (winner === 'cancelled') cancelBattle(service, find(room))
      else endBattle(service, find(room), { winner: winner === 'draw' ? null : winner })
    },
  })
  control.add({
    area: GROUP,
    label: 'Start a round',
    fields: () => ({ room: names(), seconds: 60, clearMode: ['leave_seat', 'leave_room'] }) as const,
    run: ({ room, ...plan }) => startRound(service, find(room), plan),
  })
  control.add({
    area: GROUP,
    label: 'Stop the round',
    fields: () => ({ room: names() }),
    run: ({ room }) => stopRound(service, find(room)),
  })
  control.add({
    area: GROUP,
    label: 'Close the scoreboard',
    fields: () => ({ room: names() }),
    run: ({ room }) => closeBoard(service, find(room)),
  })
  control.add({
    area: GROUP,
    label: 'Points for a seat',
    fields: () => ({ room: names(), seat: 2, points: 1999 }),
    run({ room: name, seat, points }) {
      const room = find(name)
      // On an empty seat the team still gets its points, but no person does, neither as hero nor
      // on the board.
      const { userId } = findSeat(room, seat)
      // No giver is named, so these points leave the best sender as it was.
      addBattlePoints(service, room, seat, points, { to: userId })
      if (userId) addScore(service, room, userId, points)
    },
  })
  control.add({
    area: GROUP,
    label: 'Stream of points',
    // More often than the server tells them by itself. 0 ends it.
    fields: () => ({ room: names(), perSecond: 10 }),
    run({ room: name, perSecond }) {
      // One stream runs at a time, whichever room it is for, and a new one replaces it.
      endStream()
      if (perSecond <= 0) return
      const room = find(name)
      // Ten per second means a tick every 100 ms. Without unref the timer would keep the process
      // from exiting.
      const timer = setInterval(() => tellNewPoints(room), 1000 / perSecond).unref()
      endStream = () => clearInterval(timer)
    },
  })

  /** Now for the one, now for the other. */
  let turn = 0
  function tellNewPoints(room: Room): void {
    turn++
    const fight = db.battles.get(room._id)?.fight
    if (fight) {
      // Odd turns go to red, even ones to blue. The sums of givers and receivers stay as they are,
      // so a battle fed by this alone has no heroes.
      fight.points[turn % 2 ? 'red' : 'blue'] += 10
      tellRoom(service, room, 'battle:pk_update', { roomId: room._id, ...pointsOf(fight) }, true)
    }
    const board = db.scoreboards.get(room._id)
    if (!board?.isRunning) return
    const seated = room.seats.flatMap(({ userId }) => userId ?? [])
    // With three people seated, turns 1, 2 and 3 reach places 1, 2 and 0. With nobody seated the
    // index is NaN, so no score changes, yet the board is still told.
    const next = seated[turn % seated.length]
    if (next) board.scores.set(next, (board.scores.get(next) ?? 0) + 10)
    tellRoom(service, room, 'scoreboard:nty', boardNews(service, room), true)
  }
}
