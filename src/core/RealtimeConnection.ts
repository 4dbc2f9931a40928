import type { AppSocket } from './socket'

export type ConnectionState = { socket: AppSocket | null; isConnected: boolean }

/** What the connection has to know of the rest of the app, asked anew each time. */
export type ConnectionHost = {
  room(): { isRoomActive: boolean; activeRoomId: string | null }
}

/** The app's one live connection: made when somebody is signed in, kept alive, proved again, taken down. */
export class RealtimeConnection {
  constructor(readonly host: ConnectionHost) {}

  /** Starts listening to session, network and foreground. Call `stop` to undo it. */
  start(): void {}
  stop(): void {}

  getState(): ConnectionState {
    return { socket: null, isConnected: false }
  }
  subscribe(_listener: () => void): () => void {
    return () => {}
  }

  async connect(): Promise<void> {}
  disconnect(): void {}
}
