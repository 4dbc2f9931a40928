import type { KnowIconFont } from './knowIconFont.types'

/**
 * Icons of a known font draw themselves as soon as the browser has it. Without this the first one would wait
 * by itself, and stay empty for good where that takes longer than twelve seconds.
 */
export const knowIconFont: KnowIconFont = (icons) => {
  if (globalThis.document) icons.loadFont().catch(() => {})
}
