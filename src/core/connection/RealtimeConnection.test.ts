import { io } from 'socket.io-client'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { NetworkState } from '@/platform/network.types'
import { authEvents, banEvents, socketLifecycleEvents } from '../buses'
import { shareGet } from '../calls/sharedGets'
import { FakeSocket, type Options } from './fakeSocket'
import { RealtimeConnection } from './RealtimeConnection'

vi.mock('socket.io-client', () => ({ io: vi.fn() }))

let sockets: FakeSocket[]
let stored: { token: string | null; user: { _id: string } | null }
let room: { isRoomActive: boolean; activeRoomId: string | null }
let lifecycle: string[]
let setAppState: (state: string) => void
let setNetwork: (state: NetworkState) => void
let connection: RealtimeConnection
let offs: (() => void)[]

const socket = () => sockets.at(-1) as FakeSocket
const sentEvents = () => socket().sent.map(({ event }) => event)
const settle = () => vi.advanceTimersByTimeAsync(0)

async function signIn(name: string) {
  stored = { token: `${name}-token`, user: { _id: name } }
  authEvents.emit('AUTH_LOGIN')
  await settle()
}

async function signOut() {
  stored = { token: null, user: null }
  authEvents.emit('AUTH_LOGOUT')
}

beforeEach(async () => {
  vi.useFakeTimers()
  vi.spyOn(Math, 'random').mockReturnValue(0.5)
  sockets = []
  stored = { token: null, user: null }
  room = { isRoomActive: false, activeRoomId: null }
  lifecycle = []
  vi.mocked(io).mockImplementation((_address, options) => {
    sockets.push(new FakeSocket(options as unknown as Options))
    return socket() as never
  })

  connection = new RealtimeConnection({
    room: () => room,
    session: {
      getAccessToken: async () => stored.token,
      getUser: async () => stored.user,
      clearSessionPreserveFcm: () => signOut(),
    },
    checkSession: async () => lifecycle.push('session checked'),
    network: {
      subscribe: (listener) => {
        setNetwork = listener
        return () => {}
      },
    },
    appState: {
      currentState: 'active',
      addEventListener: (_type, listener) => {
        setAppState = listener
        return { remove: () => {} }
      },
    },
  })
  offs = [
    connection.start(),
    socketLifecycleEvents.on('SOCKET_CONNECTED', () => lifecycle.push('connected')),
    socketLifecycleEvents.on('SOCKET_RECONNECTED', () => lifecycle.push('reconnected')),
    socketLifecycleEvents.on('SOCKET_DISCONNECTED', ({ reason }) => lifecycle.push(reason)),
  ]
  await settle()
})

afterEach(() => {
  for (const off of offs) off()
  vi.useRealTimers()
})

test('one connection for whoever is signed in, however many ask for it', async () => {
  stored = { token: 'token without a user', user: null }
  authEvents.emit('AUTH_LOGIN')
  await settle()
  expect(sockets).toHaveLength(0)

  await signIn('ayse')
  await connection.connect()
  expect(sockets).toHaveLength(1)
  expect(connection.getState()).toEqual({ socket: socket(), isConnected: false })
  // A second wish during the handshake would make two connections on the server.
  expect(socket().connect).not.toHaveBeenCalled()

  socket().open()
  socket().drop('transport close')
  socket().open()
  expect(lifecycle).toEqual(['connected', 'transport close', 'reconnected'])
  expect(connection.getState().isConnected).toBe(true)

  connection.disconnect()
  await Promise.all([connection.connect(), connection.connect()])
  expect(sockets).toHaveLength(2)
  socket().open()
  expect(lifecycle.at(-1)).toBe('connected')
})

test('the late end of an older start leaves the connection alone', async () => {
  await signIn('ayse')
  socket().open()
  offs.push(connection.start())
  offs[0]?.()
  await settle()
  expect(connection.getState()).toEqual({ socket: socket(), isConnected: true })
})

test.each([
  ['a sign-out while the token is read', () => connection.connect(), () => signOut()],
  ['a stop while the session is looked up', () => setAppState('active'), () => offs[0]?.()],
])('%s leaves no connection behind', async (_name, begin, end) => {
  await signIn('ayse')
  connection.disconnect()
  setAppState('background')
  begin()
  end()
  await settle()
  expect(sockets).toHaveLength(1)
  expect(connection.getState().socket).toBeNull()
})

test('every attempt shows the token of that moment', async () => {
  await signIn('ayse')
  const send = vi.fn()
  stored.token = 'renewed'
  await socket().options.auth(send)
  stored.token = null
  await socket().options.auth(send)
  expect(send.mock.calls).toEqual([
    [{ token: 'renewed', deviceId: expect.any(String) }],
    [{ token: 'ayse-token', deviceId: expect.any(String) }],
  ])
})

test('a sign-out leaves the room first, then closes without a word', async () => {
  await signIn('ayse')
  socket().open()
  room = { isRoomActive: true, activeRoomId: 'r1' }
  const sentBefore: unknown[] = []
  socket().disconnect.mockImplementation(() => sentBefore.push(...socket().sent))
  authEvents.emit('AUTH_LOGOUT')

  expect(sentBefore).toEqual([{ event: 'voice:leave_room', data: { roomId: 'r1', requestId: expect.any(String) } }])
  expect([socket().listeners.size, socket().anyListeners.length]).toEqual([0, 0])
  expect(connection.getState()).toEqual({ socket: null, isConnected: false })
  expect(lifecycle).toEqual(['connected'])
})

test.each([
  ['the same person, connected: nothing happens', 'ayse', (s: FakeSocket) => s.open(), { made: 1, asked: 0 }],
  ['the same person, given up: asked again', 'ayse', (s: FakeSocket) => s.refuse('busy'), { made: 1, asked: 1 }],
  ['another person: a connection of their own', 'can', (s: FakeSocket) => s.open(), { made: 2, asked: 0 }],
])('sign-in over an existing connection. %s', async (_name, next, before, { made, asked }) => {
  await signIn('ayse')
  const first = socket()
  before(first)
  await signIn(next)
  expect(sockets).toHaveLength(made)
  expect(first.connect).toHaveBeenCalledTimes(asked)
  expect(first.disconnect).toHaveBeenCalledTimes(made - 1)
})

test.each([
  ['outside a room: five tries', false, 'active', [2000, 4000, 8000, 15_000, 15_000], 0],
  ['in a room: no end', true, 'background', [2000, 4000, 8000, 15_000, 15_000, 15_000], 1],
  ['in the background: none', false, 'background', [], 0],
])('refused handshakes, %s', async (_name, isRoomActive, appState, waits, more) => {
  await signIn('ayse')
  socket().refuse('busy')
  // A success begins the count anew.
  socket().open()
  room = { isRoomActive, activeRoomId: 'r1' }
  setAppState(appState)
  for (const [i, wait] of waits.entries()) {
    socket().refuse('busy')
    await vi.advanceTimersByTimeAsync(wait - 1)
    expect(socket().connect).toHaveBeenCalledTimes(i)
    await vi.advanceTimersByTimeAsync(1)
    expect(socket().connect).toHaveBeenCalledTimes(i + 1)
  }
  socket().refuse('busy')
  await vi.advanceTimersByTimeAsync(60_000)
  expect(socket().connect).toHaveBeenCalledTimes(waits.length + more)
})

test('after a refused handshake, a press on what needs the line tries again at once', async () => {
  await signIn('ayse')
  socket().refuse('busy')
  socketLifecycleEvents.emit('LINE_WANTED')
  expect(socket().connect).toHaveBeenCalledOnce()
})

test('a refused handshake may mean an old token; one that got lost says nothing', async () => {
  await signIn('ayse')
  socket().receive('connect_error', new Error('timeout'))
  expect(lifecycle).toEqual([])
  socket().refuse('jwt expired')
  expect(lifecycle).toEqual(['session checked'])
})

test('a retry that comes due in the background does nothing; after the return they begin anew', async () => {
  await signIn('ayse')
  socket().refuse('busy')
  socket().refuse('busy')
  setAppState('background')
  await vi.advanceTimersByTimeAsync(60_000)
  expect(socket().connect).not.toHaveBeenCalled()

  setAppState('active')
  await settle()
  socket().refuse('busy')
  await vi.advanceTimersByTimeAsync(2000)
  expect(socket().connect).toHaveBeenCalledTimes(2)
})

test.each([
  ['the server closed it', (s: FakeSocket) => s.drop('io server disconnect'), { made: 1, asked: 1 }],
  ['the server refused its token', (s: FakeSocket) => s.receive('error_auth'), { made: 2, asked: 0 }],
])('no retry after %s, until the user returns to the app', async (_name, end, { made, asked }) => {
  await signIn('ayse')
  const first = socket()
  first.open()
  end(first)
  await vi.advanceTimersByTimeAsync(60_000)
  expect([sockets.length, first.connect.mock.calls.length]).toEqual([1, 0])

  setAppState('background')
  setAppState('active')
  await settle()
  expect([sockets.length, first.connect.mock.calls.length]).toEqual([made, asked])
})

test('a return to the app ends the wait between two attempts, and drops the connection of an ended session', async () => {
  await signIn('ayse')
  socket().io.engine.readyState = 'closed'
  setAppState('inactive')
  setAppState('active')
  await settle()
  expect(socket().connect).toHaveBeenCalledOnce()

  stored = { token: null, user: null }
  setAppState('background')
  setAppState('active')
  await settle()
  expect(connection.getState().socket).toBeNull()
  expect(sockets).toHaveLength(1)
})

test.each([
  ['an event', (s: FakeSocket) => s.receive('session:replaced')],
  ['a refused handshake', (s: FakeSocket) => s.refuse('SESSION_REPLACED')],
])('another device takes over, told by %s', async (_name, tell) => {
  const bans: unknown[] = []
  offs.push(banEvents.on('BAN_DETECTED', (ban) => bans.push(ban)))
  await signIn('ayse')
  tell(socket())
  expect(bans).toEqual([{ type: 'SESSION_REPLACED', message: '' }])
  await vi.advanceTimersByTimeAsync(60_000)
  expect(stored.token).toBeNull()
  expect(connection.getState().socket).toBeNull()
  expect(sockets).toHaveLength(1)
})

test.each([
  ['the next sign-in', () => signIn('can')],
  ['a first page that says it was lifted', () => connection.setBanned(false)],
])('a ban takes the connection down until %s, whatever is stored', async (_name, comeBack) => {
  await signIn('ayse')
  const first = socket()
  first.open()
  first.on('notification_new', () => {})
  banEvents.emit('BAN_DETECTED', { type: 'ACCOUNT_BANNED', message: 'Spam' })
  expect([connection.getState().socket, first.listeners.size]).toEqual([null, 0])
  // The room is still to hear that they leave.
  expect(first.connected).toBe(true)

  setAppState('background')
  setAppState('active')
  setNetwork({ connected: false, type: 'none' })
  setNetwork({ connected: true, type: 'wifi' })
  await vi.advanceTimersByTimeAsync(60_000)
  expect([first.connected, sockets.length]).toEqual([false, 1])
  await comeBack()
  await settle()
  expect(sockets).toHaveLength(2)
})

test.each([
  ["the network's return", 'none', () => setNetwork({ connected: true, type: 'unknown' })],
  ['another network', 'wifi', () => setNetwork({ connected: true, type: 'cellular' })],
  ['whatever gets through', 'none', () => socketLifecycleEvents.emit('LINE_PROVED')],
])('%s ends the wait between two attempts', async (_name, type, comeBack) => {
  await signIn('ayse')
  setNetwork({ connected: true, type: 'unknown' })
  socket().open()
  setNetwork({ connected: type !== 'none', type })
  socket().drop('transport close')
  await settle()
  expect(socket().connect).not.toHaveBeenCalled()
  comeBack()
  expect(socket().connect).toHaveBeenCalledOnce()
})

test('in a room the session is proved every 25 seconds; without an answer the transport is closed', async () => {
  await signIn('ayse')
  socket().open()
  await vi.advanceTimersByTimeAsync(25_000)
  expect(socket().sent).toEqual([])

  room = { isRoomActive: true, activeRoomId: 'r1' }
  await vi.advanceTimersByTimeAsync(25_000)
  expect(socket().sent).toMatchObject([{ event: 'authenticate', data: { token: 'ayse-token' } }])
  socket().sent[0]?.ack?.()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(sentEvents()).toHaveLength(1)

  await vi.advanceTimersByTimeAsync(15_000)
  // Only one proof at a time.
  setAppState('background')
  setAppState('active')
  await vi.advanceTimersByTimeAsync(4999)
  expect(sentEvents()).toHaveLength(3)
  expect(socket().connected).toBe(true)
  await vi.advanceTimersByTimeAsync(1)
  expect(lifecycle).toEqual(['connected', 'forced close'])
})

test.each([
  ['first report', ['wifi'], 0],
  ['another network, a gap between', ['wifi', 'none', 'unknown', 'cellular'], 1],
  ['back on the same one', ['wifi', 'none', 'wifi'], 1],
  ['the same one again', ['wifi', 'wifi'], 0],
])('network changes. %s', async (_name, types, proofs) => {
  await signIn('ayse')
  socket().open()
  for (const type of types) setNetwork({ connected: type !== 'none', type })
  await settle()
  expect(sentEvents()).toHaveLength(proofs)
})

test.each([
  ['as soon as it is proved', 0, true, ['connected', 'connected']],
  ['also when a proof was on its way', 25_000, true, ['connected', 'connected']],
  ['but not without an answer', 0, false, ['connected', 'forced close']],
])('a connection that outlives a gap in the line says so, %s', async (_name, msBefore, isAnswered, told) => {
  await signIn('ayse')
  socket().open()
  room = { isRoomActive: true, activeRoomId: 'r1' }
  await vi.advanceTimersByTimeAsync(msBefore)
  setNetwork({ connected: false, type: 'none' })
  setNetwork({ connected: true, type: 'unknown' })
  await settle()
  expect([sentEvents(), lifecycle]).toEqual([['authenticate'], ['connected']])
  if (isAnswered) socket().sent[0]?.ack?.()
  await vi.advanceTimersByTimeAsync(5000)
  expect(lifecycle).toEqual(told)
})

test('news of changed data makes the next shared call ask the server again', async () => {
  await signIn('ayse')
  const load = vi.fn(async () => 'answer')
  for (const event of ['account:banned', 'family:call', 'wallet_updated']) {
    await shareGet('GET /rooms', 2000, load)
    socket().receive(event)
  }
  await shareGet('GET /rooms', 2000, load)
  expect(load).toHaveBeenCalledTimes(2)
})
