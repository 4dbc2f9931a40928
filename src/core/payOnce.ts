import { ApiError } from '@protocol/apiError'
import { useEffect } from 'react'
import { network } from '@/platform/network'
import { AppEvents, onSessionEnd } from './buses'
import { isLost, newKey } from './requestKeys'
import { sessionNumber } from './session'

/** People wait this long for the answer to a payment. */
const PATIENCE_MS = 60_000
const PAUSE_MS = 4000

/** Keys of payments nobody knows the end of, by what they were for. */
const openKeys = new Map<string, string>()
let openForms = 0

onSessionEnd(() => openKeys.clear())

/**
 * For all that moves beans. A lost answer is asked for again with the same key, so it is paid once. Even when none
 * comes, the same wish keeps its key until people have seen their true balance: see `useOpenPayment`.
 */
export async function payOnce<Answer>(wish: string, send: (key: string) => Promise<Answer>): Promise<Answer> {
  const key = openKeys.get(wish) ?? newKey()
  const end = Date.now() + PATIENCE_MS
  const session = sessionNumber()
  while (true) {
    try {
      const answer = await send(key)
      openKeys.delete(wish)
      return answer
    } catch (error) {
      if (!isLost(error)) {
        openKeys.delete(wish)
        throw error
      }
      openKeys.set(wish, key)
      // Whether it failed is what nobody knows: the server's last word would say so.
      if (Date.now() + PAUSE_MS > end) {
        readBalances()
        throw new ApiError('network', '')
      }
    }
    await nextChance()
    // The next try would be paid by whoever is signed in by now.
    if (session !== sessionNumber()) throw new ApiError('abandoned', '')
  }
}

/** For every page and sheet that pays: as long as it is open, what it shows may be old, and a lost payment stays the same one. */
export const useOpenPayment = (): void => useEffect(openForm, [])

function openForm() {
  openForms++
  return () => {
    openForms--
    readBalances()
  }
}

/** Nobody's payment has an end before the pages behind the form show what is true: see `seeTruth`. */
function readBalances() {
  if (openForms === 0 && openKeys.size > 0) AppEvents.emit('wallet_updated')
}

/** Around the load of the balance that people see before they pay. From then on, the same payment is a new one. */
export async function seeTruth<Answer>(load: () => Promise<Answer>): Promise<Answer> {
  const seen = openForms === 0 ? [...openKeys.keys()] : []
  const answer = await load()
  if (openForms === 0) for (const wish of seen) openKeys.delete(wish)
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
