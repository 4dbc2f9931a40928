import { type BoardPos, isFinishPos, progressOf, SAFE_SQUARES, TRACK } from '@protocol/rules/ludoBoard'
import type { Board, Player } from './board'
import { activePlayer, move, optionsOf } from './engine'

/** What a piece is worth in steps: out of its base, at home, and where nobody can take it. */
const worths = { out: 8, home: 15, safe: 4 }
const FIRST_CAPTURE = 40

const isSafe = (pos: BoardPos) => pos === 0 || pos > TRACK || SAFE_SQUARES.includes(pos)

/** Somebody could take it with their next roll. */
const isInDanger = (pos: BoardPos, others: readonly Player[]) =>
  !isSafe(pos) &&
  others.some(({ pieces }) => pieces.some((from) => from > 0 && from <= TRACK && (pos - from + TRACK) % TRACK <= 6))

function worthOf({ color, pieces }: Player, others: readonly Player[]): number {
  const worth = (pos: BoardPos) => {
    if (pos === 0) return 0
    const steps = progressOf(color, pos)
    const place = isFinishPos(pos) ? worths.home : isSafe(pos) ? worths.safe : 0
    return worths.out + steps + place - (isInDanger(pos, others) ? steps / 3 : 0)
  }
  return pieces.reduce((sum, pos) => sum + worth(pos), 0)
}

/** A quick game is about the piece in front, and before that about the capture that opens its lane. */
const quickWorth = ({ rules }: Board, { color, kickNum, pieces }: Player): number =>
  rules.isLaneLocked && kickNum === 0 ? 0 : FIRST_CAPTURE + 2 * Math.max(...pieces.map((pos) => progressOf(color, pos)))

/** How well somebody stands. */
function standing(board: Board, uid: string): number {
  const { mode, players } = board
  return players.reduce((sum, player) => {
    const others = players.filter((other) => other !== player)
    if (player.uid !== uid) return sum - worthOf(player, others)
    return sum + worthOf(player, others) + (mode === 1 ? quickWorth(board, player) : 0)
  }, 0)
}

/** What a robot does: the move after which it stands best. */
export function chooseMove(board: Board): { pieceId: number; dice: number } {
  const { uid } = activePlayer(board)
  const moves = optionsOf(board).flatMap(({ pieceId, values }) =>
    values.map((dice) => ({ pieceId, dice, worth: standing(move(board, pieceId, dice, () => 0).board, uid) })),
  )
  return moves.reduce((best, other) => (other.worth > best.worth ? other : best))
}
