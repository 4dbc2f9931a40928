/*
 * Rearranges a board so that a chosen event is one roll away, and says which roll brings it. For
 * most positions the search starts at the square where the event happens and works back to one
 * from which the player's piece can reach it. Further changes are then made on the board that the
 * last one returned, and a position that can't be arranged is refused.
 */
import type { LudoPropType } from '@protocol/ludo'
import { advance, type BoardPos, SAFE_SQUARES, START_POS, TRACK } from '@protocol/rules/ludoBoard'
import { refuse } from '../core/refuse'
import type { Board, Player } from './board'
import { change } from './engine'

/**
 * Where a label ends in "ahead", its first word is read as a prop type, so it must match one.
 */
export const positions = [
  'capture in reach',
  'last step home',
  'bomb ahead',
  'door ahead',
  'dice ahead',
  'missile ahead',
  'ice ahead',
] as const
type Position = (typeof positions)[number]

/** Pieces stand so that somebody's next roll brings it, if it shows `dice`. */
type Staged = { board: Board; dice: number }

/**
 * Squares run from 1 to TRACK, hence the shift by one around the remainder: 3 before square 2 is
 * TRACK - 1. Negative steps lead forward.
 */
const before = (pos: BoardPos, steps: number) => ((pos - steps - 1 + TRACK) % TRACK) + 1

/** From where, and how far, a piece of theirs gets onto a square. */
function approach({ color }: Player, target: BoardPos) {
  // Counting back isn't enough: the player's own path must end on the target too, or the next
  // distance is tried.
  const dice = [3, 2, 4, 1, 5].find((steps) => advance(color, before(target, steps), steps)?.at(-1) === target)
  return dice ? { from: before(target, dice), dice } : undefined
}

const withOnePiece = (board: Board, uid: string, pos: BoardPos) => change(board, uid, { pieces: [pos, 0, 0, 0] })

/** One of somebody else's pieces waits where it can be taken. */
function withPrey(board: Board, uid: string, pos: BoardPos): Board {
  const prey = board.players.find((player) => player.uid !== uid && player.rank === 0)
  return prey ? withOnePiece(board, prey.uid, pos) : board
}

/**
 * Goes once round the track, and falls back to the first square if none is free.
 */
const freeFrom = ({ props }: Board, first: BoardPos): BoardPos =>
  Array.from({ length: TRACK }, (_, i) => before(first, -i)).find(
    (pos) => !SAFE_SQUARES.includes(pos) && !props.some((prop) => prop.pos === pos),
  ) ?? first

export function stage(board: Board, player: Player, position: Position): Staged {
  const { color, uid } = player
  if (position === 'last step home') {
    const [lane, home] = [color * 100 + 3, color * 100 + 6]
    return { board: change(board, uid, { pieces: [lane, home, home, home] }), dice: 3 }
  }
  if (position === 'capture in reach') {
    const target = freeFrom(board, START_POS[color] + 4)
    const { from, dice } = approach(player, target) ?? refuse('OUT_OF_REACH', 'No piece gets there.')
    return { board: withPrey(withOnePiece(board, uid, from), uid, target), dice }
  }
  const type = position.split(' ')[0] as LudoPropType
  const [way] = board.props.flatMap((prop) => (prop.type === type ? (approach(player, prop.pos) ?? []) : []))
  if (!way) return refuse('OUT_OF_REACH', 'There is no such thing on this board, or no way to it.')
  const ready = withOnePiece(board, uid, way.from)
  // A missile needs a rival ahead: from 10 with a 3 it lies on 13, and the search for the prey's
  // square starts at 17.
  const next = type === 'missile' ? withPrey(ready, uid, freeFrom(board, before(way.from, -way.dice - 4))) : ready
  return { board: next, dice: way.dice }
}
