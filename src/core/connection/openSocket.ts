import { io } from 'socket.io-client'
import { clearSharedGets } from '../calls/sharedGets'
import { SOCKET_URL } from '../config'
import { getDeviceId } from '../deviceId'
import type { AppSocket } from './socket'

/** Events that begin like this mean that shared answers of the server are out of date. */
const CHANGES =
  /^(chat_|conversation_|message_|friend_request_|agency_|family:|notification_|user_followed|user_unfollowed|profile_updated|roles_updated)/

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
    reconnectionDelay: 1000,
    reconnectionDelayMax: 15_000,
    timeout: 20_000,
    forceNew: true,
  })
  return socket.onAny((event: string) => {
    if (CHANGES.test(event)) clearSharedGets()
  })
}
