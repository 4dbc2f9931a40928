import type { Pixels } from '../canvas'
import { sculpt } from '../sculpt/sculpt'
import { bloom, quiet } from '../themes/light'
import { type Colour, drawn, heightOf, lay, shaded, WIDTH } from '../themes/paint'
import { estate, type Part } from './estate'

/**
 * Of a family's banner, in units whose width is 270. Profiles show a strip of it, from 79 to 146, with a name and
 * figures across its middle: few windows are lit there.
 */
export const TALL = 225
/** Where buildings stand. */
export const GROUND = 132

export const air = (width: number, colourAt: (x: number, y: number) => Colour) => shaded(width, colourAt, TALL)
export const shapes = (width: number, content: string) => drawn(width, content, TALL)

/** A building on its ground, seen a little from above. */
export function built(width: number, parts: readonly Part[], tilt = 5): Pixels {
  const model = estate(parts, [0, (GROUND - TALL / 2) / 100, 0])
  return sculpt(model, { width, height: heightOf(width, TALL), turn: 0, tilt, across: WIDTH / 100 })
}

const dusk = `
  <radialGradient id="dusk"><stop offset="0" stop-color="#05040f" stop-opacity="0.42"/><stop offset="0.5" stop-color="#05040f" stop-opacity="0.3"/><stop offset="1" stop-color="#05040f" stop-opacity="0"/></radialGradient>
  <ellipse cx="125" cy="114" rx="110" ry="62" fill="url(#dusk)"/>`

/** Emblem, name and figures lie in the middle: it gets quieter there, and dark towards the page below. */
export async function finished(picture: Pixels): Promise<Pixels> {
  bloom(picture, 0.75, 4, 0.45)
  lay(picture, await shapes(picture.width, dusk))
  return quiet(picture, 0.3, GROUND, TALL)
}
