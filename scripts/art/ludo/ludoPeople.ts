import type { LudoColor } from '../../../protocol/rules/ludoBoard'
import { coinColours, stacks } from '../coins'
import { coin } from '../sculpt/pouch'
import { sculpture } from '../sculpt/sculpt'
import { trophy } from '../sculpt/trophy'
import { around, type Drawing } from '../style'
import { brassy, enamels, ludoStill, rim, signPath, thing } from './ludoStyle'

/** Whoever sits at the table: faces, their frames, and what stands beside them. */

const ring = (radius: number, width: number, rest: string) =>
  `<circle cx="50" cy="50" r="${radius}" fill="none" stroke-width="${width}" ${rest}/>`

/** Enamel in brass, with the colour's sign below. The face shows through a hole of 42 in radius. */
function avatarRing(color: LudoColor): string {
  const [light, dark] = enamels[color]
  // Three strokes on the same radius, each narrower than the last, leave 1 unit of dark and 1.2 of
  // brass on both sides of the enamel. The outermost ends at 45.5 + 4.3 = 49.8, just within the
  // picture. The plate for the sign comes after them and covers the ring.
  return `${brassy}<linearGradient id="glass" x1="0.1" y1="0" x2="0.9" y2="1"><stop offset="0" stop-color="#fff"/><stop offset="0.18" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient>
    ${ring(45.5, 8.6, 'stroke="#2c1400"')}${ring(45.5, 6.6, 'stroke="url(#brassy)"')}${ring(45.5, 4.2, 'stroke="url(#glass)"')}
    <circle cx="50" cy="87" r="12" fill="#2c1400"/><circle cx="50" cy="87" r="10.200" fill="${dark}" stroke="url(#brassy)" stroke-width="2"/>
    <g transform="translate(50 87) scale(6.400)">${signPath(color, 'fill="#fff"')}</g>`
}

/** Around a seat that is still to be taken, or just has been. */
const seatFrame = `${brassy}
  <linearGradient id="glass" x1="0.1" y1="0" x2="0.9" y2="1"><stop offset="0" stop-color="#d4f6ff"/><stop offset="0.3" stop-color="#2ab4ff"/><stop offset="1" stop-color="#0a3ac0"/></linearGradient>
  ${ring(46.6, 6.6, 'stroke="#04123e"')}${ring(46.6, 5.2, 'stroke="url(#brassy)"')}${ring(46.6, 3, 'stroke="url(#glass)"')}
  ${around(4, 50, 50, '<path d="M50-0.500L54.500 3.600 50 8.600 45.500 3.600Z" fill="#eafcff" stroke="#0a3ac0" stroke-width="1.200"/>')}`

/**
 * Fills the whole square, without corners or a rim of its own. The shoulders run on to y = 104, so
 * that their lower edge is never seen.
 */
const face = `
  <radialGradient id="dusk" cx="0.3" cy="0.15" r="1.050"><stop offset="0" stop-color="#6fb2ff"/><stop offset="0.5" stop-color="#3c55d8"/><stop offset="1" stop-color="#1a1468"/></radialGradient>
  <linearGradient id="figure" x1="0.2" y1="0" x2="0.7" y2="1"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="#a9b8f4"/></linearGradient>
  <rect width="100" height="100" fill="url(#dusk)"/>
  <g fill="url(#figure)"><circle cx="50" cy="40" r="18"/><path d="M14 104C14 76 30 64 50 64S86 76 86 104Z"/></g>`

/** Its number stands on the round plate, in the middle at three eighths of the height. */
async function cup(isGold: boolean): Promise<string> {
  const { svg } = await sculpture(trophy(), { turn: 0, tilt: 8, across: 3.2, width: 200, height: 200 })
  // Takes nearly all colour out of the gold and then lifts blue the most: a grey of 0.5 becomes
  // 0.58, 0.62 and 0.715. These numbers hold for sRGB; without that attribute the filter would
  // reckon in linear light and come out differently.
  const silver = `<filter id="bleach" color-interpolation-filters="sRGB"><feColorMatrix type="saturate" values="0.06"/><feComponentTransfer><feFuncR type="linear" slope="1.120" intercept="0.020"/><feFuncG type="linear" slope="1.160" intercept="0.040"/><feFuncB type="linear" slope="1.250" intercept="0.090"/></feComponentTransfer></filter>`
  const [light, dark] = isGold ? ['#c22a4a', '#5a0620'] : ['#4a6ab8', '#13245e']
  // The silver filter sits on the inner group, so that it changes the cup but neither the rim
  // around it nor the plate, which brings its own colours. The plate's middle at 37.5 is where the
  // number is expected.
  return `${isGold ? '' : silver}${rim(1.4, '#2c1400')}<g filter="url(#rim)"><g transform="translate(0 7)" ${isGold ? '' : 'filter="url(#bleach)"'}>${svg}</g></g>
    <radialGradient id="plate" cx="0.4" cy="0.3" r="0.8"><stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></radialGradient>
    <circle cx="50" cy="37.500" r="16" fill="url(#plate)" stroke="${isGold ? '#fff0b0' : '#f2f6ff'}" stroke-width="2.600"/>`
}

/**
 * Seen slightly from the side and from above, so that the coin shows its thickness.
 */
const money = async () => {
  const { svg } = await sculpture(coin, { turn: 14, tilt: 8, across: 2.16, width: 160, height: 160 })
  return svg
}

const seat = (name: string, draw: () => Promise<string> | string, pixels = 168) => ludoStill({ name, pixels }, draw)

/**
 * The order of the names matters: the index plus 1 is the colour's number, and the cast hides a
 * mistake from the compiler. Green has to stay first, as 1, and red last, as 4. Both cups are
 * written under two names each.
 */
export const drawings: Drawing[] = [
  ...(['green', 'yellow', 'blue', 'red'] as const).map((name, i) =>
    seat(`img_avatar_${name}`, () => avatarRing((i + 1) as LudoColor), 192),
  ),
  seat('ic_new_ludo_avatar_frame_blue', () => seatFrame, 360),
  seat('default_avatar', () => face, 320),
  seat('ic_robot', () => thing('1f916', 92), 108),
  seat('ic_out', () => thing('1f3f3', 92), 120),
  seat('ic_gift', () => thing('1f381', 90), 96),
  seat('img_trophy_1', () => cup(true)),
  seat('img_trophy_2', () => cup(false)),
  seat('ic_new_ludo_trophy_gold.png', () => cup(true)),
  seat('ic_new_ludo_trophy_silver.png', () => cup(false)),
  seat('payitem/ic_gold_coin', money, 144),
  ludoStill(
    { name: 'coin_stack', size: 200, pixels: 160 },
    () => `${coinColours}<g transform="translate(-52 -72) scale(1.500)">${stacks}</g>`,
  ),
]
