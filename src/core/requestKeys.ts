import { ApiError } from '@protocol/apiError'

/** Keys of requests whose answer was lost, by what they asked for. */
const openKeys = new Map<string, string>()

const newKey = () => `${Date.now().toString(36)}_${Math.random().toString(36).slice(2)}`

/**
 * Hands `send` a key by which the server knows a request it has already carried out. After a lost answer
 * the same wish gets the same key, so nobody pays twice; otherwise two equal purchases stay two.
 */
export async function sendOnce<Answer>(wish: string, send: (key: string) => Promise<Answer>): Promise<Answer> {
  const key = openKeys.get(wish) ?? newKey()
  openKeys.delete(wish)
  try {
    return await send(key)
  } catch (error) {
    const isLost = error instanceof ApiError && (error.kind === 'timeout' || error.kind === 'network')
    if (isLost) openKeys.set(wish, key)
    throw error
  }
}
