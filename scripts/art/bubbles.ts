/*
 * Composes three wide bubbles from shared parts. `inside` lays an almost opaque gradient, `body`
 * gives the rounded outline at a chosen inset, and several strokes along it make the rim. Gems, a
 * crown, sparkles or branches come last and so cover the rim. Each bubble goes through `wide` and
 * is saved at twice its units, 840 × 260.
 */
import { cherryBranches } from './cherry'
import { crown, heart, stone } from './gems'
import { glowing } from './light'
import { type Drawing, type Material, sparkle, svg } from './style'

/**
 * Chat bubbles for the sample people, on 420 × 130 units. Apps stretch them both ways around a white text:
 * the middle is dark and quiet, and what adorns them sits near the corners.
 */
const folder = 'server/art/bubbles'

/**
 * Trims the square view to a height of 130. The search is for this exact text: if `svg` wrote its
 * view box differently, nothing would be replaced and no error would tell.
 */
const wide = (content: string) => svg(420, content).replace('viewBox="0 0 420 420"', 'viewBox="0 0 420 130"')

/** Its edge is thin: a long text makes it many times as high. */
const body = (inset: number, rest: string) =>
  `<rect x="${inset + 6}" y="${inset}" width="${408 - 2 * inset}" height="${130 - 2 * inset}" rx="${44 - inset}" ${rest}/>`

/**
 * The `id` has to differ from the others in the same picture. An inset of 5 gives a rectangle of
 * 398 × 120 with corners of 39, and strokes at that inset run right along its edge.
 */
const inside = (id: string, from: string, to: string) => `
  <defs><linearGradient id="${id}" x1="0" y1="0" x2="1" y2="1">
    <stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/>
  </linearGradient></defs>
  ${body(5, `fill="url(#${id})" fill-opacity="0.94"`)}`

/**
 * SVG applies these from right to left: the heart is scaled, then turned, then moved. A `size` of
 * 40 means a scale of 0.4. The light stays outside the coloured group, so it doesn't inherit that
 * fill.
 */
const gem = (material: Material, x: number, y: number, size: number, turn: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 100})"><g fill="url(#${material})">${heart.shape}</g>${heart.light}</g>`

/**
 * The thin white line runs along the middle of the coloured one, like the bright core of a neon
 * tube.
 */
const neon = wide(
  inside('deep', '#0a2f52', '#3a1150') +
    glowing(body(5, 'fill="none" stroke="url(#brand)" stroke-width="5"'), 3) +
    body(5, 'fill="none" stroke="#fff" stroke-opacity="0.85" stroke-width="1.2"') +
    stone('cyan', 20, 24, 17) +
    stone('violet', 42, 11, 9) +
    stone('magenta', 400, 106, 17) +
    stone('violet', 377, 118, 9) +
    sparkle(400, 24, 26) +
    sparkle(18, 104, 18),
)

/**
 * The dark stroke of 8 shows 1.25 units on either side of the golden 5.5, which outlines the rim.
 */
const gold = wide(
  inside('wine', '#5b0f3d', '#2a0a52') +
    body(5, 'fill="none" stroke="#3a1c00" stroke-width="8"') +
    body(5, 'fill="none" stroke="url(#gold)" stroke-width="5.5"') +
    body(10, 'fill="none" stroke="url(#gold-back)" stroke-width="1.2" stroke-opacity="0.7"') +
    `<g transform="rotate(-24 34 34)">${crown('gold', 34, 36, 38, 3)}</g>` +
    gem('ruby', 396, 104, 40, 16) +
    gem('magenta', 370, 116, 22, -14) +
    sparkle(398, 24, 24) +
    sparkle(20, 102, 16),
)

/** At night under a cherry tree, the moon beyond the words. */
const blossom = wide(
  inside('dusk', '#3a1246', '#120a2e') +
    `<defs><linearGradient id="rose" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#ffe3f0"/><stop offset="0.4" stop-color="#ff8ac0"/><stop offset="0.75" stop-color="#c07af5"/><stop offset="1" stop-color="#ffb0d4"/></linearGradient>
    <radialGradient id="moon"><stop offset="0" stop-color="#ffd6ea" stop-opacity="0.34"/><stop offset="0.4" stop-color="#ff9fcb" stop-opacity="0.14"/><stop offset="1" stop-color="#ff9fcb" stop-opacity="0"/></radialGradient>
    <clipPath id="within">${body(5, '')}</clipPath></defs><circle cx="392" cy="18" r="70" fill="url(#moon)" clip-path="url(#within)"/>` +
    glowing(body(5, 'fill="none" stroke="url(#rose)" stroke-width="3"'), 3, 0.8) +
    body(8.5, 'fill="none" stroke="#ffb8d8" stroke-width="0.700" stroke-opacity="0.4"') +
    cherryBranches,
)

export const drawings: Drawing[] = [
  { path: `${folder}/neon.webp`, width: 840, height: 260, photo: true, svg: neon },
  { path: `${folder}/gold.webp`, width: 840, height: 260, photo: true, svg: gold },
  { path: `${folder}/blossom.webp`, width: 840, height: 260, photo: true, svg: blossom },
]
