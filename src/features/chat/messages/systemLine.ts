/** Ends the text of a message that the server wrote, in the name of whoever did it. */
export const SYS_MARKER = /\r?\n?__SYS__:(friends|unfriended)\s*$/

export type SystemKind = 'friends' | 'unfriended'

/** What such a message tells. Null for what people wrote. */
export function sysKindOf(content: unknown): SystemKind | null {
  const found = typeof content === 'string' ? SYS_MARKER.exec(content) : null
  return found ? (found[1] as SystemKind) : null
}
