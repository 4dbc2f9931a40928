/*
 * Draws two clasped hands with cuffs on 64 units, one in the light and one in the main tone of
 * gold, with a shared dark outline.
 */
import { type Drawing, materials, svg } from '../style'

/**
 * The third entry of the material is skipped.
 */
const [light, gold, , ink] = materials.gold

/**
 * Drawn twice: 9 wide in ink, then 5.5 wide in the light tone, which leaves a dark rim of 1.75 on
 * each side.
 */
const fingers = 'M24 39l-6.5 6.5M30 43l-6.5 6.5M36 47l-6.5 6.5'

/** Of two people, in the two colours of the app. */
const handShake = svg(
  64,
  `<g stroke="${ink}" stroke-width="2" stroke-linejoin="round" stroke-linecap="round">
    <path fill="${light}" d="M12 19L27 16.500L36 22L51 40L39.500 52Q37 55 34 53L19 41L13 38Z"/>
    <path fill="${gold}" d="M52 18L39 15Q34.500 14 31 17.500L21.500 26Q19 29.500 22.500 31.500Q26.500 33 31 28.500L34.500 27.500L46.500 40.500Q49 43 52 40Z"/>
    <path fill="none" stroke-width="9" d="${fingers}"/>
    <path fill="none" stroke="${light}" stroke-width="5.500" d="${fingers}"/>
    <path fill="url(#cyan)" d="M2 18L12 15L17 38L6 42Z"/>
    <path fill="url(#magenta)" d="M62 18L52 15L47 38L58 42Z"/>
  </g>`,
)

export const drawings: Drawing[] = [{ path: 'assets/images/icons/hand-shake.png', width: 136, svg: handShake }]
