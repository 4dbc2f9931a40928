import { ApiError } from '@protocol/apiError'
import type { GiftAnswer, GiftSendResult, NewGift } from '@protocol/gifts'
import { onSessionEnd } from '@/core/buses'
import { call } from '@/core/call'
import { logger } from '@/core/logger'
import { fieldsOf, isRecord } from '@/core/records'
import { isLost } from '@/core/requestKeys'
import { sessionNumber } from '@/core/session'
import { expectBalance, refreshWallet } from '@/features/wallet/wallet'
import { giftNotices, type NoticePlace } from './giftNotices'
import type { GiftSendOutcome, GiftSendSnapshot } from './giftTypes'
import { type GiftPlace, newGift, toResult } from './newGift'

export type Giver = GiftPlace &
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
  const isStillHere = () => !giver.signal.aborted && session === sessionNumber()
  const takeBalance = expectBalance()
  try {
    const { answer, newBalance } = await pay(newGift(snapshot, multiplier, giver), isStillHere)
    takeBalance(answer.newBalance ?? undefined)
    // Not awaited: the next gift may go while this one's show begins.
    show(async () => giver.onGiftSent?.(toResult(snapshot, multiplier, giver, answer)))
    return { ok: true, newBalance }
  } catch (error) {
    // It may have been paid all the same.
    if (isLost(error)) refreshWallet()
    const lack = lackIn(error)
    if (isStillHere()) {
      if (!lack) giftNotices.failed(error, giver)
      else if (!silent) giftNotices.noCoins(giver)
    }
    return { ok: false, insufficient: lack !== null, available: lack?.available ?? null }
  }
}

/** Gifts whose answer was lost. */
const inDoubt = new Set<string>()
onSessionEnd(() => inDoubt.clear())

/** One more try after a lost answer. An equal request keeps its key, so it is the same gift to the server. */
async function pay(gift: NewGift, isStillHere: () => boolean) {
  const name = JSON.stringify(gift)
  const send = () => call('POST /mall/gifts/send', {}, gift, { once: 'header' })
  const answer: Partial<GiftAnswer> =
    (await send().catch((error) => {
      if (isLost(error)) inDoubt.add(name)
      // Somebody else may be signed in by now.
      if (!isLost(error) || !isStillHere()) throw error
      return send()
    })) ?? {}
  // Now it may be an old answer given again, with the balance of that time.
  const isOld = inDoubt.delete(name)
  return { answer, newBalance: !isOld && typeof answer.newBalance === 'number' ? answer.newBalance : null }
}

/** The gift is paid: whatever fails from here on must not look like a failed one. */
const show = (run: () => Promise<unknown>) => run().catch((error) => logger.error(error))

/** Null when something else went wrong. */
function lackIn(error: unknown): { available: number | null } | null {
  if (!(error instanceof ApiError) || error.error !== 'INSUFFICIENT_COINS') return null
  const { data } = isRecord(error.data) ? error.data : {}
  const { available } = fieldsOf(data)
  return { available: typeof available === 'number' ? available : null }
}
