import type { SocketHandlers } from '@/core/connection/useSocketEvents'
import type { PersonEvent } from '@/features/people/relationship'

const names = [
  'user_followed',
  'user_unfollowed',
  'friend_request_sent',
  'friend_request_received',
  'friend_request_cancelled',
  'friend_request_accepted',
  'user_online',
  'user_offline',
] as const satisfies readonly PersonEvent['event'][]

/** Listeners for all that the server tells live about people. */
export const personHandlers = (hear: (event: PersonEvent) => void): SocketHandlers =>
  Object.fromEntries(names.map((event) => [event, (payload: object) => hear({ ...payload, event })]))
