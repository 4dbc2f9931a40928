/*
 * Sculpts a token for each of the four colours, all from the same view so that they match on the
 * board, and saves them as square stills.
 */
import { sculpture } from '../sculpt/sculpt'
import { token } from '../sculpt/token'
import type { Drawing } from '../style'
import { ludoStill, rim } from './ludoStyle'

const SIDE = 176
const view = { turn: 0, tilt: 14, across: 2.46, width: SIDE, height: SIDE }

const names = { 1: 'green', 2: 'yellow', 3: 'blue', 4: 'red' } as const

export const drawings: Drawing[] = ([1, 2, 3, 4] as const).map((color) =>
  ludoStill(
    { name: `ic_ludo_chess_${names[color]}.png`, size: SIDE, pixels: SIDE },
    async () => `${rim(2.4)}<g filter="url(#rim)">${(await sculpture(token(color), view)).svg}</g>`,
  ),
)
