const LEFT = '\u200e'
const RIGHT = '\u200f'
/** Hebrew, Arabic and what is written like them. The mark counts as a letter of theirs. */
const fromTheRight = /[\u0590-\u08ff\u200f\ufb1d-\ufdff\ufe70-\ufeff]/
const letter = /[\p{L}\u200e\u200f]/u
/** A number belongs to the word before it: "VIP4". */
const plainNumber = /^\d[\d.,]*$/

export const isFromTheRight = (text: string): boolean => fromTheRight.test(text)

/**
 * A name as it stands within a sentence of ours. Written the other way round, it would turn the words beside it,
 * or the whole line when it comes first: browsers and phones go by the first letter.
 */
export function isolate(name: string, sentence = ''): string {
  const isRight = isFromTheRight(sentence)
  if (isFromTheRight(name) === isRight || plainNumber.test(name)) return name
  return `${isRight ? RIGHT : LEFT}\u2068${name}\u2069`
}

/** The way a line runs: the first letter decides. */
export const runsFromTheRight = (text: string): boolean => isFromTheRight(letter.exec(text)?.[0] ?? '')

/**
 * What people write may begin with a word from the other side, but most of its letters decide how it runs. The mark
 * that has to stand before it then, else ''.
 */
export function markBefore(text: string): string {
  if (!isFromTheRight(text)) return ''
  const letters = text.match(/\p{L}/gu) ?? []
  const isRight = letters.filter(isFromTheRight).length * 2 > letters.length
  if (isRight === runsFromTheRight(text)) return ''
  return isRight ? RIGHT : LEFT
}

/** For sentences from the right that may begin with a word of the left, such as "YuvoLive". */
export const startFromTheRight = (text: string): string => (runsFromTheRight(text) ? text : `${RIGHT}${text}`)
