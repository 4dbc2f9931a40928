/** Any two words joined by a dot count, as long as the second one looks like the end of a host. */
const address = /(?:https?:\/\/)?(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\.)+[a-z]{2,}(?:\/\S*)?/gi

/** They turn the letters behind them round: an address would read like another one. */
const turns = /[\u202a-\u202e\u2066-\u2069]/g

export type TextPart = { text: string; isLink: boolean }

/** The text in pieces, web addresses apart from what stands between them. */
export function linkParts(written: string): TextPart[] {
  const text = written.replace(turns, '')
  const parts: TextPart[] = []
  let end = 0
  for (const { 0: link, index } of text.matchAll(address)) {
    parts.push({ text: text.slice(end, index), isLink: false }, { text: link, isLink: true })
    end = index + link.length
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
