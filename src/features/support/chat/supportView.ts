import { createContext, useContext } from 'react'
import type { SupportLine, SupportSide } from './supportLines'

/** What lines say beside their own text. The staff's pages have words of their own. */
export type SupportWords = {
  sending: string
  failed: string
  seen: string
  /** Above a line; '' for nothing. */
  nameOf: (line: SupportLine) => string
  /** Who asks, for the staff who listen. */
  asker?: string
  /** '' for a code that nobody here knows: such a line isn't there. */
  systemText: (line: SupportLine) => string
}

/** What all lines of a page share. It comes past the list, which draws a line again only when the line itself changes. */
export type SupportView = {
  own: SupportSide
  words: SupportWords
  /** Somebody has the page before their eyes. */
  isSeen: boolean
  /** A line of the other side is in view. */
  onSeen: (id: string) => void
  /** The mark of an own line that wasn't sent is pressed. */
  onFailed?: (line: SupportLine) => void
  /** What can be said to the assistant's answers. None in a transcript. */
  bot?: {
    /** Whether a person looks after it, or is asked to. */
    agent?: 'waited for' | 'there'
    isConnecting: boolean
    judge: (line: SupportLine, isHelpful: boolean) => void
    connect: () => void
  }
}

export const SupportViewContext = createContext<SupportView | null>(null)

export function useSupportView(): SupportView {
  const view = useContext(SupportViewContext)
  if (!view) throw new Error('Lines of a support chat need a SupportViewContext')
  return view
}
