import { socketLifecycleEvents } from '../buses'

/** Ends when the live connection is back: for notices that say it is down. */
export function untilConnected(): AbortSignal {
  const wait = new AbortController()
  const end = () => {
    for (const off of offs) off()
    wait.abort()
  }
  const offs = [socketLifecycleEvents.on('SOCKET_CONNECTED', end), socketLifecycleEvents.on('SOCKET_RECONNECTED', end)]
  return wait.signal
}
