import type { Ludo106Effect } from '../ludoState'

type EffectsProps = { effects: readonly Ludo106Effect[]; cell: number; rot: number }

/** Above the pieces, through which touches go. Nothing is drawn yet. */
export const Effects = (_props: EffectsProps) => null
