import { beansFor } from '@protocol/rules/beans'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { agencyOf } from '../people/agencies'
import { diamondWorth } from '../wallet/diamondWorth'
import { move } from '../wallet/move'
import { enter, type Ledgers } from './ledgers'

const MILLION = 1_000_000

/** The assistant's share is rounded down to the millionth, and the agency keeps the rest. */
function divide(beans: number, percent: number): { assistant: number; agency: number } {
  const whole = Math.round(beans * MILLION)
  const share = Math.floor((whole * percent) / 100)
  return { assistant: share / MILLION, agency: (whole - share) / MILLION }
}

export type Gift = { broadcasterId: string; diamonds: number; at: number }

/** For many gifts at once it is reckoned before. */
export type Worth = { agencyRate: number }

/** Notes what a gift to a broadcaster brings: the agency, and the assistant who had found them. */
export function noteCommission(db: Db, ledgers: Ledgers, gift: Gift, worth?: Worth) {
  const { broadcasterId, diamonds } = gift
  const agency = agencyOf(db, broadcasterId)
  // Most people are in no agency, and the answer goes through all gifts ever given.
  const whole = agency ? beansFor(diamonds, (worth ?? diamondWorth(db, broadcasterId)).agencyRate) : 0
  if (!agency || whole <= 0) return undefined
  const { invitedBy = '' } = agency.broadcasters.get(broadcasterId) ?? {}
  const parts = divide(whole, agency.assistants.get(invitedBy)?.commissionShare ?? 0)
  if (parts.assistant > 0) enter(ledgers, invitedBy, { ...gift, beans: parts.assistant })
  enter(ledgers, agency._id, { ...gift, beans: parts.agency })
  return { ownerId: agency.ownerId, assistantId: invitedBy, parts }
}

/** In the history of an assistant. */
export const commissionLine = ({ people }: Db, broadcasterId: string) => ({
  type: 'commission',
  from: null,
  notes: people.get(broadcasterId)?.username,
})

/**
 * The only way in which agencies and assistants earn something: called wherever a gift's diamonds are booked.
 * Quiet, or an owner's phone would ask for the new balance ten times a second.
 */
export function earnFor(
  service: Service,
  broadcasterId: string,
  diamonds: number,
  at = service.clock.now(),
  worth?: Worth,
): void {
  const noted = noteCommission(service.db, service.db.ledgers, { broadcasterId, diamonds, at }, worth)
  if (!noted) return
  const { assistantId, ownerId, parts } = noted
  if (parts.assistant > 0) {
    const line = commissionLine(service.db, broadcasterId)
    move(service, assistantId, { beans: parts.assistant }, line, { isQuiet: true })
  }
  // An agency's own list of commissions is its history.
  move(service, ownerId, { agencyBeans: parts.agency }, [], { isQuiet: true })
}
