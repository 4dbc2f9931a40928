import { useSyncExternalStore } from 'react'
import type { Ludo106Piece, Ludo106State } from '../ludoState'
import type { Ludo106Controller } from './Ludo106Controller'

/** A part of the table's state. Its reader is drawn anew only when that part changes: select what is there, build nothing. */
export const useLudo = <Part>(controller: Ludo106Controller, select: (state: Ludo106State) => Part): Part =>
  useSyncExternalStore(controller.subscribe, () => select(controller.getState()))

/** `key`: "UID:ID". */
export const usePiece = (controller: Ludo106Controller, key: string): Ludo106Piece | undefined =>
  useLudo(controller, (state) => state.pieces.find((piece) => piece.key === key))
