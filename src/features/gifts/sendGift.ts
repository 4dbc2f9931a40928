import { ApiError } from '@protocol/apiError'
import type { GiftAnswer, GiftSendResult, NewGift } from '@protocol/gifts'
import { call } from '@/core/calls/call'
import { payOnce } from '@/core/calls/payOnce'
import { isLost } from '@/core/calls/requestKeys'
import { logger } from '@/core/faults/logger'
import { fieldsOf, isRecord, knownNumber } from '@/core/records'
import { sessionNumber } from '@/core/session'
import { expectBalance } from '@/features/wallet/wallet'
import { giftNotices, type NoticePlace } from './giftNotices'
import type { GiftSendOutcome, GiftSendSnapshot } from './giftTypes'
import { type GiftPlace, newGift, toResult } from './newGift'
import type { GiftPeople } from './recipients'

export type Giver = GiftPlace &
  GiftPeople &
  NoticePlace & {
    /** After each request that succeeded. */
    onGiftSent?: (result: GiftSendResult) => unknown
  }

/** Sends a gift. Never fails: it says itself what went wrong, and what is paid counts as sent. */
export async function sendGift(
  giver: Giver,
  snapshot: GiftSendSnapshot,
  multiplier: number,
  silent = false,
): Promise<GiftSendOutcome> {
  const session = sessionNumber()
  const takeBalance = expectBalance()
  try {
    const { answer, newBalance } = await pay(newGift(snapshot, multiplier, giver), giver.signal)
    takeBalance(answer.newBalance ?? undefined)
    // Not awaited: the next gift may go while this one's show begins.
    show(async () => giver.onGiftSent?.(toResult(snapshot, multiplier, giver, answer)))
    return { ok: true, newBalance }
  } catch (error) {
    const lack = lackIn(error)
    if (isLost(error)) giftNotices.lost(error, session, snapshot, giver)
    else if (!lack) giftNotices.failed(error, giver)
    else if (!silent) giftNotices.noCoins(giver)
    return { ok: false, insufficient: lack !== null, available: lack?.available ?? null }
  }
}

/** What somebody gives is meant for this moment. */
const PATIENCE_MS = 15_000

async function pay(gift: NewGift, signal: AbortSignal) {
  // A repeat gets the first answer again, with the balance of that time.
  let tries = 0
  const answer: Partial<GiftAnswer> =
    (await payOnce(
      (options) => {
        tries++
        return call('POST /mall/gifts/send', {}, gift, options)
      },
      { signal, patienceMs: PATIENCE_MS },
    )) ?? {}
  return { answer, newBalance: tries === 1 ? (knownNumber(answer.newBalance) ?? null) : null }
}

/** The gift is paid: whatever fails from here on must not look like a failed one. */
const show = (run: () => Promise<unknown>) => run().catch((error) => logger.error(error))

/** Null when something else went wrong. */
function lackIn(error: unknown): { available: number | null } | null {
  if (!(error instanceof ApiError) || error.error !== 'INSUFFICIENT_COINS') return null
  const { data } = isRecord(error.data) ? error.data : {}
  const { available } = fieldsOf(data)
  return { available: knownNumber(available) ?? null }
}
