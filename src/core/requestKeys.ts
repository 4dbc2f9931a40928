import { ApiError } from '@protocol/apiError'

/** Whoever wants the same after this time wants it once more. */
const KEPT_MS = 120_000

/** Keys of requests whose answer was lost, by what they asked for. */
const openKeys = new Map<string, { key: string; lostAt: number }>()

export const newKey = () => `${Date.now().toString(36)}_${Math.random().toString(36).slice(2)}`

/** Nobody knows whether it was carried out. A server that broke down may have done so at any step. */
export const isLost = (error: unknown): boolean =>
  error instanceof ApiError && (error.kind === 'timeout' || error.kind === 'network' || (error.status ?? 0) >= 500)

function takeKey(wish: string): string | undefined {
  for (const [kept, { lostAt }] of openKeys) if (Date.now() - lostAt > KEPT_MS) openKeys.delete(kept)
  const open = openKeys.get(wish)
  openKeys.delete(wish)
  return open?.key
}

/**
 * Hands `send` a key by which the server knows a request it has already carried out. After a lost answer
 * the same wish gets the same key, so nobody pays twice; otherwise two equal purchases stay two.
 */
export async function sendOnce<Answer>(
  wish: string,
  send: (key: string) => Promise<Answer>,
  makeKey = newKey,
): Promise<Answer> {
  const key = takeKey(wish) ?? makeKey()
  try {
    return await send(key)
  } catch (error) {
    // What was called back may have arrived too.
    const isCalledBack = error instanceof ApiError && error.kind === 'cancelled'
    if (isLost(error) || isCalledBack) openKeys.set(wish, { key, lostAt: Date.now() })
    throw error
  }
}
