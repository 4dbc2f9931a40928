import { getUserId } from '@protocol/rules/roomRoles'
import type { Network, NetworkState } from '@/platform/network.types'
import { authEvents, banEvents, socketLifecycleEvents } from '../buses'
import { proveSession } from '../calls/proveSession'
import type * as session from '../session'
import { createRetries } from './connectionRetries'
import { emitWithAck, flushOfflineQueue } from './emitWithAck'
import { openSocket } from './openSocket'
import type { AppSocket } from './socket'
import { socketMetrics } from './socketMetrics'

export type ConnectionState = { socket: AppSocket | null; isConnected: boolean }

/** What the connection needs of the rest of the app, asked anew each time. */
export type ConnectionHost = {
  room(): { isRoomActive: boolean; activeRoomId: string | null }
  session: Pick<typeof session, 'getAccessToken' | 'getUser' | 'clearSessionPreserveFcm'>
  /** Renews an expired token, or ends the session when the service has ended it. Never fails. */
  checkSession(): Promise<unknown>
  network: Network
  /** React Native's own `AppState`. */
  appState: {
    readonly currentState: string | null
    addEventListener(type: 'change', listener: (state: string) => void): { remove(): void } | undefined
  }
}

const RETRIES_OUTSIDE_ROOMS = 5
const PROOF_EVERY_MS = 25_000
const PROOF_WAIT_MS = 2500
const PROOF_WAIT_AFTER_RETURN_MS = 3000
/** So long a room may take to hear that a banned person leaves it. */
const GOODBYE_MS = 2000

const isAway = (appState: string | null) => /inactive|background/.test(appState ?? '')

/**
 * The app's one live connection: made when somebody is signed in, kept alive, proved again, taken down.
 * The Socket.IO client reconnects by itself. What it gives up on, the retries here take over.
 */
export class RealtimeConnection {
  private state: ConnectionState = { socket: null, isConnected: false }
  private readonly listeners = new Set<() => void>()
  private readonly retries = createRetries(() => {
    if (this.isWanted()) void this.connect()
  })

  /** Whom the connection is for. Null: nobody is signed in, so there is none. */
  private userId: string | null = null
  /** Grows when an older look at the stored session no longer counts. */
  private look = 0
  private hasConnectedBefore = false
  private proof: Promise<void> | null = null
  /** Until the next sign-in or first page, whatever session is stored. */
  private isBanned = false
  /** Grows with each start. */
  private run = 0
  private appState: string | null = null
  private isOnline = true
  private networkType: string | null = null

  constructor(private readonly host: ConnectionHost) {}

  /**
   * Follows session, network and foreground until the returned function is called. When Android makes its window anew, the
   * new start comes before the end of the old one, which then ends nothing.
   */
  start(): () => void {
    const run = ++this.run
    this.appState = this.host.appState.currentState
    const proofs = setInterval(() => this.host.room().isRoomActive && this.prove(PROOF_WAIT_MS), PROOF_EVERY_MS)
    const appState = this.host.appState.addEventListener('change', (next) => this.onAppState(next))
    const offs = [
      authEvents.on('AUTH_LOGIN', () => this.onWelcome()),
      authEvents.on('AUTH_LOGOUT', () => this.leaveSession()),
      banEvents.on('BAN_DETECTED', ({ type }) => type !== 'SESSION_REPLACED' && this.onBan()),
      this.host.network.subscribe((network) => this.onNetwork(network)),
      socketLifecycleEvents.on('LINE_PROVED', () => {
        if (!this.state.isConnected && this.isWanted()) void this.onNetworkReturn()
      }),
      // Outside rooms it may have given up.
      socketLifecycleEvents.on('LINE_WANTED', () => this.connect()),
    ]
    void this.followSession()

    return () => {
      clearInterval(proofs)
      appState?.remove()
      for (const off of offs) off()
      if (run === this.run) this.leaveSession()
    }
  }

  getState = (): ConnectionState => this.state

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener)
    return () => this.listeners.delete(listener)
  }

  /** Makes the connection if there is none, else asks the present one to connect if it has given up. */
  connect = async (): Promise<void> => {
    const { socket } = this.state
    if (socket) {
      // Asked during a handshake, the client would shake hands twice and the server see two connections.
      if (!socket.active) socket.connect()
      return
    }
    const { userId } = this
    if (userId === null) return
    const token = await this.host.session.getAccessToken()
    // Meanwhile somebody may have signed out, or another call may have been faster.
    if (token && this.userId === userId && !this.state.socket) this.open(token)
  }

  /** Takes the connection down. It comes back with `connect`, a sign-in or a return to the app. */
  disconnect = (): void => {
    this.retries.stop()
    this.hasConnectedBefore = false
    const { socket } = this.state
    if (socket) {
      this.leaveRoomOnTeardown(socket)
      socket.removeAllListeners().offAny().disconnect()
    }
    this.setState({ socket: null, isConnected: false })
  }

  private open(token: string): void {
    const socket = openSocket(token, this.host.session.getAccessToken)
    socket.on('connect', () => this.onConnect(socket))
    socket.on('disconnect', (reason) => this.onDisconnect(reason))
    socket.on('connect_error', ({ message }) => {
      this.setState({ socket, isConnected: false })
      if (message === 'SESSION_REPLACED') return this.onReplaced()
      // The server has answered, and the client gives up: nothing else would tell that the token is too old.
      if (!socket.active) void this.host.checkSession()
      this.scheduleRetry()
    })
    socket.on('session:replaced', () => {
      socket.io.reconnection(false)
      this.onReplaced()
    })
    socket.on('error_auth', () => this.leaveSession())
    this.setState({ socket, isConnected: false })
  }

  private onConnect(socket: AppSocket): void {
    const isReturn = this.hasConnectedBefore
    this.hasConnectedBefore = true
    this.retries.stop()
    this.setState({ socket, isConnected: true })
    socketMetrics.connect++
    if (isReturn) {
      socketMetrics.reconnect++
      socketLifecycleEvents.emit('SOCKET_RECONNECTED')
      void flushOfflineQueue(socket)
    } else {
      socketLifecycleEvents.emit('SOCKET_CONNECTED')
    }
  }

  private onDisconnect(reason: string): void {
    this.setState({ ...this.state, isConnected: false })
    socketMetrics.disconnect++
    socketLifecycleEvents.emit('SOCKET_DISCONNECTED', { reason })
    // The server wants this one gone. It may come back when its user does.
    if (reason !== 'io server disconnect') this.scheduleRetry()
  }

  /** Another device has taken the session over. Its end takes the connection down. */
  private onReplaced(): void {
    this.host.session.clearSessionPreserveFcm().catch(() => {})
    banEvents.emit('BAN_DETECTED', { type: 'SESSION_REPLACED', message: '' })
  }

  /** As the first page has it. After maintenance that is chosen anew, and the ban may have been lifted. */
  setBanned(isBanned: boolean): void {
    if (isBanned) this.onBan()
    else if (this.isBanned) void this.onWelcome()
  }

  private onWelcome(): Promise<void> {
    this.isBanned = false
    return this.followSession()
  }

  /** Nobody listens from now on, but the room still hears that they leave: over REST they may no longer say so. */
  private onBan(): void {
    const { socket } = this.state
    this.isBanned = true
    this.setState({ socket: null, isConnected: false })
    socket?.removeAllListeners().offAny()
    if (socket) setTimeout(() => socket.disconnect(), GOODBYE_MS)
    this.leaveSession()
  }

  private onNetwork({ connected, type }: NetworkState): void {
    const isBack = connected && !this.isOnline
    this.isOnline = connected
    if (isBack && this.isWanted()) void this.onNetworkReturn()
    if (!connected || type === 'none' || type === 'unknown') return
    const previous = this.networkType
    this.networkType = type
    if (!previous || previous === type) return
    if (this.state.isConnected) void this.prove(PROOF_WAIT_MS)
    // The wait was for the old one.
    else if (!isBack && this.isWanted()) void this.onNetworkReturn()
  }

  private async onNetworkReturn(): Promise<void> {
    const { socket } = this.state
    const hasOutlived = socket?.connected
    // It waits for its next attempt, or for one that began without a network.
    if (socket && !hasOutlived) socket.disconnect()
    await this.connect()
    await this.prove(PROOF_WAIT_MS)
    // Nothing else would tell those whose calls got lost in the gap.
    if (hasOutlived && socket.connected) socketLifecycleEvents.emit('SOCKET_CONNECTED')
  }

  private onAppState(next: string): void {
    const previous = this.appState
    this.appState = next
    if (isAway(previous) && next === 'active') void this.onReturn()
    if (previous === 'active' && isAway(next)) this.retries.startOver()
  }

  private async onReturn(): Promise<void> {
    const { socket } = this.state
    // Between two attempts the client waits up to 15 seconds. This ends the wait, and `connect` starts at once.
    if (socket?.io.engine.readyState === 'closed') socket.disconnect()
    await this.followSession()
    await this.prove(PROOF_WAIT_AFTER_RETURN_MS)
  }

  /** Looks who is signed in, and makes the connection theirs. */
  private async followSession(): Promise<void> {
    if (this.isBanned) return
    const look = ++this.look
    const { session } = this.host
    const [token, user] = await Promise.all([session.getAccessToken(), session.getUser()])
    if (look !== this.look) return

    const userId = token && user ? getUserId(user) : null
    if (userId !== this.userId) this.disconnect()
    this.userId = userId
    await this.connect()
  }

  /** At once, within the event of a sign-out: the room has to hear of it while there is a connection. */
  private leaveSession(): void {
    this.look++
    this.userId = null
    this.disconnect()
  }

  private leaveRoomOnTeardown(socket: AppSocket): void {
    const { isRoomActive, activeRoomId } = this.host.room()
    if (!socket.connected || !isRoomActive || !activeRoomId) return
    emitWithAck(socket, 'voice:leave_room', { roomId: activeRoomId }, { expectAck: false }).catch(() => {})
  }

  /** One at a time: whoever wants another waits for that one. */
  private prove(waitMs: number): Promise<void> {
    this.proof ??= this.proveNow(waitMs).finally(() => {
      this.proof = null
    })
    return this.proof
  }

  private async proveNow(waitMs: number): Promise<void> {
    const { socket } = this.state
    if (!socket?.connected) return
    const token = await this.host.session.getAccessToken()
    if (token) await proveSession(socket, token, waitMs)
  }

  /** In a room the connection also matters while the phone is in the pocket. */
  private isWanted(): boolean {
    return this.appState === 'active' || this.host.room().isRoomActive
  }

  private scheduleRetry(): void {
    if (this.isWanted())
      this.retries.schedule(this.host.room().isRoomActive ? Number.POSITIVE_INFINITY : RETRIES_OUTSIDE_ROOMS)
  }

  private setState(next: ConnectionState): void {
    if (next.socket === this.state.socket && next.isConnected === this.state.isConnected) return
    this.state = next
    for (const listener of this.listeners) listener()
  }
}
