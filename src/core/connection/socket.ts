import type { Ack, ClientEventName, ClientEvents, ServerEventName, ServerEvents } from '@protocol/events'
import { createContext, useContext } from 'react'
import type { Socket } from 'socket.io-client'

type Listeners = { [Name in ServerEventName]: (payload: ServerEvents[Name]) => void }
type Emits = {
  [Name in ClientEventName]: (
    data: ClientEvents[Name]['data'] & { requestId?: string },
    ack?: (answer: Ack<ClientEvents[Name]['answer']>) => void,
  ) => void
}

export type AppSocket = Socket<Listeners, Emits>

export type SocketValue = {
  /** Set already while the first attempt is under way. */
  socket: AppSocket | null
  isConnected: boolean
  connect(): Promise<void>
  disconnect(): void
}

export const SocketContext = createContext<SocketValue>({
  socket: null,
  isConnected: false,
  connect: async () => {},
  disconnect: () => {},
})

/** The app's one live connection. */
export const useSocket = (): SocketValue => useContext(SocketContext)
