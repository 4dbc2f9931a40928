/** About 2, 4, 8, then 15 seconds, each varied so that not all phones come back at once. */
const retryDelay = (n: number) => Math.round(Math.min(1000 * 2 ** n, 15_000) * (0.8 + 0.4 * Math.random()))

/** The app's own retries. They also cover what the Socket.IO client gives up on, such as a refused handshake. */
export function createRetries(retry: () => void) {
  let count = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  return {
    /** Puts the next one in place of a pending one. None is left after `limit`. */
    schedule(limit: number): void {
      clearTimeout(timer)
      count++
      if (count <= limit) timer = setTimeout(retry, retryDelay(count))
    },
    /** Counts from the start again. A pending one stays. */
    startOver(): void {
      count = 0
    },
    stop(): void {
      clearTimeout(timer)
      count = 0
    },
  }
}
