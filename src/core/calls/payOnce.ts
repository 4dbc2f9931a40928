import { ApiError } from '@protocol/apiError'
import { useEffect, useState } from 'react'
import { network } from '@/platform/network'
import { AppEvents, onSessionEnd } from '../buses'
import { sessionNumber } from '../session'
import { isLost, newKey, withKeys } from './requestKeys'

/** People wait this long for the answer to a payment. */
const PATIENCE_MS = 60_000
const PAUSE_MS = 4000

/** Coins stand in the stored user, all else on pages of its own. */
type Money = 'coins' | 'beans'

/** One widget that pays. `showBalance` has people see what they own, once it is gone. */
export type Payer = { money: Money; isGone: boolean; showBalance: () => unknown }

export type Payment = {
  /** What is paid for, and whom it is for: the same wish has the same name. */
  what: string
  payer: Payer
  patienceMs?: number
  /** Ends with the place where it was wanted. Then nobody asks again. */
  signal?: AbortSignal
}

/** Keys of payments nobody knows the end of, by what they were for. */
const lost = new Map<string, { key: string; payer: Payer }>()

onSessionEnd(() => lost.clear())

/** Whether it may have been paid already. */
export const isUnsure = (what: string): boolean => lost.has(what)

/** They have seen what became of it: the same wish is a new one from now on. */
export const forgetPayment = (what: string): unknown => lost.delete(what)

/**
 * For all that costs something. A lost answer is asked for again with the same key, so it is paid once. Even when none
 * comes, it stays the same payment while its button is on show, and then until people have seen their true balance.
 */
export async function payOnce<Answer>(payment: Payment, send: (key: string) => Promise<Answer>): Promise<Answer> {
  const { what, payer, patienceMs = PATIENCE_MS, signal } = payment
  const key = lost.get(what)?.key ?? newKey()
  const end = Date.now() + patienceMs
  const session = sessionNumber()
  while (true) {
    try {
      const answer = await withKeys(
        () => key,
        () => send(key),
      )
      lost.delete(what)
      return answer
    } catch (error) {
      if (session !== sessionNumber()) throw new ApiError('abandoned', '')
      if (!isLost(error)) {
        lost.delete(what)
        throw error
      }
      lost.set(what, { key, payer })
      if (payer.isGone) payer.showBalance()
      // Whether it failed is what nobody knows: the server's last word would say so.
      if (signal?.aborted || Date.now() + PAUSE_MS > end) throw new ApiError('network', '')
    }
    await nextChance()
    // The next try would be paid by whoever is signed in by now.
    if (session !== sessionNumber()) throw new ApiError('abandoned', '')
    if (signal?.aborted) throw new ApiError('network', '')
  }
}

/** Of the widget that calls it. */
export function usePayer(money: Money, showBalance: () => unknown = () => AppEvents.emit('wallet_updated')): Payer {
  const [payer] = useState<Payer>({ money, isGone: false, showBalance })
  useEffect(() => enter(payer), [payer])
  return payer
}

export function enter(payer: Payer): () => void {
  payer.isGone = false
  return () => {
    payer.isGone = true
    if ([...lost.values()].some((payment) => payment.payer === payer)) payer.showBalance()
  }
}

/** Around the load of a balance that people see before they pay. False, or a failure: they haven't. */
export async function seeTruth<Answer>(load: () => Promise<Answer>, money: Money = 'beans'): Promise<Answer> {
  const seen = [...lost].filter(([, { payer }]) => payer.isGone && payer.money === money)
  const answer = await load()
  if (answer !== false) for (const [what, payment] of seen) if (lost.get(what) === payment) lost.delete(what)
  return answer
}

/** After a few seconds, or once the device is back online. */
const nextChance = () =>
  new Promise<void>((resolve) => {
    let wasOffline = false
    const end = () => {
      clearTimeout(timer)
      stopListening()
      resolve()
    }
    const timer = setTimeout(end, PAUSE_MS)
    const stopListening = network.subscribe(({ connected }) => {
      if (connected && wasOffline) end()
      wasOffline = !connected
    })
  })
