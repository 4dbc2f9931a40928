import { idOf } from './samplePeople'

const signs = [
  { sign: 'star', words: /yıldız|ışığı|star/iu },
  { sign: 'moon', words: /\bay\b|gece|moon/iu },
  { sign: 'wave', words: /deniz|dalga|rüzgâr|wave/iu },
] as const

const materials = ['gold', 'silver', 'cyan', 'violet'] as const

/** An agency's first picture shows what it is called after, or else any of the signs. */
export function emblemOf(name: string): string {
  const mark = Number.parseInt(idOf(name).slice(3, 7), 16)
  const { sign } = signs.find(({ words }) => words.test(name)) ?? signs[mark % signs.length] ?? signs[0]
  return `/art/agencies/${sign}-${materials[mark % materials.length]}.webp`
}
