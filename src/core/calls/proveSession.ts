import type { AppSocket } from '../connection/socket'

const ATTEMPTS = 2

/**
 * Proves the session again on a connection that may be dead without knowing it.
 * Any answer will do. Without one the transport is closed, and the client connects afresh: false.
 */
export function proveSession(socket: AppSocket, token: string, waitMs: number): Promise<boolean> {
  const { id } = socket
  return new Promise((resolve) => {
    let timer: ReturnType<typeof setTimeout> | undefined
    const end = (isProved: boolean) => {
      clearTimeout(timer)
      resolve(isProved)
    }

    const attempt = (n: number) => {
      // A connection that was taken down or broke meanwhile has nothing left to prove. The next one may be up already.
      if (!socket.connected || socket.id !== id) return end(false)
      if (n > ATTEMPTS) {
        socket.io.engine.close()
        return end(false)
      }
      timer = setTimeout(() => attempt(n + 1), waitMs)
      socket.emit('authenticate', { token }, () => end(true))
    }
    attempt(1)
  })
}
