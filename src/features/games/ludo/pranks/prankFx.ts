import { PRANK_FLY_MS, PRANK_GAP_MS, PRANK_HIT_MS } from '../controller/passing'
import { inOutQuad, linear, outBack, outCubic, passed } from '../effects/eases'
import type { Fx } from '../effects/fx'
import { PRANK, PRANK_HIT } from '../ludoAssets'

export type Point = { x: number; y: number }

/** A thrown thing on its way, by how far it has to go. Lengths in points, on a table of this size. */
export function flightFx(itemId: string, way: Point, scale: number): Fx {
  const [x, y] = [way.x / scale, way.y / scale]
  const lift = Math.max(70, 0.35 * Math.hypot(way.x, way.y)) / scale
  const spin = way.x >= 0 ? 540 : -540
  const pose = (t: number) => {
    const rise = Math.sin(Math.PI * t)
    return { x: x * t, y: y * t - lift * rise, turn: spin * t, scale: 0.7 + 0.45 * rise + 0.15 * t }
  }
  return { ms: PRANK_FLY_MS, ease: inOutQuad, layers: [{ picture: PRANK[itemId], width: 44, pose }] }
}

/** What it leaves behind. */
export function hitFx(itemId: string): Fx {
  const pose = (h: number) => ({ opacity: 1 - passed(h, 0.55, 1), scale: 0.35 + 0.75 * passed(h, 0, 0.3) + 0.2 * h })
  const layers = [{ picture: PRANK_HIT[itemId], width: 92, pose }]
  return { from: PRANK_FLY_MS, ms: PRANK_HIT_MS, ease: outCubic, layers }
}

const TEN_MS = PRANK_FLY_MS + PRANK_HIT_MS + 9 * PRANK_GAP_MS

/** Above whoever is hit by ten in a row. */
export const tenFx: Fx = {
  ms: TEN_MS,
  ease: linear,
  layers: [
    {
      text: '×10',
      fontSize: 22,
      color: '#ffe14d',
      shadow: '#b5360b',
      isSlanted: true,
      width: 64,
      height: 30,
      pose: (share) => {
        const ms = TEN_MS * share
        const k = outBack(passed(ms, 0, 220)) * (1 - inOutQuad(passed(ms, TEN_MS - 200, TEN_MS)))
        return { y: -43, opacity: k, scale: 0.4 + 0.6 * k }
      },
    },
  ],
}
