import type { LudoGameEvents, LudoProp, LudoPropType } from '@protocol/ludo'
import { type BoardPos, type LudoColor, SAFE_SQUARES, TRACK } from '@protocol/rules/ludoBoard'
import type { Board } from './board'
import { areRivals } from './rules'

/** Chance: a number below `count`. */
export type Draw = (count: number) => number

const doors = [10, 23, 36, 49]
const scattered: LudoPropType[] = ['dice', 'dice', 'missile', 'ice', 'bomb']

/** Doors stand next to the star squares, the others where no piece is safe. */
export function layProps(draw: Draw): LudoProp[] {
  const free = Array.from({ length: TRACK }, (_, i) => i + 1).filter(
    (pos) => !SAFE_SQUARES.includes(pos) && !doors.includes(pos),
  )
  const drawn = scattered.map((type) => ({ type, pos: free.splice(draw(free.length), 1)[0] as BoardPos }))
  return [...doors.map((pos): LudoProp => ({ type: 'door', pos })), ...drawn]
}

/** The nearest piece of somebody else that is ahead and not safe. */
function aimFrom({ players, rules }: Board, color: LudoColor, from: BoardPos) {
  const ahead = players
    .filter((player) => areRivals(rules, color, player.color))
    .flatMap(({ uid, pieces }) => pieces.map((pos, pieceId) => ({ uid, pieceId, from: pos })))
    .filter(({ from: pos }) => pos > 0 && pos <= TRACK && !SAFE_SQUARES.includes(pos))
    .map((kick) => ({ kick, steps: (kick.from - from + TRACK) % TRACK }))
    .toSorted((one, other) => one.steps - other.steps)
  return ahead.slice(0, 1).map(({ kick }) => kick)
}

/** What a piece sets off where it lands. The exit of a door sets off nothing. */
export function propAt(
  board: Board,
  color: LudoColor,
  pos: BoardPos,
  draw: Draw,
): LudoGameEvents['l106:moved']['prop'] {
  const type = board.props.find((prop) => prop.pos === pos)?.type
  if (type === 'door') {
    const exits = doors.filter((door) => door !== pos)
    return { type, pos, doorToPos: exits[draw(exits.length)] }
  }
  if (type === 'missile') return { type, pos, kickBacks: aimFrom(board, color, pos) }
  if (type === 'ice') {
    const { players, turn } = board
    const next = [...players.slice(turn + 1), ...players.slice(0, turn)].find(({ rank }) => rank === 0)
    return { type, pos, iceUid: next?.uid }
  }
  return type && { type, pos }
}
