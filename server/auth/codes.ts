import { randomInt, randomUUID } from 'node:crypto'
import type { Clock } from '../core/clock'
import { refuse } from '../core/refuse'

const MINUTE = 60_000
/** Codes last as long, and so do the phone tokens they are exchanged for. */
const LASTS_MS = 10 * MINUTE
const SENDS_TO_ONE_NUMBER = 3
const WRONG_TRIES = 5

export type Ticket = {
  phone: string
  /** A proof for one purpose is none for another. */
  purpose: string
  code: string
  madeAt: number
  sentAt: number
  endsAt: number
  wrongTries: number
  /** Proves the number. Made when the right code came. */
  phoneToken?: string
  isUsedUp: boolean
}

/** One-time codes. Nobody gets a message: the operator's page and the console show them. */
export function createCodes(clock: Clock) {
  const tickets = new Map<string, Ticket>()
  let limitsSince = 0

  const find = (id: unknown): Ticket => {
    const ticket = tickets.get(String(id))
    if (!ticket) return refuse('OTP_EXPIRED', 'This code has expired. Please go back and request a new one.')
    if (ticket.wrongTries >= WRONG_TRIES) {
      refuse('OTP_TOO_MANY_TRIES', 'Too many wrong codes. Please go back and request a new one.')
    }
    return ticket
  }

  function write(ticket: Ticket) {
    ticket.code = String(randomInt(1_000_000)).padStart(6, '0')
    ticket.sentAt = clock.now()
    ticket.endsAt = clock.now() + LASTS_MS
    console.log(`Code for ${ticket.phone}: ${ticket.code}`)
  }

  return {
    /** Gives the ticket under which the code is checked. */
    send(phone: string, purpose: string): string {
      const since = Math.max(limitsSince, clock.now() - 10 * MINUTE)
      const recent = [...tickets.values()].filter((ticket) => ticket.phone === phone && ticket.madeAt > since)
      if (recent.length >= SENDS_TO_ONE_NUMBER) {
        refuse('RATE_LIMITED', 'Too many codes for this number. Please wait a few minutes.', 429)
      }
      const id = randomUUID()
      const ticket = { phone, purpose, code: '', madeAt: clock.now(), sentAt: 0, endsAt: 0, wrongTries: 0 }
      tickets.set(id, { ...ticket, isUsedUp: false })
      write(find(id))
      return id
    },

    resend(id: unknown) {
      const ticket = find(id)
      if (clock.now() - ticket.sentAt < MINUTE && ticket.sentAt > limitsSince) {
        refuse('RATE_LIMITED', 'A code has just been sent. Please wait a minute.', 429)
      }
      write(ticket)
    },

    /** The right code may be given again: what it was needed for can have failed. */
    verify(id: unknown, code: unknown): { phone: string; phoneToken: string } {
      const ticket = find(id)
      if (clock.now() > ticket.endsAt) refuse('OTP_EXPIRED', 'This code has expired. Please request a new one.')
      if (code !== ticket.code) {
        ticket.wrongTries++
        refuse('OTP_INVALID', 'The code you entered is incorrect.')
      }
      if (!ticket.phoneToken) {
        ticket.phoneToken = randomUUID()
        ticket.endsAt = clock.now() + LASTS_MS
      }
      return { phone: ticket.phone, phoneToken: ticket.phoneToken }
    },

    /** What a phone token proves, used up or not. */
    provenBy: (phoneToken: string): Ticket | undefined =>
      [...tickets.values()].find((ticket) => ticket.phoneToken === phoneToken),

    forgetLimits() {
      limitsSince = clock.now()
    },

    /** The newest first. */
    latest: (count = 5) =>
      [...tickets.values()]
        .reverse()
        .sort((a, b) => b.sentAt - a.sentAt)
        .slice(0, count)
        .map(({ phone, code, sentAt }) => ({ phone, code, at: sentAt })),
  }
}

export type Codes = ReturnType<typeof createCodes>
