import { type ReactNode, useLayoutEffect, useSyncExternalStore } from 'react'
import { SocketContext } from '@/core/connection/socket'
import { connection } from './connection'

const { connect, disconnect } = connection

/** Keeps the live connection running and hands it to the app. */
export function SocketProvider({ children }: { children: ReactNode }) {
  const { socket, isConnected } = useSyncExternalStore(connection.subscribe, connection.getState)

  // A layout effect starts and ends before the others: at a sign-out the connection says goodbye
  // to the room, so it has to hear of it while the visit is still known.
  useLayoutEffect(() => connection.start(), [])

  return <SocketContext value={{ socket, isConnected, connect, disconnect }}>{children}</SocketContext>
}
