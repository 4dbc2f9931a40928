import { randomBytes } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { ClearMode, ScoreboardAct, ScoreboardNews } from '@protocol/scoreboard'
import { gathered } from '../../core/gathered'
import { refuse } from '../../core/refuse'
import type { Service } from '../../core/service'
import type { Room } from '../rooms'
import { nameOf } from '../roomUser'
import { seatNumberOf } from '../seats/seats'
import { tellRoom } from '../tellRoom'
import { keepRound, resultOf, winnerOf } from './pastRounds'

const LONGEST_SECONDS = 30 * 60
/** From these points on, a seat's plaque is one richer. */
const LEVELS = [100, 1000, 5000, 20_000, 100_000]
/** So often a board goes out at most, beside what hosts do. */
const BOARD_EVERY_MS = 250

/** A board with the round that runs on it, or with the last one. */
type Scoreboard = {
  clearMode: ClearMode
  /** 0: it is stopped by hand. */
  seconds: number
  isRunning: boolean
  roundId: string
  startedAt: number
  endsAt: number | null
  /** By user id. */
  scores: Map<string, number>
  /** So that its time brings no end any more. */
  callOff(): void
  tellSoon(): void
}

declare module '../../core/db' {
  interface Db {
    /** By room id. */
    scoreboards: Map<string, Scoreboard>
  }
}

export type RoundPlan = { clearMode: ClearMode; seconds: number }

const iso = (time: number | null | undefined) => (time ? new Date(time).toISOString() : null)

export function boardNews({ clock, db }: Service, room: Room, by = room.host): ScoreboardNews {
  const board = db.scoreboards.get(room._id)
  const seats = room.seats.flatMap(({ userId }, place) => {
    if (!board || !userId) return []
    const score = board.scores.get(userId) ?? 0
    const boardLevel = 1 + LEVELS.filter((limit) => score >= limit).length
    return { seatNumber: place + 1, score, boardLevel, user: userId }
  })
  return {
    roomId: room._id,
    status: board ? (board.isRunning ? 'running' : 'idle') : 'off',
    clearMode: board?.clearMode ?? 'leave_seat',
    isManual: board?.seconds === 0,
    duration: board?.seconds ?? 0,
    startedAt: iso(board?.startedAt),
    endsAt: iso(board?.endsAt),
    roundId: board?.roundId ?? null,
    serverNow: clock.now(),
    seats,
    hostName: nameOf(by),
  }
}

type Deed = Pick<ScoreboardNews, 'lastWinnerName' | 'result'> & { act: ScoreboardAct; by?: SessionUser }

const tellBoard = (service: Service, room: Room, { by, ...deed }: Deed) =>
  tellRoom(service, room, 'scoreboard:nty', { ...boardNews(service, room, by), ...deed })

/** The first one opens the board. On a board that is there, all begin at 0 again. */
export function startRound(service: Service, room: Room, { clearMode, seconds }: RoundPlan, by?: SessionUser): void {
  const { clock, db } = service
  if (db.battles.has(room._id)) refuse('ROOM_MODE', 'End the team battle to turn on the scoreboard.')
  if (!Number.isInteger(seconds) || seconds < 0 || seconds > LONGEST_SECONDS) {
    refuse('VALIDATION_ERROR', 'A round cannot last that long.')
  }
  const isReset = db.scoreboards.has(room._id)
  endRound(service, room)
  const startedAt = clock.now()
  const endsAt = seconds ? startedAt + seconds * 1000 : null
  const board: Scoreboard = {
    clearMode: clearMode === 'leave_room' ? 'leave_room' : 'leave_seat',
    seconds,
    isRunning: true,
    roundId: randomBytes(12).toString('hex'),
    startedAt,
    endsAt,
    scores: new Map(),
    callOff: endsAt ? clock.at(endsAt, () => stopRound(service, room)) : () => {},
    tellSoon: gathered(clock, BOARD_EVERY_MS, () => {
      if (db.scoreboards.get(room._id) === board)
        tellRoom(service, room, 'scoreboard:nty', boardNews(service, room), true)
    }),
  }
  db.scoreboards.set(room._id, board)
  if (isReset) tellBoard(service, room, { act: 'clean', by, lastWinnerName: winnerOf(db, room)?.name })
  else tellBoard(service, room, { act: 'open', by })
}

/** Gives the result of the round that was still running. From then on it stands in the history. */
function endRound(service: Service, room: Room) {
  const board = service.db.scoreboards.get(room._id)
  if (!board?.isRunning) return undefined
  board.callOff()
  board.isRunning = false
  const { roundId, startedAt, scores } = board
  return resultOf(service.db, keepRound(service, room, { roundId, startedAt, scores }))
}

/** The board stays, with its points. */
export function stopRound(service: Service, room: Room, by?: SessionUser): void {
  const result = endRound(service, room) ?? refuse('NO_ROUND', 'No round is running.')
  tellBoard(service, room, { act: 'prepare', by, result })
}

export function closeBoard(service: Service, room: Room, by?: SessionUser): void {
  const result = endRound(service, room)
  if (service.db.scoreboards.delete(room._id)) tellBoard(service, room, { act: 'close', by, result })
}

export function addScore({ db }: Service, room: Room, userId: string, points: number): void {
  const board = db.scoreboards.get(room._id)
  if (!board?.isRunning || !seatNumberOf(room, userId)) return
  board.scores.set(userId, (board.scores.get(userId) ?? 0) + points)
  board.tellSoon()
}

/** Points move along with people, and end with the seat or the room. */
export function followSeats({ db }: Service, room: Room): void {
  const board = db.scoreboards.get(room._id)
  if (!board) return
  const isKept = (userId: string) =>
    board.clearMode === 'leave_room' ? room.people.has(userId) : seatNumberOf(room, userId) > 0
  for (const userId of board.scores.keys()) if (!isKept(userId)) board.scores.delete(userId)
  board.tellSoon()
}
