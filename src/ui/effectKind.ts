export type EffectKind = 'svga' | 'lottie' | 'picture'

/** What an effect's address leads to. */
export function effectKind(url: string): EffectKind {
  const path = (url.split(/[?#]/)[0] ?? '').toLowerCase()
  if (path.endsWith('.svga')) return 'svga'
  return path.endsWith('.json') ? 'lottie' : 'picture'
}
