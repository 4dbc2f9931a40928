/*
 * Draws the small marks that lie on the squares: signs sunk into the board, the glow and the arrow
 * that point out a piece, and the props to be picked up. Each is the text of a picture on 100
 * units, drawn here or taken from an emoji by `thing`, and `mark` turns it into a still. The two
 * signs pass through `inlay`, which puts a blurred shadow under their ivory lines, while door and
 * arrow get a rim instead.
 */
import type { Drawing } from '../style'
import { ludoStill, rim, signPath, thing } from './ludoStyle'

/** What lies on the board's squares, on 100 × 100 units, 17 to 25 points wide on a phone. */

const ivory = 'fill="none" stroke="#fff6e0" stroke-width="7" stroke-linecap="round"'

/** Inlaid, so that nobody takes it for a piece. */
const inlay = (shape: string) =>
  `<filter id="sunk" x="-10%" y="-10%" width="120%" height="125%"><feGaussianBlur in="SourceAlpha" stdDeviation="2"/><feOffset dy="1.500"/><feComponentTransfer><feFuncA type="linear" slope="0.800"/></feComponentTransfer><feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter><g filter="url(#sunk)">${shape}</g>`

/**
 * The lines are 7 wide, so the circle of radius 38 reaches 41.5 from the middle and leaves room
 * for the shadow.
 */
const globe = `<g ${ivory}><circle cx="50" cy="50" r="38"/><ellipse cx="50" cy="50" rx="16" ry="38"/><path d="M12 50H88M18.500 30Q50 40 81.500 30M18.500 70Q50 60 81.500 70"/></g>`

/**
 * Uses the sign of colour 2, whose path is small enough to need a scale of 29 within the circle.
 */
const shield = `<circle cx="50" cy="50" r="41" ${ivory}/><g transform="translate(50 51) scale(29)">${signPath(2, 'fill="#fff6e0"')}</g>`

/** An arch of brass, and the night of another place in it. */
const door = `
  <defs>
    <radialGradient id="deep" cx="0.5" cy="0.55" r="0.6"><stop offset="0" stop-color="#fff"/><stop offset="0.25" stop-color="#ffb8f4"/><stop offset="0.6" stop-color="#b02ff0"/><stop offset="1" stop-color="#3a0a8c"/></radialGradient>
    <linearGradient id="arch" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#fff0b8"/><stop offset="0.5" stop-color="#e39a24"/><stop offset="1" stop-color="#8a4a08"/></linearGradient>
  </defs>
  ${rim(2)}<g filter="url(#rim)">
    <path d="M14 92V46A36 36 0 0 1 86 46V92Z" fill="url(#arch)" stroke="#5a2c00" stroke-width="2"/>
    <path d="M26 88V47A24 24 0 0 1 74 47V88Z" fill="url(#deep)" stroke="#5a2c00" stroke-width="2"/>
    <g fill="none" stroke="#fff" stroke-linecap="round" stroke-opacity="0.85"><path stroke-width="4" d="M50 57C54 52 62 56 60 63C57 73 42 72 39 62C36 49 50 41 61 46"/></g>
    <path d="M8 86H92V95H8Z" fill="url(#arch)" stroke="#5a2c00" stroke-width="2" stroke-linejoin="round"/>
  </g>`

/** Points at what may be tapped. */
const arrow = `
  <linearGradient id="gold" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff6b0"/><stop offset="0.5" stop-color="#ffc31a"/><stop offset="1" stop-color="#ff8a00"/></linearGradient>
  ${rim(3.4, '#7a2c00')}<g filter="url(#rim)"><path d="M36 14H64V44H84L50 86 16 44H36Z" fill="url(#gold)" stroke="#fff3b8" stroke-width="3" stroke-linejoin="round"/></g>`

/**
 * The middle is filled too, as the first stop at 0.35 also holds for all that is further in. The
 * last stop is wholly clear, so no edge shows where the circle touches the picture's sides.
 */
const glow = `
  <radialGradient id="ring"><stop offset="0.35" stop-color="#fff6b0" stop-opacity="0.9"/><stop offset="0.62" stop-color="#ffe24a" stop-opacity="0.95"/><stop offset="0.72" stop-color="#fff"/><stop offset="0.78" stop-color="#ffd02a" stop-opacity="0.7"/><stop offset="1" stop-color="#ffb400" stop-opacity="0"/></radialGradient>
  <circle cx="50" cy="50" r="50" fill="url(#ring)"/>`

/**
 * At 25 points wide, 108 pixels still give more than four to a point. A mark that is shown larger
 * has to ask for more.
 */
const mark = (name: string, draw: () => Promise<string> | string, pixels = 108) => ludoStill({ name, pixels }, draw)

export const drawings: Drawing[] = [
  mark('ic_earth', () => inlay(globe)),
  mark('ic_defense', () => inlay(shield)),
  mark('img_lock', () => thing('1f512')),
  mark('img_piece_glow', () => glow, 120),
  mark('pic_arrow', () => arrow, 144),
  mark('ludo_game_prop_bomb', () => thing('1f4a3')),
  mark('ludo_game_prop_door', () => door),
  mark('ludo_game_prop_dice', () => thing('1f3b2')),
  mark('ludo_game_prop_missile', () => thing('1f680', 92), 160),
  mark('ludo_game_prop_frozen', () => thing('1f9ca', 90), 240),
]
