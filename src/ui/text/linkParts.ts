/**
 * Words joined by single dots or by hyphens: hosts are among them. One pattern for a whole address would have loops within
 * a loop. Where that fails, the engine of phones tries ever more ways: 58 digits and dots took it 17 seconds.
 */
const joinedWords = /[a-z0-9]+(?:(?:\.|-+)[a-z0-9]+)*/gi
/** Any two words joined by a dot count, as long as the second one looks like the end of a host. */
const hostIn = /^.+\.[a-z]{2,}/i
const schemeBefore = /https?:\/\/$/i
const pathBehind = /\/\S*/y

/** They turn the letters behind them round: an address would read like another one. */
const turns = /[\u202a-\u202e\u2066-\u2069]/g

export type TextPart = { text: string; isLink: boolean }

/** The text in pieces, web addresses apart from what stands between them. */
export function linkParts(written: string): TextPart[] {
  const text = written.replace(turns, '')
  const parts: TextPart[] = []
  let end = 0
  for (const { 0: words, index } of text.matchAll(joinedWords)) {
    // Paths have such words, too.
    const host = index >= end && hostIn.exec(words)?.[0]
    if (!host) continue
    const scheme = schemeBefore.exec(text.slice(end, index))?.[0] ?? ''
    // Where the host ends. Cutting off the rest for each address would hold phones up in a long text.
    pathBehind.lastIndex = index + host.length
    const link = scheme + host + (pathBehind.exec(text)?.[0] ?? '')
    const start = index - scheme.length
    parts.push({ text: text.slice(end, start), isLink: false }, { text: link, isLink: true })
    end = start + link.length
  }
  return [...parts, { text: text.slice(end), isLink: false }].filter((part) => part.text)
}

/** What a link opens, and the name by which people judge it. */
export function linkTarget(link: string): { url: string; host: string } {
  // A sentence goes on behind the address.
  const bare = link.replace(/[.,;:!?)\]}'"»]+$/, '')
  const url = /^https?:\/\//i.test(bare) ? bare : `https://${bare}`
  return { url, host: hostOf(url)?.replace(/^www\./, '') ?? bare }
}

function hostOf(url: string): string | null {
  try {
    return new URL(url).hostname
  } catch {
    return null
  }
}
