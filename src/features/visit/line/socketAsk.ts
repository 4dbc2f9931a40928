import { ApiError } from '@protocol/apiError'
import type { ClientEventName, ClientEvents, ServerEventName, ServerEvents } from '@protocol/events'
import { attachEvents } from '@/core/connection/useSocketEvents'
import { emitSocketEvent, roomSocket } from './roomSocket'

type Options<Answer extends ServerEventName> = {
  /** The event that brings the answer. */
  answer: Answer
  /** Whether it answers this question. */
  accepts?: (data: ServerEvents[Answer]) => boolean
  timeoutMs?: number
}

/** A question that is answered by an event of its own. Fails without a connection, and when nothing comes. */
export function socketAsk<Event extends ClientEventName, Answer extends ServerEventName>(
  event: Event,
  data: ClientEvents[Event]['data'],
  { answer, accepts = () => true, timeoutMs = 10_000 }: Options<Answer>,
): Promise<ServerEvents[Answer]> {
  const socket = roomSocket()
  return new Promise((resolve, reject) => {
    if (!socket?.connected) {
      reject(new ApiError('network', ''))
      return
    }
    const settle = (end: () => void) => {
      clearTimeout(timer)
      off()
      end()
    }
    const timer = setTimeout(() => settle(() => reject(new ApiError('timeout', ''))), timeoutMs)
    const listen = (reply: ServerEvents[Answer]) => {
      if (accepts(reply)) settle(() => resolve(reply))
    }
    const off = attachEvents(socket, { [answer]: listen } as never)
    emitSocketEvent(event, data)
  })
}
