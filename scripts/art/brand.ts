import { type Drawing, svg } from './style'

/** Height of each sound bar, from left to right: a short, lively "hello". */
const bars = [16, 34, 50, 28, 18]

const wave = bars
  .map((height, i) => `<rect x="${22.5 + i * 12}" y="${46 - height / 2}" width="7" height="${height}" rx="3.5"/>`)
  .join('')

/** The mark on 100 × 100 units: a voice inside a speech bubble. */
const mark = `
  <path fill="url(#brand)" d="M50 6C24.6 6 5 23.6 5 46.5c0 12.6 6 23.6 15.6 31 .9.7 1.3 1.9 1 3l-2.5 10.2c-.6 2.4 1.9 4.4 4.1 3.3l14.5-7.3c.8-.4 1.7-.5 2.6-.3 3.1.5 6.4.7 9.7.7 25.400 0 45-17.700 45-40.600S75.400 6 50 6Z"/>
  <g fill="#04101a">${wave}</g>`

const placed = (size: number) =>
  `<g transform="translate(${50 - size / 2} ${50 - size / 2}) scale(${size / 100})">${mark}</g>`
const night = '<rect width="100" height="100" fill="url(#night)"/>'

export const drawings: Drawing[] = [
  { path: 'assets/logo.png', width: 600, svg: svg(100, mark) },
  { path: 'assets/icon.png', width: 1024, svg: svg(100, night + placed(62)) },
  // Android cuts this one to a shape of its own: only the inner two thirds are safe.
  { path: 'assets/adaptive-icon.png', width: 1024, svg: svg(100, placed(46)) },
  { path: 'assets/favicon.png', width: 48, svg: svg(100, mark) },
]
