import { io } from 'socket.io-client'
import { clearSharedGets } from '../calls/sharedGets'
import { SOCKET_URL } from '../config'
import { getDeviceId } from '../deviceId'
import type { AppSocket } from './socket'

/** Events that begin like this mean that shared answers of the server are out of date. */
const CHANGES =
  /^(chat_|conversation_|message_|friend_request_|agency_|family:|notification_|user_followed|user_unfollowed|profile_updated|roles_updated)/

const FIRST_PAUSE_MS = 1000
const LONGEST_PAUSE_MS = 15_000
/** What ends sooner was hardly a connection: a busy service accepts, and drops. */
const STEADY_MS = 3000

/** Makes a connection of its own and starts connecting. `readToken` is asked again before each attempt. */
export function openSocket(token: string, readToken: () => Promise<string | null>): AppSocket {
  const socket: AppSocket = io(SOCKET_URL, {
    transports: ['websocket', 'polling'],
    // Without this the second is never tried.
    tryAllTransports: true,
    auth: async (send) => {
      const [present, deviceId] = await Promise.all([readToken(), getDeviceId()])
      send({ token: present || token, deviceId })
    },
    extraHeaders: { Authorization: `Bearer ${token}` },
    reconnectionDelay: FIRST_PAUSE_MS,
    reconnectionDelayMax: LONGEST_PAUSE_MS,
    timeout: 20_000,
    forceNew: true,
  })
  growPauses(socket.io)
  return socket.onAny((event: string) => {
    if (CHANGES.test(event)) clearSharedGets()
  })
}

/** The client's own pauses grow only while it can't connect: any connection, however short, ends that. */
function growPauses(io: AppSocket['io']): void {
  let openedAt = 0
  io.on('open', () => {
    openedAt = Date.now()
  })
  // The client reads its pause right after this event.
  io.on('close', (reason) => {
    // Forced: by the app itself, as when somebody is back in it, or the network is.
    const isDropped = reason !== 'forced close' && Date.now() - openedAt < STEADY_MS
    io.reconnectionDelay(isDropped ? Math.min(2 * io.reconnectionDelay(), LONGEST_PAUSE_MS) : FIRST_PAUSE_MS)
  })
}
