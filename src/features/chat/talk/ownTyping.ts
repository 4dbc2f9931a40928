import type { Talk } from './talk'

const IDLE_MS = 2000

/** Tells the partner that the user writes: once for each burst, and its end. */
export function createOwnTyping(talk: Talk) {
  let isTold = false
  let timer: ReturnType<typeof setTimeout> | undefined

  function stop(): void {
    clearTimeout(timer)
    if (isTold && talk.line?.connected) talk.line.emit('typing_stop', { recipientId: talk.partnerId })
    isTold = false
  }

  return {
    /** What stands in the field. */
    setTyping(text: string): void {
      if (!text.trim()) {
        stop()
        return
      }
      clearTimeout(timer)
      timer = setTimeout(stop, IDLE_MS)
      if (isTold || !talk.line?.connected) return
      talk.line.emit('typing_start', { recipientId: talk.partnerId })
      isTold = true
    },
    stop,
  }
}
