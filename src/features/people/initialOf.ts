/** The letter that stands for somebody. Names may begin with hearts and stars. */
export function initialOf(name: string): string {
  const letter = /[\p{L}\p{N}]/u.exec(name)?.[0] ?? [...name.trim()][0] ?? ''
  // As most people here write it; other languages would take the dot away.
  return letter === 'i' ? 'İ' : letter.toUpperCase()
}
