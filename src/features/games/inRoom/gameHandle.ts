import type { Ref } from 'react'
import type { PageMessage } from '@/platform/WebPage.types'

/** What the room asks of the game on show. */
export type GameHandle = {
  /** Whether one is in a match. Null when the game doesn't say so in time. */
  probeExit(): Promise<boolean | null>
  /** Whether one is in a match that no other game may end. */
  isPlaying(): Promise<boolean>
  /** Whether a match goes on, no matter whose. Null: it hasn't said. */
  matchRunning(): boolean | null
  /** Coins paid for a match in which one still plays. Pages don't say. */
  fee?(): number
  /** Gives up the match. A page then closes its game by itself. */
  leaveGame(): void
}

export type SlotGameProps = {
  ref?: Ref<GameHandle>
  url: string
  title: string
  /** What the page finds beside its token. */
  data?: Record<string, unknown>
  /** Out of view, and running on. */
  isMinimized: boolean
  onMinimize: (isMinimized: boolean) => void
  onClose: () => void
  /** The game wants to close, which the room may ask about first. */
  onCloseRequest: () => void
  /** Messages of the web pages for Ludo. */
  onDialog: (message: PageMessage) => void
  onSettings: () => void
}
