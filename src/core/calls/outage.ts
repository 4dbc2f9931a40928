import type { NetworkState } from '@/platform/network.types'

/** The present time without any network, each time another one. Null: there is a network, or nobody knows. */
let outage: object | null = null

/** Told by the app, with every change. A network that leads nowhere still takes what is sent. */
export function noteNetwork({ type }: Pick<NetworkState, 'type'>): void {
  outage = type === 'none' ? (outage ?? {}) : null
}

/** Begins before a request. What it gives tells afterwards whether there was no network all the time. */
export function watchOutage(): () => boolean {
  const before = outage
  return () => before !== null && before === outage
}
