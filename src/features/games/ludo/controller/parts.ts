import { type BoardPoint, type BoardPos, piecePoint } from '@protocol/rules/ludoBoard'
import type { Ludo106Piece, Ludo106State, LudoPlayer } from '../ludoState'

/** A piece of somebody's, as the server names it. */
export type PieceRef = { uid: string; pieceId: number }

/** What the server leaves out, or mangles, counts as empty. */
export const listOf = <Item>(list: readonly Item[] | null | undefined): readonly Item[] =>
  Array.isArray(list) ? list.filter((item) => item !== null) : []

export const playerOf = ({ players }: Ludo106State, uid: string | undefined): LudoPlayer | undefined =>
  players.find((player) => player.uid === uid)

export const pieceKey = ({ uid, pieceId }: PieceRef): string => `${uid}:${pieceId}`

export const pieceOf = ({ pieces }: Ludo106State, ref: PieceRef): Ludo106Piece | undefined =>
  pieces.find(({ key }) => key === pieceKey(ref))

/** On the board as it lies unturned. */
export const pointOf = (state: Ludo106State, { uid, pieceId }: PieceRef, pos: BoardPos): BoardPoint =>
  piecePoint(playerOf(state, uid)?.color ?? 4, pieceId, pos, 0)

const isSameList = (one: unknown, other: unknown) =>
  Array.isArray(one) && Array.isArray(other) && one.length === other.length && one.every((it, i) => it === other[i])

/** The same record when nothing in it changes, so that nothing is drawn anew. */
function patched<Item extends object>(item: Item, change: Partial<Item>): Item {
  const next = { ...item, ...change }
  const names = Object.keys(change) as (keyof Item)[]
  return names.every((name) => Object.is(item[name], next[name]) || isSameList(item[name], next[name])) ? item : next
}

export const patchPlayer = (state: Ludo106State, uid: string, change: Partial<LudoPlayer>): Ludo106State =>
  patched(state, { players: state.players.map((it) => (it.uid === uid ? patched(it, change) : it)) })

export function patchPieces(
  state: Ludo106State,
  refs: readonly PieceRef[],
  change: Partial<Ludo106Piece>,
): Ludo106State {
  const keys = refs.map(pieceKey)
  return patched(state, { pieces: state.pieces.map((it) => (keys.includes(it.key) ? patched(it, change) : it)) })
}
