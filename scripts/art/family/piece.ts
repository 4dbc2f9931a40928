import { type Relief, relief } from '../relief'
import { type Material, materials, type Picture, svg } from '../style'

/** One layer of a small picture: something that stands out, or plain shapes on it. */
export type Layer = string | (Relief & { shape: string })

/** With its dark outline, which keeps it clear of the pieces behind. */
const outlined = (shape: string, material: Material, width: number) => {
  const ink = materials[material][3]
  return `<g fill="${ink}" stroke="${ink}" stroke-width="${width}" stroke-linejoin="round">${shape}</g>`
}

/** On 200 × 200 units, the hindmost first. */
export async function pieced(pixels: number, layers: readonly Layer[]): Promise<Picture> {
  const drawn = await Promise.all(
    layers.map(async (layer) => {
      if (typeof layer === 'string') return layer
      const { shape, ...look } = layer
      return outlined(shape, look.material, 8) + (await relief(200, pixels, shape, look))
    }),
  )
  return { width: pixels, svg: svg(200, drawn.join('')) }
}

export const piece = (material: Material, shape: string, rest: Partial<Relief> = {}): Layer => ({
  material,
  bevel: 9,
  cut: 'cushion',
  shape,
  ...rest,
})

export const path = (d: string) => `<path d="${d}"/>`
export const disc = (x: number, y: number, radius: number) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`
export const bar = (x: number, y: number, width: number, height: number, round = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}"/>`
