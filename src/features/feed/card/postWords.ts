/** More than a phone shows in six lines. */
export const isLong = (text: string): boolean => text.length > 320 || text.split('\n').length > 8

type Part = { text: string; tag?: string }

/** A text in pieces, of which those with a `tag` are links. */
export function cutTags(text: string, tags: readonly string[]): Part[] {
  const known = new Map(tags.map((tag) => [`#${tag}`.toLowerCase(), tag]))
  const pieces = text.split(/(#[\p{L}\p{M}\p{N}_]+)/u).filter((piece) => piece !== '')
  return pieces.map((piece) => ({ text: piece, tag: known.get(piece.toLowerCase()) }))
}

/** Those that the text itself doesn't show. */
export function otherTags(text: string, tags: readonly string[]): string[] {
  const shown = new Set(cutTags(text, tags).map(({ tag }) => tag))
  return tags.filter((tag) => !shown.has(tag))
}
