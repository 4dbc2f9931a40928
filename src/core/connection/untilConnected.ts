import { socketLifecycleEvents } from '../buses'

let next = new AbortController()

function end() {
  const ended = next
  next = new AbortController()
  ended.abort()
}
socketLifecycleEvents.on('SOCKET_CONNECTED', end)
socketLifecycleEvents.on('SOCKET_RECONNECTED', end)

/** Ends when the live connection is back: for notices that say it is down, and for what got lost meanwhile. */
export const untilConnected = (): AbortSignal => next.signal
