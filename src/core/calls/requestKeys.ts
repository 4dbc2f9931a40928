import { ApiError } from '@protocol/apiError'
import { sessionNumber } from '../session'

export const newKey = () => `${Date.now().toString(36)}_${Math.random().toString(36).slice(2)}`

/**
 * Nobody knows whether it was carried out. What was called back may have arrived too, and a server that broke down may
 * have done so at any step.
 */
export const isLost = (error: unknown): boolean =>
  error instanceof ApiError && (['timeout', 'network', 'cancelled'].includes(error.kind) || (error.status ?? 0) >= 500)

/** Gives a request the key by which the server knows it again, by what it asks for. */
type KeyOf = (wish: string) => string

let keyOf: KeyOf | null = null

/** For whatever `start` asks of the server before its first wait. */
export function withKeys<Answer>(keys: KeyOf, start: () => Answer): Answer {
  const before = keyOf
  keyOf = keys
  try {
    return start()
  } finally {
    keyOf = before
  }
}

/**
 * Asks once more when the answer got lost. For what can be said only once: afterwards nothing is left to press, and
 * people would read "failed" of something that was done.
 */
export async function askTwice<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const keys = keyOf
  try {
    return await ask()
  } catch (error) {
    if (!keys || !isLost(error)) throw error
    return withKeys(keys, ask)
  }
}

/** Of the press that is being carried out. Undefined for what no button asks for. */
export const keyOfPress = (...wish: unknown[]): string | undefined => keyOf?.(JSON.stringify(wish))

/**
 * The keys of one button, press by press. A request keeps its own until somebody knows how it went, so that pressed anew
 * it is done once.
 */
export function createPressKeys() {
  const open = new Map<string, { key: string; press: number }>()
  let presses = 0
  return () => {
    const press = ++presses
    return {
      send: <Answer>(start: () => Answer): Answer =>
        withKeys((wish) => {
          const name = `${sessionNumber()} ${wish}`
          const key = open.get(name)?.key ?? newKey()
          open.set(name, { key, press })
          return key
        }, start),
      /** The wishes so far are over. One that was sent again since then stays. */
      end() {
        for (const [name, wish] of open) if (wish.press <= press) open.delete(name)
      },
    }
  }
}
