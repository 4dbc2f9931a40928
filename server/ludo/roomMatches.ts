import { createHook } from '../core/hook'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import type { Room } from '../room/rooms'
import { type GamePlan, startGame } from './course'
import { isOver, winnersOf } from './engine'
import { type LudoGame, rewardOf } from './games'
import { pay, payBack } from './money'
import { seatOf } from './robots'

type RoomMatchEnd = {
  room: Room
  game: LudoGame
  /** What the winner gets. */
  prize: number
  /** What the room's owner gets. */
  commission: number
  /** Then there is no winner, and everybody has their fee back. */
  isCalledOff: boolean
}

const ends = createHook<RoomMatchEnd>()

/** For the tables at which matches are played. */
export const onRoomMatchEnd = ends.on

/**
 * A match at a room's own table, which ends with the first who is home. Everybody pays the fee, or nobody does: the
 * refusal says who can't.
 */
export function startRoomMatch(service: Service, room: Room, plan: Omit<GamePlan, 'room'>): LudoGame {
  const { db } = service
  const { fee, seats } = plan
  const people = seats.filter((uid) => db.people.has(uid))
  const poor = people.find((uid) => (db.people.get(uid)?.wallets?.yuvoCoins ?? 0) < fee)
  if (poor) {
    const who = { uid: poor, name: seatOf(db, poor).name }
    refuse('INSUFFICIENT_BALANCE', 'Somebody lacks the coins for the entry.', 400, undefined, who)
  }
  for (const uid of people) pay(service, uid, fee, 'Entry')
  return startGame(service, { ...plan, room, rules: { ...plan.rules, endsWithFirst: true } })
}

/** Its prize is paid: the rest goes to the room's owner. */
export function endRoomMatch(service: Service, game: LudoGame, room: Room): void {
  const { board, fee, pool } = game
  const commission = fee * board.players.length - pool
  payBack(service, room.host._id, commission, 'Share of the room’s owner')
  const [winner] = winnersOf(board)
  ends.tell(service, { room, game, prize: winner ? rewardOf(game, winner) : 0, commission, isCalledOff: false })
}

export function callOffRoomMatch(service: Service, game: LudoGame, room: Room): void {
  const { db } = service
  if (isOver(game.board) || !db.ludo.games.delete(game.id)) return
  game.callOff()
  for (const { uid } of game.board.players) {
    if (db.people.has(uid)) payBack(service, uid, game.fee, 'Entry returned')
  }
  ends.tell(service, { room, game, prize: 0, commission: 0, isCalledOff: true })
}
