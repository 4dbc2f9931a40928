import { ApiError } from '@protocol/apiError'
import type { ClientEventName, ClientEvents } from '@protocol/events'
import { newKey } from '@/core/calls/requestKeys'
import { attachEvents } from '@/core/connection/useSocketEvents'
import { visit } from '../visit'
import { askBare } from './askBare'
import { roomSocket } from './roomSocket'

const TRIES = 3
const PATIENCE_MS = 5000

/**
 * Asks again when the answer gets lost, each time with the same `requestId`. For what may be said twice, and never for
 * what costs coins. Gives the answer as it came. Fails with an `ApiError`: "network" when nothing could leave,
 * "timeout" when nobody knows whether it was done.
 */
export async function askOnce<Name extends ClientEventName>(
  event: Name,
  data: ClientEvents[Name]['data'],
): Promise<ClientEvents[Name]['answer'] | null> {
  const { signal } = visit
  const requestId = newKey()
  if (!roomSocket()?.connected) throw new ApiError('network', '')
  // Whoever has left the room meanwhile doesn't want it any more.
  for (let tries = 0; tries < TRIES && !signal.aborted; tries++) {
    const endsAt = performance.now() + PATIENCE_MS
    const answer = await askBare(event, { ...data, requestId }, PATIENCE_MS)
    if (answer !== 'none') return answer
    await untilBack(endsAt - performance.now())
  }
  throw new ApiError('timeout', '')
}

/** A broken line ends a try early. The next one waits until the server knows again who is in the room. */
function untilBack(mostMs: number): Promise<void> {
  return new Promise((resolve) => {
    const socket = roomSocket()
    const off = socket ? attachEvents(socket, { 'voice:room_state': goOn }) : () => {}
    const timer = setTimeout(goOn, mostMs)
    function goOn() {
      off()
      clearTimeout(timer)
      resolve()
    }
  })
}
