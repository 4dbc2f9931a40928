/*
 * Draws the frames around the faces of the first three places, as sculptures with coloured light
 * behind them. The app's own hole measurements decide where the ring sits, so art and layout can't
 * drift apart as long as both use them. Each entry goes through draw, which returns one picture.
 * That picture then becomes either a still collage or a short loop with a glint running over it.
 */
import { INTIMACY_FRAME_HOLE, RANK_FRAMES, WS_FRAMES } from '../../src/features/rankings/rankFrames'
import type { HoleFrame } from '../../src/ui/pictures/holeFrame'
import { collage } from './collage'
import { sweeping, sweepOver } from './glow'
import { type Actor, stage } from './motion'
import { type HoopLook, hoop } from './sculpt/hoop'
import { sculpture } from './sculpt/sculpt'
import { type Drawing, type Picture, svg } from './style'

/** Around the faces of the first three, on every board: gold with crown and wings, silver with wings, plain bronze. */

/** Where there is room for light around the ring. */
const halos = { 1: ['#ffb52e', 0.75], 2: ['#9fc4ff', 0.5], 3: ['#ff8a4a', 0.35] } as const

/** On 200 units in width, with the light around it. Its hole is where the app looks for it. */
async function draw({ ratio, cx, cy, d }: HoleFrame, look: HoopLook, width: number): Promise<Picture> {
  // A width of 2 / d makes the radius of the hole exactly 1 in the sculpture's units. With d at
  // 0.5 the view is 4 units across.
  const [height, across] = [Math.round(width / ratio), 2 / d]
  // This is the point the view looks at, so it moves against the hole. With cx at 0.6 and 4 units
  // across it lies 0.4 to the left, and the ring appears a tenth of the width to the right.
  // Heights in the sculpture grow upwards while cy grows downwards, hence the other sign.
  const middle = [(0.5 - cx) * across, ((cy - 0.5) * across) / ratio, 0] as const
  // The middle must follow the spread, so that it wins over one from the hoop.
  const frame = await sculpture({ ...hoop(look), middle }, { turn: 0, tilt: 0, across, width, height })
  const [colour, strength] = halos[look.place]
  // White keeps the light and the black circle cuts it out, so none falls on the face. The
  // rectangle is 300 high, enough for ratios down to 2/3.
  const hole = `<mask id="hole"><rect width="200" height="300" fill="#fff"/><circle cx="${cx * 200}" cy="${(cy * 200) / ratio}" r="${d * 100}"/></mask>`
  // The filter gives only the coloured light and not the frame itself, which is why the frame is
  // drawn once more on top.
  const halo = `<filter id="halo" x="-10%" y="-10%" width="120%" height="120%"><feGaussianBlur in="SourceAlpha" stdDeviation="6"/><feComponentTransfer result="soft"><feFuncA type="linear" slope="${strength}"/></feComponentTransfer>
    <feFlood flood-color="${colour}"/><feComposite in2="soft" operator="in"/></filter>`
  // A hole wider than 70% of the picture leaves no room for a halo.
  if (d > 0.7) return { width, height, svg: svg(200, frame.svg, 200 / ratio) }
  const content = `${hole}${halo}<g mask="url(#hole)"><g filter="url(#halo)">${frame.svg}</g></g>${frame.svg}`
  return { width, height, svg: svg(200, content, 200 / ratio) }
}

/** Stands still. */
const still = (frame: HoleFrame, look: HoopLook, pixels: number): Drawing => {
  const height = 200 / frame.ratio
  return collage({
    path: frame.art,
    width: 200,
    height,
    pixels,
    things: [['frame', [200, height], 100, height / 2]],
    pictures: async () => ({ frame: await draw(frame, look, pixels) }),
  })
}

/** A glint runs over it, then it rests for a while. */
function glinting(frame: HoleFrame, look: HoopLook, pixels: number): Drawing {
  const height = 200 / frame.ratio
  // This actor stays where it is. The glint is built from it and so gets the same size and place.
  const actor: Actor = { picture: 'frame', size: [200, height], move: () => ({ x: 100, y: height / 2 }) }
  return {
    path: frame.art,
    pixels,
    loops: true,
    quality: 82,
    isFine: true,
    movie: stage({ width: 200, height, fps: 12, seconds: 4 }, [actor, ...sweeping(actor, [0.5], 0.75)]),
    pictures: async () => {
      // Drawn once and used for both the frame and its glint, so that their outlines match.
      const picture = await draw(frame, look, pixels)
      return { frame: picture, ...sweepOver(picture.svg, picture) }
    },
  }
}

const ruby = [0.95, 0.06, 0.4] as const
const sapphire = [0.1, 0.55, 1] as const

/**
 * The place in a look also picks the colour of the halo. Only frames for the first place glint;
 * second and third stand still.
 */
export const drawings: Drawing[] = [
  glinting(
    WS_FRAMES[1],
    { place: 1, rim: 0.11, wings: { size: 1.6, count: 6, from: 50, step: 14 }, crown: 1.42, gem: ruby },
    396,
  ),
  still(WS_FRAMES[2], { place: 2, rim: 0.11, wings: { size: 1.28, count: 5, from: 60, step: 15 }, gem: sapphire }, 330),
  still(WS_FRAMES[3], { place: 3, rim: 0.15 }, 312),
  glinting(
    INTIMACY_FRAME_HOLE[1],
    { place: 1, rim: 0.1, wings: { size: 1.05, count: 5, from: 54, step: 14 }, crown: 1, gem: ruby },
    288,
  ),
  still(
    INTIMACY_FRAME_HOLE[2],
    { place: 2, rim: 0.1, wings: { size: 0.98, count: 4, from: 62, step: 15 }, gem: sapphire },
    288,
  ),
  still(INTIMACY_FRAME_HOLE[3], { place: 3, rim: 0.12 }, 288),
  glinting(
    RANK_FRAMES.big,
    { place: 1, rim: 0.05, wings: { size: 0.5, count: 3, from: 24, step: 13 }, crown: 0.86 },
    162,
  ),
  glinting(
    RANK_FRAMES.small,
    { place: 1, rim: 0.055, wings: { size: 0.5, count: 3, from: 24, step: 13 }, crown: 0.86 },
    120,
  ),
]
