import { authEvents } from '../buses'

type SharedGet = { at: number; answer: Promise<unknown> }

const sharedGets = new Map<string, SharedGet>()

/** One request for all who ask under this key within `ttlMs`. A failure is not kept. */
export function shareGet<Answer>(key: string, ttlMs: number, load: () => Promise<Answer>): Promise<Answer> {
  const known = sharedGets.get(key)
  // Before it: somebody has set the clock back.
  if (known && Math.abs(Date.now() - known.at) < ttlMs) return known.answer as Promise<Answer>

  const answer = load()
  const entry: SharedGet = { at: Date.now(), answer }
  sharedGets.set(key, entry)
  answer.catch(() => {
    if (sharedGets.get(key) === entry) sharedGets.delete(key)
  })
  return answer
}

/** Something on the server has changed: whoever asks next gets a fresh answer. */
export function clearSharedGets(): void {
  sharedGets.clear()
}

authEvents.on('AUTH_LOGIN', clearSharedGets)
authEvents.on('AUTH_LOGOUT', clearSharedGets)
