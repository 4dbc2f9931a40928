/*
 * Gives the shape of a poster and the building blocks for its drawings. The blocks return SVG text
 * for a picture of 1200 by 600, to be joined in the order in which they should cover each other.
 * Those that take `random` use up its values in a fixed order, and the others draw the same for
 * the same arguments. Some paint with url(#sky) or url(#light), so the SVG around them must define
 * these ids.
 */
import { type Colours, light } from '../covers/scene'
import type { Placed } from '../scene'

/** Parts of posters, 1200 wide and 600 high. */
export const WIDTH = 1200
/**
 * Changing this or WIDTH is not enough: `beam`, `floor`, `blurs` and the posters also have places
 * written out as numbers.
 */
export const HEIGHT = 600

type Random = () => number

/**
 * `drawPoster` takes the first colour for shades and dark edges and the fourth for the halo, and
 * reads both as six hex digits. `things` go from back to front. `front` covers them, but is itself
 * darkened at the edges.
 */
export type Poster = {
  colours: Colours
  /** `random`: between 0 and 1, the same ones for the same poster. */
  back: (random: Random) => string
  /** In the middle and to the right: on the left lie the words. `hue` turns their colours, in degrees. */
  things: (Placed & { hue?: number })[]
  /** What flies in front of it all. */
  front?: (random: Random) => string
}

/**
 * A count of 0 gives an empty string, and a fraction is cut off, so callers who need the last
 * piece round up themselves.
 */
export const many = (count: number, draw: (i: number) => string): string =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')

export const fill = (colour: string): string => `<rect width="${WIDTH}" height="${HEIGHT}" fill="${colour}"/>`
export const sky = fill('url(#sky)')
/** What people or things stand on, with its edge in the light. */
export const floor = (y: number, colour: string, edge: string): string =>
  `<rect y="${y}" width="${WIDTH}" height="${HEIGHT - y}" fill="${colour}"/><rect y="${y}" width="${WIDTH}" height="3" fill="${edge}" opacity="0.7"/>
  <ellipse cx="840" cy="${y + 46}" rx="480" ry="60" fill="url(#light)" opacity="0.5"/>`

export const stars = (random: Random, below: number, colour = '#fff'): string =>
  `<g fill="${colour}">${many(120, () => `<circle cx="${WIDTH * random()}" cy="${below * random()}" r="${0.6 + 1.9 * random()}" opacity="${0.25 + 0.7 * random()}"/>`)}</g>`

/** Lamps far behind, out of focus. */
export const blurs = (random: Random, colours: readonly string[], count = 26): string =>
  many(count, (i) => {
    // With `y` below 380 and a radius below 56, no lamp reaches lower than 436.
    const [x, y, radius] = [WIDTH * random(), 380 * random(), 12 + 44 * random()]
    // Needs at least one colour: with an empty list the text 'undefined' would end up in the SVG.
    const colour = colours[i % colours.length]
    return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}" opacity="${0.08 + 0.2 * random()}"/><circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${colour}" stroke-width="1.5" opacity="0.22"/>`
  })

export const confetti = (random: Random, colours: readonly string[], count = 90): string =>
  many(count, (i) => {
    const [x, y, size] = [WIDTH * random(), 520 * random(), 6 + 9 * random()]
    // Half a turn is enough, as a rectangle looks the same after 180 degrees.
    const turn = Math.round(180 * random())
    return `<rect x="${x}" y="${y}" width="${size}" height="${size * 0.45}" rx="1.5" fill="${colours[i % colours.length]}" opacity="${0.55 + 0.45 * random()}" transform="rotate(${turn} ${x} ${y})"/>`
  })

/** A line of lamps between two points, hanging through. */
export function garland([x1, y1]: Point, [x2, y2]: Point, sag: number, lamps: number): string {
  // 4 * part * (1 - part) is 1 in the middle and 0 at both ends, so `sag` is the true depth there.
  // From -20, 30 to 600, 40 with a sag of 44 the middle hangs at 290, 79.
  const at = (part: number): Point => [x1 + (x2 - x1) * part, y1 + (y2 - y1) * part + sag * 4 * part * (1 - part)]
  // The same curve as `at`, so the lamps sit on the wire. The control point needs twice the sag,
  // because the curve goes half the way towards it.
  const path = `M${x1} ${y1} Q${(x1 + x2) / 2} ${(y1 + y2) / 2 + 2 * sag} ${x2} ${y2}`
  const hanging = many(lamps, (i) => {
    // Half a step in from the ends: 7 lamps sit at 1/14, 3/14 and so on, and two garlands that
    // meet don't put two lamps on one spot.
    const [x, y] = at((i + 0.5) / lamps)
    return `${light(x, y + 12, 46, 0.9)}<path d="M${x} ${y} v7" stroke="#120a1e" stroke-width="5"/><circle cx="${x}" cy="${y + 13}" r="7.5" fill="#fff6d8"/>`
  })
  return `<path d="${path}" fill="none" stroke="#120a1e" stroke-width="3"/>${hanging}`
}
type Point = readonly [x: number, y: number]

/** A paper lantern, lit from inside. */
export const lantern = (x: number, y: number, size: number, colour: string): string => {
  const ribs = many(5, (i) => {
    // Ribs share the middle and height of the body and differ in width, so they meet at top and
    // bottom. At size 84 they reach from 6.7 to 33.6 to each side, within the body's 42.
    const width = size * (0.16 + 0.16 * i)
    return `<ellipse cx="${x}" cy="${y}" rx="${width / 2}" ry="${size * 0.42}" fill="none" stroke="#00000030" stroke-width="1.5"/>`
  })
  // The cord goes up to -10 whatever `y` is, so it seems to hang from above the picture.
  return `<path d="M${x} ${y - size * 0.45} V-10" stroke="#120a1e" stroke-width="2"/>${light(x, y, size * 1.5, 0.6)}
    <ellipse cx="${x}" cy="${y}" rx="${size / 2}" ry="${size * 0.42}" fill="${colour}"/>
    <ellipse cx="${x}" cy="${y + size * 0.05}" rx="${size * 0.34}" ry="${size * 0.3}" fill="#fff3c4" opacity="0.55"/>${ribs}
    <rect x="${x - size * 0.14}" y="${y - size * 0.47}" width="${size * 0.28}" height="${size * 0.08}" rx="2" fill="#3a1a10"/>
    <rect x="${x - size * 0.14}" y="${y + size * 0.39}" width="${size * 0.28}" height="${size * 0.08}" rx="2" fill="#3a1a10"/>
    <path d="M${x} ${y + size * 0.46} v${size * 0.3}" stroke="${colour}" stroke-width="4"/>`
}

export const houses = (random: Random, ground: number, colour: string, window: string, tallest = 210): string =>
  many(24, (i) => {
    // One house every 52, each 46 to 60 wide: neighbours leave a small gap or overlap. The last
    // starts at 1184 and passes the right edge.
    const [x, width, height] = [i * 52 - 12, 46 + 14 * random(), 60 + (tallest - 60) * random()]
    // Three windows to a row and a row every 18: a height of 100 gives 5 rows. About two in five
    // are lit, and a lit one takes a second random value, so the number of values used differs
    // from house to house.
    const windows = many(Math.floor(height / 18) * 3, (at) =>
      random() < 0.4
        ? `<rect x="${x + 8 + (at % 3) * 13}" y="${ground - height + 12 + Math.floor(at / 3) * 18}" width="7" height="9" fill="${window}" opacity="${0.35 + 0.65 * random()}"/>`
        : '',
    )
    // The lowest windows can end up to 3 below the ground, and the extra 4 keeps them on the wall.
    return `<rect x="${x}" y="${ground - height}" width="${width}" height="${height + 4}" fill="${colour}"/>${windows}`
  })

export const beam = (x: number, to: number, colour: string, width = 120): string =>
  `<polygon points="${x - 8},-10 ${x + 8},-10 ${to + width},560 ${to - width},560" fill="${colour}" opacity="0.2"/>`

/** Heavy folds, from one side to the other. */
export const curtain = (from: number, to: number, dark: string, bright: string): string => {
  const fold = 34
  // Rounded up so that the last fold passes `to`: 1200 / 34 gives 36 folds, which end at 1224.
  return many(Math.ceil((to - from) / fold), (i) => {
    const x = from + i * fold
    // Each fold is 1 wider than its step, so nothing shines through between two of them.
    return `<rect x="${x}" width="${fold + 1}" height="${HEIGHT}" fill="${dark}"/><rect x="${x + 6}" width="${fold * 0.42}" height="${HEIGHT}" fill="${bright}" opacity="0.55"/><rect x="${x + 10}" width="4" height="${HEIGHT}" fill="#fff" opacity="0.08"/>`
  })
}

/** The way of light over water, towards whoever looks. */
export const glitter = (random: Random, x: number, from: number, colour: string): string =>
  many(44, (i) => {
    // Lines grow wider towards the viewer: the first is 24 to 94 wide, the last 170 to 240.
    const width = 24 + i * 3.4 + 70 * random()
    return `<rect x="${x - width / 2 + 50 * (random() - 0.5)}" y="${from + i * 4.4}" width="${width}" height="2.4" rx="1.2" fill="${colour}" opacity="${Math.max(0.06, 0.85 - i * 0.02)}"/>`
  })

/** One rocket at its highest point. */
export const firework = (x: number, y: number, radius: number, colour: string): string =>
  `${light(x, y, radius * 1.1, 0.5)}${many(28, (i) => {
    const angle = (i / 28) * 2 * Math.PI
    const reach = radius * (i % 2 ? 1 : 0.72)
    const [dx, dy] = [Math.cos(angle), Math.sin(angle)]
    return `<path d="M${x + dx * radius * 0.2} ${y + dy * radius * 0.2} Q${x + dx * reach * 0.7} ${y + dy * reach * 0.66} ${x + dx * reach} ${y + dy * reach + radius * 0.1}" stroke="${colour}" stroke-width="3" stroke-linecap="round" fill="none" opacity="0.9"/><circle cx="${x + dx * reach}" cy="${y + dy * reach + radius * 0.1}" r="4.4" fill="#fff"/>`
  })}`

/** A glass tube with light in it. */
export const neon = (path: string, colour: string): string =>
  `<g fill="none" stroke-linecap="round" stroke-linejoin="round"><path d="${path}" stroke="${colour}" stroke-width="30" opacity="0.14"/><path d="${path}" stroke="${colour}" stroke-width="17" opacity="0.28"/><path d="${path}" stroke="${colour}" stroke-width="8"/><path d="${path}" stroke="#fff" stroke-width="3.2"/></g>`
