import type { PageMessage } from './WebPage.types'

/** What a page has posted. Null when it is no record, or when another page than `page` has sent it from `sender`. */
export function readPageMessage(text: unknown, sender: string, page: string): PageMessage | null {
  if (typeof text !== 'string' || originOf(sender) !== originOf(page)) return null
  try {
    const message: unknown = JSON.parse(text)
    return message && typeof message === 'object' ? (message as PageMessage) : null
  } catch {
    return null
  }
}

/** 'null' for pages that come from nowhere, as browsers say it. */
function originOf(address: string): string {
  try {
    return new URL(address).origin
  } catch {
    return 'null'
  }
}
