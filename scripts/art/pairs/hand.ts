/*
 * Draws a waving hand in white on 60 units: four fingers and a thumb as thick round strokes, a
 * filled palm over their lower ends, and thin arcs beside it for the movement.
 */
import { type Drawing, svg } from '../style'

/**
 * Each finger begins with its own M, so several can be joined into one path.
 */
const finger = (x: number, top: number, bottom: number) => `M${x} ${top}V${bottom}`

/** The app colours it: only the outline counts. */
const hand = svg(
  60,
  `<g fill="none" stroke="#fff" stroke-linecap="round" stroke-linejoin="round">
    <g transform="rotate(-14 30 46)">
      <path stroke-width="6.6" d="${finger(21.5, 16, 34)}${finger(29.5, 11.5, 34)}${finger(37.5, 14, 34)}${finger(45, 21, 36)}"/>
      <path stroke-width="6.6" d="M11.5 31.5L22 43"/>
      <path fill="#fff" stroke-width="4" d="M20.2 32H46.3V39C46.3 48 41 54 33.5 54C27.5 54 23.5 51.5 20.2 46.5Z"/>
    </g>
    <path stroke-width="2.6" d="M47.5 7.5Q53 10 55.5 15.5M50.5 2.5Q57 5.5 59 11M7.5 50Q4.5 46.5 4 42.5"/>
  </g>`,
)

export const drawings: Drawing[] = [{ path: 'assets/images/icons/hand.png', width: 180, svg: hand }]
