import type { LudoTicket } from '@protocol/ludo'

/** What somebody wants to play. */
export type Wish = Omit<LudoTicket, 'ticketId'>

/** Somebody who has paid and waits. */
export type Ticket = LudoTicket & {
  uid: string
  since: number
  /** While their line is gone: keeps the fee from going back. */
  callOff?: () => void
}

/** People and robots who come together for a game; null: nobody yet. */
export type WaitingTable = Wish & { seats: (string | null)[]; seconds: number }
