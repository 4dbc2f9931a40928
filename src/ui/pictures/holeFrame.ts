/**
 * A picture under `assets/` with a round hole: its width by its height, the hole's middle as parts of both, its width as
 * part of the width. The scripts that draw the frames cut them by the same figures.
 */
export type HoleFrame = { art: string; ratio: number; cx: number; cy: number; d: number }
