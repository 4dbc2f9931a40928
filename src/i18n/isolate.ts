/** Hebrew, Arabic and what is written like them. */
const fromTheRight = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufeff]/

/**
 * A name as it stands within a sentence of ours. Written the other way round, it would turn the words beside it,
 * or the whole line when it comes first: browsers and phones go by the first letter.
 */
export function isolate(name: string, sentence = ''): string {
  const isFromTheRight = fromTheRight.test(sentence)
  if (fromTheRight.test(name) === isFromTheRight) return name
  const mark = isFromTheRight ? '\u200f' : '\u200e'
  return `${mark}\u2068${name}\u2069`
}
