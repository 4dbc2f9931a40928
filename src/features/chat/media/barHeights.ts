const BARS = 20
const LOWEST = 10
const HIGHEST = 30

/** Heights of the bars of a clip: they look like a voice, and stay the same for the same key. */
export function barHeights(key: string): number[] {
  let seed = 0
  for (const letter of key) seed = Math.imul(seed, 31) + letter.charCodeAt(0)
  return Array.from({ length: BARS }, () => {
    seed = Math.imul(seed, 1_103_515_245) + 12_345
    return LOWEST + ((seed >>> 16) % (HIGHEST - LOWEST + 1))
  })
}
