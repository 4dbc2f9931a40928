import { socketMetrics } from './socketMetrics'

/**
 * Leaves out what comes a second time within `ttlMs`, counted from the first time.
 * What has no key always passes.
 */
export function withDedup<Payload>(
  keyOf: (payload: Payload) => string | null,
  handler: (payload: Payload) => void,
  { ttlMs = 60_000, maxSize = 200 } = {},
) {
  /** Key → when it first came, the oldest at the front. */
  const seen = new Map<string, number>()

  function isRepeated(key: string): boolean {
    const now = Date.now()
    for (const [old, at] of seen) {
      if (at >= now - ttlMs) break
      seen.delete(old)
    }
    if (seen.has(key)) return true
    seen.set(key, now)
    const [oldest] = seen.keys()
    if (oldest !== undefined && seen.size > maxSize) seen.delete(oldest)
    return false
  }

  const handleOnce = (payload: Payload): void => {
    const key = keyOf(payload)
    if (key !== null && isRepeated(key)) socketMetrics.dedupHit++
    else handler(payload)
  }
  return Object.assign(handleOnce, { clearDedupCache: () => seen.clear() })
}
