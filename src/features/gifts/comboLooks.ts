/** How a combo looks, which depends on how far it has come. */
export type ComboLook = {
  level: 1 | 2 | 3
  ring: string
  track: string
  /** Of the words: what they are filled with, and what glows around them. */
  fill: string
  stroke: string
  hasFirework: boolean
}

const looks = {
  start: {
    level: 1,
    ring: '#bcffe0',
    track: 'rgba(114,255,234,0.3)',
    stroke: '#00755d',
    fill: '#8bffec',
    hasFirework: false,
  },
  middle: {
    level: 2,
    ring: '#d9bcff',
    track: 'rgba(229,114,255,0.3)',
    stroke: '#5700a3',
    fill: '#bdb5ff',
    hasFirework: true,
  },
  top: {
    level: 3,
    ring: '#ffce6c',
    track: 'rgba(255,114,114,0.3)',
    stroke: '#a20036',
    fill: '#ffff7e',
    hasFirework: true,
  },
} satisfies Record<string, ComboLook>

export function comboLook(count: number): ComboLook {
  if (count >= 30) return looks.top
  return count >= 10 ? looks.middle : looks.start
}

/** A word of praise comes each time another five are full. */
const PRAISE_STEP = 5
const praises: [below: number, word: string][] = [
  [15, 'Good'],
  [25, 'Nice'],
  [35, 'Great'],
  [45, 'WOW'],
  [55, 'Rich'],
  [65, 'GodLike'],
]
const lastPraises = ['GodLike', 'Rich', 'WOW']

export const earnsPraise = (before: number, count: number) =>
  Math.floor(count / PRAISE_STEP) > Math.floor(before / PRAISE_STEP)

/** `last`: the word that chance gave before, which doesn't come twice in a row. */
export function praiseFor(count: number, last: string, random = Math.random): { word: string; isByChance: boolean } {
  const step = praises.find(([below]) => count < below)
  if (step) return { word: step[1], isByChance: false }
  const others = lastPraises.filter((word) => word !== last)
  return { word: others[Math.floor(random() * others.length)] ?? '', isByChance: true }
}
