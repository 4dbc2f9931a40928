import { randomInt, randomUUID } from 'node:crypto'
import type { DiceType, LudoMode } from '@protocol/ludo'
import { type DiceValue, type LudoColor, START_POS } from '@protocol/rules/ludoBoard'
import { prizesOf } from '@protocol/rules/ludoPrizes'
import { showTime } from '@protocol/rules/ludoTimes'
import type { Service } from '../core/service'
import type { Room } from '../room/rooms'
import type { Board } from './board'
import { chooseMove } from './chooseMove'
import { activePlayer, isOver, move, newBoard, roll, type Step } from './engine'
import { type LudoGame, resultOf, tellTable, turnOf, watchersOf } from './games'
import { payPrize } from './money'
import { layProps } from './props'
import { isRobot } from './robots'
import { type Rules, rulesOf } from './rules'

const ACTION_MS = 8000
/** For slow lines. */
const GRACE_MS = 1000
/** Until everybody has the table before them. */
const START_MS = 1500
/** So long after its end a game can still be entered, for its result. */
const KNOWN_MS = 10 * 60_000
/** Of the fees that a match in their room brings. */
const OWNER_SHARE = 0.1

/** Two sit across from each other. */
const colorsFor = (players: number): LudoColor[] => (players === 2 ? [1, 3] : [1, 2, 3, 4])

export type GamePlan = {
  mode: LudoMode
  fee: number
  seats: readonly string[]
  /** Of each seat, where people have chosen theirs. */
  colors?: readonly LudoColor[]
  /** Where they differ from those of the mode. */
  rules?: Partial<Rules>
  hasProps?: boolean
  /** The first piece of everybody is out already. */
  isOneOut?: boolean
  /** Of a room's own table. Its owner gets what the winner doesn't. */
  room?: Room
}

/** What people play for in a room, and in the lobby's games. */
const sharesFor = ({ ludo }: Service['db'], { room, seats }: GamePlan) =>
  room
    ? { rake: OWNER_SHARE, rankShares: [100] }
    : { rake: ludo.config.rake, rankShares: ludo.config.rankShares[seats.length] ?? [] }

/** `seats`: people and robots. Whoever has them sit down has taken their fees. */
export function startGame(service: Service, plan: GamePlan): LudoGame {
  const { mode, fee, seats, colors = colorsFor(seats.length), room, hasProps = mode === 3, isOneOut = false } = plan
  const { clock, db } = service
  const { payDiceCount } = db.ludo.config
  const { rake, rankShares } = sharesFor(db, plan)
  const { pool, prizes } = prizesOf(fee, seats.length, rake, rankShares)
  const players = colors.flatMap((color, i) => {
    const uid = seats[i]
    return uid ? [{ uid, color, payDiceLeft: payDiceCount }] : []
  })
  const rules = { ...rulesOf(mode), ...plan.rules }
  const board = newBoard(mode, players, hasProps ? layProps(randomInt) : [], randomInt(seats.length), rules)
  const game: LudoGame = {
    id: randomUUID(),
    fee,
    pool,
    prizes,
    rankShares,
    board: isOneOut ? withOneOut(board) : board,
    away: new Set(),
    deadline: null,
    callOff: clock.at(clock.now() + START_MS, () => awaitAction(service, game)),
    isSeen: false,
    room,
  }
  db.ludo.games.set(game.id, game)
  return game
}

const withOneOut = (board: Board): Board => ({
  ...board,
  players: board.players.map((player) => ({ ...player, pieces: player.pieces.with(0, START_POS[player.color]) })),
})

/** Everybody hears what has happened, and who has a place gets what it brings. */
export function apply(service: Service, game: LudoGame, { board, news }: Step): void {
  const { clock, db } = service
  const before = game.board
  game.board = board
  for (const [name, data] of news) tellTable(service, game, name, data)
  const placed = board.players.filter(({ rank }, i) => rank > 0 && before.players[i]?.rank === 0)
  for (const player of placed) payPrize(service, game, player)
  if (isOver(board)) {
    stopWaiting(game)
    tellTable(service, game, 'l106:over', { items: resultOf(db, game) })
    clock.at(clock.now() + KNOWN_MS, () => db.ludo.games.delete(game.id))
    return
  }
  for (const { hasSurrendered, rank, uid } of placed) {
    const reward = game.prizes[rank - 1] ?? 0
    if (!hasSurrendered) tellTable(service, game, 'l106:rank', { uid, rank, reward })
  }
}

function stopWaiting(game: LudoGame) {
  game.callOff()
  game.deadline = null
}

/** The next action is awaited once apps have shown this one. */
export function carryOut(service: Service, game: LudoGame, step: Step): void {
  const { clock } = service
  stopWaiting(game)
  apply(service, game, step)
  if (isOver(game.board)) return
  const showMs = step.news.reduce((sum, [name, data]) => sum + showTime(name, data), 0)
  game.callOff = clock.at(clock.now() + showMs, () => awaitAction(service, game))
}

/** Nobody who tries the app plays or watches any more. */
const isForsaken = (service: Service, game: LudoGame) =>
  game.isSeen &&
  watchersOf(service, game).length === 0 &&
  game.board.players.every(({ rank, uid }) => rank > 0 || isRobot(uid) || service.db.crowd.has(uid))

/** The server acts by itself for robots, for simulated people, and for whoever is away or too slow. */
export function awaitAction(service: Service, game: LudoGame): void {
  const { clock, db } = service
  if (isForsaken(service, game)) {
    while (!isOver(game.board)) apply(service, game, robotStep(service, game))
    return
  }
  const { rolls, uid } = activePlayer(game.board)
  game.deadline = clock.now() + ACTION_MS
  tellTable(service, game, 'l106:turn', { ...turnOf(game.board), timeLeftMs: ACTION_MS, rolls: [...rolls] })
  const isAlone = isRobot(uid) || game.away.has(uid)
  const waitMs = isAlone ? randomInt(600, 1200) : db.crowd.has(uid) ? randomInt(900, 3500) : ACTION_MS + GRACE_MS
  game.callOff = clock.at(clock.now() + waitMs, () => {
    if (!isAlone && !db.crowd.has(uid)) {
      sendRobot(service, game, uid)
    }
    carryOut(service, game, robotStep(service, game))
  })
}

function sendRobot(service: Service, game: LudoGame, uid: string) {
  game.away.add(uid)
  tellTable(service, game, 'l106:status', { uid, status: 'robot' })
}

/** Until they take over again. */
export function leaveToRobot(service: Service, game: LudoGame, uid: string): void {
  const { board, away } = game
  if (away.has(uid) || !board.players.some((player) => player.uid === uid && player.rank === 0)) return
  sendRobot(service, game, uid)
  if (activePlayer(board).uid !== uid || game.deadline === null) return
  game.callOff()
  awaitAction(service, game)
}

function robotStep({ db }: Service, { board }: LudoGame): Step {
  if (board.phase === 'roll') return roll(board, drawDie(db, activePlayer(board).uid))
  const { pieceId, dice } = chooseMove(board)
  return move(board, pieceId, dice, randomInt)
}

/** What a die can show, by its type. */
const classes: Record<DiceType, DiceValue[]> = {
  0: [1, 2, 3, 4, 5, 6],
  1: [1, 2, 3],
  2: [4, 5, 6],
  3: [1, 3, 5],
  4: [2, 4, 6],
}
export const isDiceType = (type: unknown): type is DiceType => Object.keys(classes).some((key) => Number(key) === type)

/** Chance, unless the operator has said what comes next. */
export function drawDie({ ludo }: Service['db'], uid: string, type: DiceType = 0): DiceValue {
  const values = classes[type]
  const planned = ludo.dice.get(uid)?.shift()
  return values.find((value) => value === planned) ?? (values[randomInt(values.length)] as DiceValue)
}
