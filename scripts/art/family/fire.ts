/** A flame in a box of 100 × 120, and the one within it. */
const tongue =
  'M53 1C57 20 83 36 87 66C91 96 73 118 50 118C27 118 9 97 14 66C17 49 28 42 30 26C39 32 43 42 42 52C50 40 55 20 53 1Z'

const layers = [
  [1, 'outer'],
  [0.72, 'middle'],
  [0.42, 'core'],
] as const

/** Redder at its edge, whitest at its foot. Stands on (x, y), `height` tall. */
export const flame = (x: number, y: number, height: number, lean = 0) => `
  <linearGradient id="outer" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#ff3d1c"/><stop offset="0.6" stop-color="#ff6a12"/><stop offset="1" stop-color="#f5340f"/></linearGradient>
  <linearGradient id="middle" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#ff9a1a"/><stop offset="1" stop-color="#ffc62e"/></linearGradient>
  <linearGradient id="core" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#ffe266"/><stop offset="1" stop-color="#fffdea"/></linearGradient>
  <g transform="translate(${x} ${y}) rotate(${lean}) scale(${height / 118}) translate(-50 -118)">${layers
    .map(
      ([size, paint]) =>
        `<path transform="translate(${50 * (1 - size)} ${114 * (1 - size)}) scale(${size})" d="${tongue}" fill="url(#${paint})"/>`,
    )
    .join('')}</g>`
