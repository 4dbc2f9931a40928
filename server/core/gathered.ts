import type { Clock } from './clock'

/** Runs a little later, once for all who ask for it until then. */
export function gathered(clock: Clock, ms: number, run: () => void): () => void {
  let isWaiting = false
  return () => {
    if (isWaiting) return
    isWaiting = true
    clock.at(clock.now() + ms, () => {
      isWaiting = false
      run()
    })
  }
}
