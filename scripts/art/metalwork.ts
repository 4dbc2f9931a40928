import { type Relief, relief } from './relief'
import { type Drawing, type Picture, svg } from './style'

/** Beats a flat shape into metal, on the whole of the drawing. */
export type Metal = (shape: string, look: Relief) => Promise<string>

type Wrought = {
  path: string
  width: number
  height: number
  /** Points for each unit. */
  sharp?: number
  draw: (metal: Metal) => Promise<string>
}

/** A still of metal and glass, on `width` × `height` units. */
export function wrought({ path, width, height, sharp = 2, draw }: Wrought): Drawing {
  const side = Math.ceil(Math.max(width, height))
  const metal: Metal = (shape, look) => relief(side, side * sharp, shape, look)
  const size = { width: Math.round(width * sharp), height: Math.round(height * sharp) }
  const sprite = { picture: 'all', width, height, pose: () => ({ x: width / 2, y: height / 2 }) }
  return {
    path,
    quality: 90,
    pixels: size.width,
    movie: { width, height, fps: 1, frames: 1, sprites: [sprite] },
    pictures: async (): Promise<Record<string, Picture>> => ({
      all: { ...size, svg: svg(width, await draw(metal), height) },
    }),
  }
}

/** A box with round corners, as a path: two of them make a frame. */
export const roundedBox = (left: number, top: number, right: number, bottom: number, corner: number) =>
  `M${left + corner} ${top}H${right - corner}Q${right} ${top} ${right} ${top + corner}V${bottom - corner}Q${right} ${bottom} ${right - corner} ${bottom}H${left + corner}Q${left} ${bottom} ${left} ${bottom - corner}V${top + corner}Q${left} ${top} ${left + corner} ${top}Z`

/** Grows from (0, 0) to the right. */
const feather = (length: number) =>
  `<path d="M0 0C${length * 0.3} ${-length * 0.2} ${length * 0.75} ${-length * 0.2} ${length} ${-length * 0.08}C${length * 0.75} ${length * 0.1} ${length * 0.3} ${length * 0.14} 0 0Z"/>`

/** A pair of wings around (x, y), `size` long. Neighbours lie in different layers, the hindmost first, or they would melt. */
export const wingLayers = (x: number, y: number, gap: number, size: number, flat = 1) =>
  [2, 1, 0].map((layer) => {
    const blades = [0, 1, 2, 3, 4, 5]
      .filter((i) => i % 3 === layer)
      .map((i) => `<g transform="translate(${gap} 0) rotate(${-46 + i * 14})">${feather(size * (1 - 0.1 * i))}</g>`)
    return [1, -1]
      .map((side) => `<g transform="translate(${x} ${y}) scale(${side} ${flat})">${blades.join('')}</g>`)
      .join('')
  })

/** They get brighter towards the viewer. */
export const beaten = async (metal: Metal, layers: string[], look: Relief) => {
  const drawn = layers.map((shape, i) =>
    metal(shape, { ...look, light: (look.light ?? 0) - 0.1 * (layers.length - 1 - i) }),
  )
  return (await Promise.all(drawn)).join('')
}
