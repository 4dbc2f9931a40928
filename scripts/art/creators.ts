/*
 * Draws three separate icons, a cut diamond, a studio microphone and a lit house, on 120 × 120
 * units. Each starts with a soft disc of light, puts the object on top and ends with sparkles.
 * Gradients special to an icon stand in its own defs, while names such as gold, silver and magenta
 * have to come from the svg wrapper. The diamond's shape lies around (0, 0), so it is moved to the
 * middle and scaled by 0.86: its lower tip at 45 lands at 60 + 38.7 = 98.7.
 */
import { diamond } from './gems'
import { type Drawing, materials, sparkle, svg } from './style'

/** What diamonds look like where they become money: cut, and full of light. On 100 × 100 units around the middle. */
const brilliant = svg(
  120,
  `<defs>
    <radialGradient id="aura"><stop offset="0" stop-color="#50e0ff" stop-opacity="0.55"/><stop offset="1" stop-color="#50e0ff" stop-opacity="0"/></radialGradient>
  </defs>
  <circle cx="60" cy="60" r="58" fill="url(#aura)"/>
  <g transform="translate(60 60) scale(0.86)">
    <g fill="url(#cyan)">${diamond.shape}</g>${diamond.light}
    <path d="M-19-10L0-38L19-10L0 45Z" fill="#fff" fill-opacity="0.14"/>
  </g>
  ${sparkle(34, 34, 9)}${sparkle(88, 44, 6)}${sparkle(70, 22, 4)}`,
)

/**
 * Outlines the microphone and the house. The microphone's fork gets its outline from two strokes
 * on one path: ink 11 wide under gold 6 wide leaves 2.5 on either side, like the other parts. The
 * mesh on its head is cut by a clip path with the numbers of the head's own rectangle, so change
 * both together. The upright wires end at y = 43, where the gold band begins.
 */
const ink = materials.night[3]

/** Stands in a studio: head, fork, stand, and the light that says "on air". */
const microphone = svg(
  120,
  `<defs>
    <linearGradient id="grille" x1="0.1" y1="0" x2="0.9" y2="1"><stop offset="0" stop-color="#ffffff"/><stop offset="0.4" stop-color="#b3c3d4"/><stop offset="1" stop-color="#3c4a60"/></linearGradient>
    <radialGradient id="stage"><stop offset="0" stop-color="#ff5aa8" stop-opacity="0.5"/><stop offset="1" stop-color="#ff5aa8" stop-opacity="0"/></radialGradient>
    <clipPath id="head"><rect x="41" y="12" width="38" height="60" rx="19"/></clipPath>
  </defs>
  <circle cx="60" cy="56" r="56" fill="url(#stage)"/>
  <g stroke="${ink}" stroke-width="2.500" stroke-linejoin="round" stroke-linecap="round">
    <path d="M30 46V54A30 30 0 0 0 90 54V46" fill="none" stroke-width="11"/>
    <path d="M30 46V54A30 30 0 0 0 90 54V46" fill="none" stroke="url(#gold)" stroke-width="6"/>
    <rect x="55" y="84" width="10" height="18" fill="url(#silver)"/>
    <path d="M34 110Q36 100 60 100T86 110Z" fill="url(#magenta)"/>
    <rect x="41" y="12" width="38" height="60" rx="19" fill="url(#grille)"/>
  </g>
  <g clip-path="url(#head)" stroke="#141c28" stroke-opacity="0.55" stroke-width="1.600">
    ${[20, 26, 32, 38].map((y) => `<path d="M41 ${y}H79"/>`).join('')}
    ${[47, 53.5, 60, 66.5, 73].map((x) => `<path d="M${x} 12V43"/>`).join('')}
  </g>
  <g stroke="${ink}" stroke-width="2"><rect x="41" y="43" width="38" height="8" fill="url(#gold)"/></g>
  <circle cx="60" cy="60" r="4" fill="#ff3b5c"/><circle cx="58.800" cy="58.800" r="1.400" fill="#fff"/>
  <path d="M47 24Q48 17 55 15" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round" opacity="0.9"/>
  ${sparkle(92, 26, 7)}${sparkle(26, 30, 5)}`,
)

/**
 * Upper left corners of panes that are 10 wide and 12 high. The list is read twice, for the panes
 * and for their bars, so the two can't drift apart: the pane at 38, 56 has its cross at 43, 62.
 * There is none at 55, 74, because the door's arch rises to y = 77 there. Thanks to as const, x
 * and y are known to be present when the pairs are taken apart.
 */
const windows = [
  [38, 56],
  [55, 56],
  [72, 56],
  [38, 74],
  [72, 74],
] as const

/** Everybody is at home: all windows are lit. */
const house = svg(
  120,
  `<defs>
    <radialGradient id="evening"><stop offset="0" stop-color="#ffc850" stop-opacity="0.45"/><stop offset="1" stop-color="#ffc850" stop-opacity="0"/></radialGradient>
    <linearGradient id="lamp" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fffad0"/><stop offset="1" stop-color="#ffb61f"/></linearGradient>
    <linearGradient id="wall" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#1fa6d8"/><stop offset="1" stop-color="#0a2f55"/></linearGradient>
  </defs>
  <circle cx="60" cy="64" r="56" fill="url(#evening)"/>
  <g stroke="${ink}" stroke-width="2.500" stroke-linejoin="round">
    <path d="M29 46H91V104H29Z" fill="url(#wall)"/>
    <path d="M20 50L60 16L100 50L94 56L60 28L26 56Z" fill="url(#magenta)"/>
    <path d="M78 20H87V36L78 28Z" fill="url(#magenta)"/>
    <path d="M53 104V84A7 7 0 0 1 67 84V104Z" fill="url(#gold)"/>
    <path d="M22 104H98V110H22Z" fill="url(#silver)"/>
    <circle cx="60" cy="41" r="5" fill="url(#lamp)"/>
    ${windows.map(([x, y]) => `<rect x="${x}" y="${y}" width="10" height="12" rx="1.500" fill="url(#lamp)"/>`).join('')}
  </g>
  <g stroke="#b45f00" stroke-width="1" opacity="0.7">${windows.map(([x, y]) => `<path d="M${x + 5} ${y}V${y + 12}M${x} ${y + 6}H${x + 10}"/>`).join('')}</g>
  <circle cx="64" cy="95" r="1.300" fill="${ink}"/>
  ${sparkle(100, 28, 6)}${sparkle(18, 36, 5)}`,
)

/**
 * A width of 240 for 120 units makes two pixels a unit, so the finest lines, 1 unit wide, still
 * cover two pixels.
 */
export const drawings: Drawing[] = [
  { path: 'assets/images/icons/diamond.png', width: 240, svg: brilliant },
  { path: 'assets/images/creator/microphone.png', width: 240, svg: microphone },
  { path: 'assets/images/creator/house.png', width: 240, svg: house },
]
