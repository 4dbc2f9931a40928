import axios, { AxiosError } from 'axios'

/**
 * Ends a request when its time is up, or its caller gives up. `waitOn` gives it the whole time once more.
 * Transports have timers, too, but when theirs runs out, Android speaks of a lost connection.
 */
export async function withPatience<Answer>(
  ms: number,
  caller: AbortSignal | undefined,
  request: (signal: AbortSignal, waitOn: () => void) => Promise<Answer>,
): Promise<Answer> {
  const stop = new AbortController()
  const giveUp = () => stop.abort()
  let isTimeUp = false
  const endLater = () =>
    setTimeout(() => {
      isTimeUp = true
      giveUp()
    }, ms)
  let timer = endLater()
  caller?.addEventListener('abort', giveUp)
  if (caller?.aborted) giveUp()
  try {
    return await request(stop.signal, () => {
      clearTimeout(timer)
      timer = endLater()
    })
  } catch (error) {
    // Of a caller who gave up nobody is told, of this they must be.
    if (!isTimeUp || !axios.isCancel(error)) throw error
    throw new AxiosError(`timeout of ${ms}ms exceeded`, AxiosError.ECONNABORTED)
  } finally {
    clearTimeout(timer)
    caller?.removeEventListener('abort', giveUp)
  }
}
