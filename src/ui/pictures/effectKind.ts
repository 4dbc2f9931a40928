export type EffectKind = 'film' | 'svga' | 'lottie' | 'picture'

const kinds = new Map<string, EffectKind>([
  ['mp4', 'film'],
  ['svga', 'svga'],
  ['json', 'lottie'],
])

/** What an effect's address leads to. */
export const effectKind = (url: string): EffectKind => kinds.get(endingOf(url)) ?? 'picture'

/** Of an address, without its dot and in small letters. '' when it has none. */
export const endingOf = (url: string): string => /\.(\w+)$/.exec(url.split(/[?#]/)[0] ?? '')?.[1]?.toLowerCase() ?? ''
