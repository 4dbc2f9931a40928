import { type Drawing, svg } from './style'

/** Height of each sound bar, from left to right: a short, lively "hello". */
const bars = [16, 34, 50, 28, 18]

const wave = bars
  .map((height, i) => `<rect x="${22.5 + i * 12}" y="${46 - height / 2}" width="7" height="${height}" rx="3.5"/>`)
  .join('')

const bubble =
  'M50 6C24.6 6 5 23.6 5 46.5c0 12.6 6 23.6 15.6 31 .9.7 1.3 1.9 1 3l-2.5 10.2c-.6 2.4 1.9 4.4 4.1 3.3l14.5-7.3c.8-.4 1.7-.5 2.6-.3 3.1.5 6.4.7 9.7.7 25.400 0 45-17.700 45-40.600S75.400 6 50 6Z'

/** The mark on 100 × 100 units: a voice inside a speech bubble. */
const mark = `
  <path fill="url(#brand)" d="${bubble}"/>
  <g fill="#04101a">${wave}</g>`

/** One colour, which is the phone's choice: the voice is cut out. */
const stencil = `
  <mask id="voice"><rect width="100" height="100" fill="#fff"/><g fill="#000">${wave}</g></mask>
  <path fill="#fff" mask="url(#voice)" d="${bubble}"/>`

const placed = (size: number) =>
  `<g transform="translate(${50 - size / 2} ${50 - size / 2}) scale(${size / 100})">${mark}</g>`
const night = '<rect width="100" height="100" fill="url(#night-sky)"/>'

/** Lighter than the pages it lies on, so that its round shape shows. */
const disc = `
  <radialGradient id="disc" cx="0.35" cy="0.2" r="0.95">
    <stop offset="0" stop-color="#1f6f92"/><stop offset="0.55" stop-color="#0d3d56"/><stop offset="1" stop-color="#08222f"/>
  </radialGradient>
  <rect width="100" height="100" fill="url(#disc)"/>`

const somebody = `
  <linearGradient id="body" x1="0.1" y1="0" x2="0.8" y2="1">
    <stop offset="0" stop-color="#c9ecf8"/><stop offset="1" stop-color="#6fa6c0"/>
  </linearGradient>
  <g fill="url(#body)"><circle cx="50" cy="39" r="18"/><path d="M50 62c-21 0-34 12-36 38H86C84 74 71 62 50 62Z"/></g>`

export const drawings: Drawing[] = [
  { path: 'assets/logo.png', width: 600, svg: svg(100, mark) },
  // For browsers, which show it before they know the app.
  { path: 'public/logo.webp', width: 400, svg: svg(100, mark) },
  { path: 'assets/icon.png', width: 1024, svg: svg(100, night + placed(62)) },
  // Android cuts this one to a shape of its own: only the inner two thirds are safe.
  { path: 'assets/adaptive-icon.png', width: 1024, svg: svg(100, placed(46)) },
  // Beside a running room in Android's status bar.
  { path: 'assets/notice-icon.png', width: 96, svg: svg(100, stencil) },
  { path: 'assets/favicon.png', width: 48, svg: svg(100, mark) },
  // In place of a missing picture, mostly cut to a circle.
  { path: 'assets/images/logo.png', width: 480, svg: svg(100, disc + placed(70)) },
  { path: 'assets/images/avatar.png', width: 480, svg: svg(100, disc + somebody) },
]
