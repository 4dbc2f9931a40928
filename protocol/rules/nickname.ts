/** Nobody sees them. Some count as letters; one is a Braille pattern without dots. */
const fillers = /(?!\ufe0f|[\u200c-\u200d])[\p{Default_Ignorable_Code_Point}\p{Cc}\u2800]/gu

/** Signs that join or part emojis and the letters of some scripts. Elsewhere nobody sees them either. */
const joiners =
  /([\p{Extended_Pictographic}\p{Emoji_Modifier}\p{Lo}\p{M}]\ufe0f?[\u200c-\u200d](?=[\p{Extended_Pictographic}\p{Lo}])|\p{Extended_Pictographic}\ufe0f)|\ufe0f|[\u200c-\u200d]/gu

/** A name without what would make it look like another, or like none. */
export const seenName = (name: string): string => name.replace(fillers, '').replace(joiners, '$1')

/** What keeps a nickname from being one; null when nothing does. */
export function nicknameProblem(name: string): 'length' | 'characters' | null {
  const seen = seenName(name)
  if (!seen.trim() || name.length < 3 || name.length > 30) return 'length'
  return seen !== name || /\s/.test(name) ? 'characters' : null
}
