/*
 * The rules of a game are functions from one board to the next; no board is changed in place, and
 * the caller keeps the newest one. A turn goes from `roll`, which collects values, to `move`,
 * which uses them one at a time until `pass` hands over to the next player. Both act for whoever
 * `turn` points at, so the caller must have checked person and phase. Places are settled on the
 * way: a rank of 0 means still playing, and the game is over once nobody has it. What happened
 * comes back as news beside the board.
 */
import type { Ludo106Kick, Ludo106MoveOption, LudoGameEvents, LudoMode } from '@protocol/ludo'
import {
  advance,
  type BoardPos,
  type DiceValue,
  isFinishPos,
  progressOf,
  SAFE_SQUARES,
} from '@protocol/rules/ludoBoard'
import type { Board, Player } from './board'
import { type Draw, propAt } from './props'
import { areRivals, rulesOf } from './rules'

/** What apps are told, in this order. */
export type News = { [Name in keyof LudoGameEvents]: readonly [Name, LudoGameEvents[Name]] }[keyof LudoGameEvents]
export type Step = { board: Board; news: readonly News[] }

type NewPlayer = Pick<Player, 'uid' | 'color' | 'payDiceLeft'>

/**
 * `rules` can be replaced without touching the mode, which is how partners come into a quick game.
 */
export const newBoard = (
  mode: LudoMode,
  players: readonly NewPlayer[],
  props: Board['props'],
  turn = 0,
  rules = rulesOf(mode),
): Board => ({
  mode,
  rules,
  props,
  players: players.map((player) => ({
    ...player,
    pieces: [0, 0, 0, 0],
    rolls: [],
    kickNum: 0,
    kickedNum: 0,
    rank: 0,
    hasSurrendered: false,
  })),
  turn,
  phase: 'roll',
  sixes: 0,
})

export const activePlayer = ({ players, turn }: Board): Player => players[turn] as Player
export const isOver = ({ players }: Board): boolean => players.every(({ rank }) => rank > 0)

/**
 * An unknown uid changes nobody. Players who aren't meant are shared with the old board, so they
 * must not be altered in place.
 */
export const change = (board: Board, uid: string, patch: Partial<Player>): Board => ({
  ...board,
  players: board.players.map((player) => (player.uid === uid ? { ...player, ...patch } : player)),
})

/**
 * The lane home is locked just until the player's first capture. With the lock, a green piece on
 * 50 that goes 3 passes its lane and ends on 1; after a capture it ends on 102. A falsy result
 * means that the piece can't use this value.
 */
const wayOf = ({ rules }: Board, { color, kickNum, pieces }: Player, pieceId: number, value: number) =>
  advance(color, pieces[pieceId] ?? 0, value, rules.isLaneLocked && kickNum === 0)

/**
 * Equal rolls are offered once, so [3, 3] gives a single 3. A piece that can use nothing is left
 * out, so an empty list means that there is no move at all.
 */
export function optionsOf(board: Board): Ludo106MoveOption[] {
  const player = activePlayer(board)
  return player.pieces.flatMap((_, pieceId) => {
    const values = [...new Set(player.rolls)].filter((value) => wayOf(board, player, pieceId, value))
    return values.length > 0 ? [{ pieceId, values }] : []
  })
}

/** Whoever plays next, starting behind `turn`. Who is frozen is left out once. */
function pass(board: Board, news: readonly News[]): Step {
  // Rolls that weren't used end with the turn.
  let next = change(board, activePlayer(board).uid, { rolls: [] })
  for (let place = board.turn + 1; ; place++) {
    const turn = place % board.players.length
    const { uid, ice, rank } = next.players[turn] as Player
    // The search stops at nobody but a player without a rank, so the board must not be over;
    // `move` and `surrender` look at that before they pass.
    if (rank > 0) continue
    // Ice melts in two steps. Passing over a frozen player turns it to "missed", and the next pass
    // that reaches them clears it and tells the apps. With two players the first pass therefore
    // comes back to whoever has just played.
    if (ice === 'frozen') {
      next = change(next, uid, { ice: 'missed' })
      continue
    }
    const ready: Board = { ...change(next, uid, { ice: undefined }), turn, phase: 'roll', sixes: 0 }
    return { board: ready, news: ice ? [...news, ['l106:ice', { uid, ice: false }]] : news }
  }
}

/** What no piece can use is lost. */
const toMoves = (board: Board, news: readonly News[]): Step =>
  optionsOf(board).length > 0 ? { board: { ...board, phase: 'move' }, news } : pass(board, news)

/** People roll until no 6 comes. The third in a row costs them the turn. */
export function roll(board: Board, latest: DiceValue, isPaid = false): Step {
  const { uid, ...player } = activePlayer(board)
  // Any other number starts the count again: 6, 6, 3 counts 1, 2, 0.
  const sixes = latest === 6 ? board.sixes + 1 : 0
  const skip = sixes === 3
  // Apps get both lists: after a third 6 `values` is still [6, 6, 6], while `rolls` is empty.
  const values = [...player.rolls, latest]
  const rolls = skip ? [] : values
  const payDiceLeft = player.payDiceLeft - Number(isPaid)
  const rolled = change({ ...board, sixes }, uid, { rolls, payDiceLeft })
  const news: News[] = [['l106:rolled', { uid, latest, values, skip, rolls, payDiceLeft }]]
  // A 6 leaves the phase at "roll" for the same player. After the third one there are no rolls and
  // so no options, and `toMoves` passes the turn.
  return latest === 6 && !skip ? { board: rolled, news } : toMoves(rolled, news)
}

/** Others on a square where somebody lands. */
function captureAt(board: Board, mover: Player, pos: BoardPos): Ludo106Kick[] {
  // Above 100 lie the lane and home, where nobody is captured.
  if (pos > 100 || SAFE_SQUARES.includes(pos)) return []
  // A whole stack goes at once: two rival pieces on the square give two kicks.
  return board.players.flatMap(({ color, uid, pieces }) =>
    !areRivals(board.rules, mover.color, color)
      ? []
      : pieces.flatMap((from, pieceId) => (from === pos ? [{ uid, pieceId, from }] : [])),
  )
}

function sendHome(board: Board, kicks: readonly Ludo106Kick[], by: Player): Board {
  const players = board.players.map((player): Player => {
    // The mover gets the credit and keeps their pieces as they are, which `move` relies on when it
    // sets them afterwards.
    if (player.uid === by.uid) return { ...player, kickNum: player.kickNum + kicks.length }
    const lost = kicks.filter(({ uid }) => uid === player.uid)
    if (lost.length === 0) return player
    const pieces = player.pieces.map((pos, id) => (lost.some(({ pieceId }) => pieceId === id) ? 0 : pos))
    return { ...player, pieces, kickedNum: player.kickedNum + lost.length }
  })
  return { ...board, players }
}

/** Whoever is first, and their partner. Those who have given up win nothing. */
export function winnersOf({ players, rules }: Board): Player[] {
  // Until somebody has rank 1 the list of winners is empty.
  const first = players.find(({ rank }) => rank === 1)
  return players.filter(
    ({ color, hasSurrendered }) => first && !hasSurrendered && !areRivals(rules, first.color, color),
  )
}

/**
 * Those who gave up have a rank from the back, so they must not count when the next place from the
 * front is given.
 */
const finishers = ({ players }: Board) => players.filter(({ rank, hasSurrendered }) => rank > 0 && !hasSurrendered)

/** Those who still play are placed by how far they have come, the winner's partner before all others. */
function placeRest(board: Board): Board {
  // Added up over all four pieces. Equal sums keep the order of the seats, as the sort is stable.
  const farOf = ({ color, pieces }: Player) => pieces.reduce((sum, pos) => sum + progressOf(color, pos), 0)
  const winners = winnersOf(board)
  const isPartner = (player: Player) => Number(winners.includes(player))
  const rest = board.players
    .filter(({ rank }) => rank === 0)
    .toSorted((one, other) => isPartner(other) - isPartner(one) || farOf(other) - farOf(one))
  const first = finishers(board).length + 1
  return rest.reduce((placed, { uid }, i) => change(placed, uid, { rank: first + i }), board)
}

function placeIfOver(board: Board): Board {
  const playing = board.players.filter(({ rank }) => rank === 0)
  // Partners left among themselves count as alone too, since nobody remains to play against.
  const isAlone = playing.every(({ color }) => !areRivals(board.rules, color, playing[0]?.color ?? color))
  return isAlone || (board.rules.endsWithFirst && finishers(board).length > 0) ? placeRest(board) : board
}

/** `dice` is one of the options. `draw` chooses where a door leads. */
export function move(board: Board, pieceId: number, dice: number, draw: Draw): Step {
  const mover = activePlayer(board)
  const { color, uid } = mover
  const from = mover.pieces[pieceId] ?? 0
  // Without a way the piece stays where it is.
  const path = wayOf(board, mover, pieceId, dice) ?? []
  const landing = path.at(-1) ?? from
  const kickBacks = captureAt(board, mover, landing)
  // One copy is used up: of [3, 3] a 3 remains.
  const rolls = mover.rolls.toSpliced(mover.rolls.indexOf(dice), 1)
  let next = change(sendHome(board, kickBacks, mover), uid, { rolls })

  // The prop works behind the capture and sees the board on which those pieces are home already.
  const prop = propAt(next, color, landing, draw)
  if (prop?.kickBacks) next = sendHome(next, prop.kickBacks, mover)
  if (prop?.iceUid) next = change(next, prop.iceUid, { ice: 'frozen' })
  // Captures were settled on the landing square, so the exit of a door takes nobody: from 3 over
  // the door on 6 to 23, a rival on 23 stays.
  const to = prop?.type === 'bomb' ? 0 : (prop?.doorToPos ?? landing)
  const pieces = mover.pieces.with(pieceId, to)
  next = change(next, uid, { pieces })

  // A quick game is won with the first piece at home, the other modes with all four.
  const win = board.mode === 1 ? isFinishPos(to) : pieces.every(isFinishPos)
  if (win) next = placeIfOver(change(next, uid, { rank: finishers(next).length + 1 }))
  // A bomb doesn't undo a capture on the same square, so the extra roll still comes.
  const captures = kickBacks.length + (prop?.kickBacks?.length ?? 0)
  const extraRoll = !win && (captures > 0 || isFinishPos(to) || prop?.type === 'dice')
  const news: News[] = [['l106:moved', { uid, pieceId, from, to, path, kickBacks, prop, win, extraRoll, rolls }]]

  // This has to come before any pass, which would look in vain for somebody still playing.
  if (isOver(next)) return { board: next, news }
  if (win) return pass(next, news)
  return extraRoll ? { board: { ...next, phase: 'roll' }, news } : toMoves(next, news)
}

/** Last of those who still play, and off the board. */
export function surrender(board: Board, uid: string): Step {
  // Counted from the back: of four players the first to give up gets 4, the second 3.
  const rank = board.players.length - board.players.filter(({ hasSurrendered }) => hasSurrendered).length
  const out = { rank, hasSurrendered: true, rolls: [], pieces: [0, 0, 0, 0] }
  const next = placeIfOver(change(board, uid, out))
  // If it was somebody else's turn, that turn goes on untouched.
  return isOver(next) || activePlayer(next).uid !== uid ? { board: next, news: [] } : pass(next, [])
}

/** As if somebody had won just now. */
export const endWith = (board: Board, uid: string): Board =>
  placeRest(change(board, uid, { rank: finishers(board).length + 1 }))
