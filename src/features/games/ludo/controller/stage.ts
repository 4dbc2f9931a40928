import type { Ludo106Effect, Ludo106Piece, Ludo106State } from '../ludoState'
import { type PieceRef, patchPieces, pieceOf, pointOf } from './parts'

/** Where the events of a game are played. */
export type Stage = {
  getState(): Ludo106State
  set(change: (state: Ludo106State) => Ludo106State): void
  later(ms: number, action: () => void): void
  /** Fails when the table has changed under what is being played. */
  sleep(ms: number): Promise<void>
}

type WithoutId<Item> = Item extends unknown ? Omit<Item, 'id'> : never
type Passing = { [Name in 'effects' | 'emojis' | 'pranks']: Ludo106State[Name][number] }

let lastId = 0

/** Something that goes by itself after a while. */
export function showFor<Name extends keyof Passing>(
  stage: Stage,
  name: Name,
  item: WithoutId<Passing[Name]>,
  ms: number,
) {
  const id = ++lastId
  stage.set((state) => ({ ...state, [name]: [...state[name], { ...item, id }] }))
  stage.later(ms, () => stage.set((state) => ({ ...state, [name]: state[name].filter((it) => it.id !== id) })))
}

export const addEffect = (stage: Stage, effect: WithoutId<Ludo106Effect>, ms: number) =>
  showFor(stage, 'effects', effect, ms)

export const changePieces = (stage: Stage, refs: readonly PieceRef[], change: Partial<Ludo106Piece>) =>
  stage.set((state) => patchPieces(state, refs, change))

/** Where a piece stands now. */
export function placeOf(stage: Stage, ref: PieceRef) {
  const piece = pieceOf(stage.getState(), ref)
  return piece && pointOf(stage.getState(), ref, piece.pos)
}
