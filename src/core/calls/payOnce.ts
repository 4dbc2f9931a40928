import { ApiError } from '@protocol/apiError'
import { network } from '@/platform/network'
import { sessionNumber } from '../session'
import type { CallOptions } from './call'
import { isLost, newKey } from './requestKeys'

/** People wait this long for the answer to a payment. */
const PATIENCE_MS = 30_000
/** The first pause before asking again. Each is twice as long as the one before. */
const PAUSE_MS = 1000
/** Time goes on while the app rests. What leaves afterwards still needs some for its answer. */
const LEAST_MS = 3000

/** For all other payments: they leave once, and hold their sheet until they are answered. */
export const payment = { timeoutMs: 15_000 } satisfies CallOptions

type Limits = {
  patienceMs?: number
  /** Ends with the place where it was wanted. Then nobody asks again. */
  signal?: AbortSignal
}

/**
 * Only for payments whose key every service knows: gifts, guardians' tokens, and what couples buy for their bond. Asks
 * again with the same key until there is an answer. Each press is a payment of its own.
 */
export async function payOnce<Answer>(
  send: (options: { key: string; timeoutMs: number }) => Promise<Answer>,
  { patienceMs = PATIENCE_MS, signal }: Limits = {},
): Promise<Answer> {
  const key = newKey()
  const end = Date.now() + patienceMs
  const session = sessionNumber()
  for (let pauseMs = PAUSE_MS; ; pauseMs *= 2) {
    const left = end - Date.now()
    // An answer that got lost leaves time to ask for it again, and no more than that: on a slow line each takes long.
    const next = pauseMs + LEAST_MS
    const timeoutMs = Math.max(LEAST_MS, left > next ? left - next : left)
    try {
      return await send({ key, timeoutMs })
    } catch (error) {
      if (session !== sessionNumber()) throw new ApiError('abandoned', '')
      if (!isLost(error)) throw error
      // Whether it failed is what nobody knows: the server's last word would say so.
      if (signal?.aborted || Date.now() + pauseMs >= end) throw noAnswer()
    }
    await nextChance(pauseMs)
    // The next try would be paid by whoever is signed in by now.
    if (session !== sessionNumber()) throw new ApiError('abandoned', '')
    if (signal?.aborted) throw noAnswer()
  }
}

const noAnswer = () => new ApiError('network', '', { error: 'NO_ANSWER' })

/** After this time, or once the device is back online. */
const nextChance = (ms: number) =>
  new Promise<void>((resolve) => {
    let wasOffline = false
    const end = () => {
      clearTimeout(timer)
      stopListening()
      resolve()
    }
    const timer = setTimeout(end, ms)
    const stopListening = network.subscribe(({ connected }) => {
      if (connected && wasOffline) end()
      wasOffline = !connected
    })
  })
