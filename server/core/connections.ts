import type { SessionUser } from '@protocol/auth'
import { Server, type Socket } from 'socket.io'
import { originOf, withAddresses } from './addresses'
import type { Db } from './db'
import { Refusal, refuse } from './refuse'
import { shortName } from './shortName'
import type { Wire } from './wire'

/** So long a replaced device may still say goodbye to its room. */
const FAREWELL_MS = 3000

/** Who is connected, and what the operator does to them. */
export function createConnections(db: Db, wire: Wire) {
  const io = new Server({ cors: { origin: '*' }, serveClient: false })
  const refused = new Map<string, { times: number; reason: string }>()
  const silent = new Set<string>()
  /** People whose line is down, and until when. */
  const offline = new Map<string, number>()
  const isOffline = (userId: string) => Date.now() < (offline.get(userId) ?? 0)

  /** Any token of a sign-in that lasts: nothing renews it for the connection. */
  function identify(token: unknown): SessionUser {
    const userId = db.auth.signIns.ownerOf(token)
    return db.people.get(userId) ?? refuse('INVALID_TOKEN', 'This account no longer exists.', 401)
  }

  io.use((socket, next) => {
    const { auth } = socket.handshake
    let who = ''
    try {
      const user = identify(auth.token)
      who = shortName(user)
      if (isOffline(user._id)) refuse('OFFLINE', 'This line is down.', 503)
      const refusal = refused.get(user._id)
      if (refusal?.times) {
        refusal.times--
        refuse(refusal.reason, 'Refused by the operator.')
      }
      socket.data.user = user
      wire.add('connection', who, 'connected', { sent: auth })
      next()
    } catch (error) {
      const reason = error instanceof Refusal ? error.code : 'INTERNAL_ERROR'
      wire.add('connection', who, 'handshake refused', { status: reason, sent: auth })
      next(new Error(reason))
    }
  })

  io.on('connection', (socket) => {
    const who = shortName(socket.data.user)
    socket.on('disconnect', (reason) => wire.add('connection', who, 'disconnected', { status: reason }))
  })

  const all = (): Socket[] => [...io.sockets.sockets.values()]
  const of = (userId: string) => all().filter(({ data }) => data.user._id === userId && !data.isReplaced)

  /** `isQuiet`: without a line on the wire. */
  function send(to: string, sockets: Socket[], event: string, data: unknown[], isQuiet = false) {
    if (!isQuiet) wire.add('to app', to, event, { status: sockets.length ? '' : 'not connected', sent: data[0] })
    for (const socket of sockets) socket.emit(event, ...withAddresses(data, originOf(socket.handshake.headers)))
  }

  return {
    io,
    identify,
    all,
    of,
    send,

    /** Tells the device signed in so far that another one has taken over, and lets go of it. */
    replace(user: SessionUser) {
      const before = of(user._id)
      if (before.length > 0) send(shortName(user), before, 'session:replaced', [])
      for (const socket of before) {
        socket.data.isReplaced = true
        setTimeout(() => socket.disconnect(true), FAREWELL_MS).unref()
      }
    },

    /** As a tunnel would: the app comes back by itself. */
    cut(userId: string) {
      for (const socket of of(userId)) socket.conn.close()
    },

    isOffline,
    /** As a long tunnel would: nothing gets through, neither calls nor the live connection. */
    takeLine(userId: string, ms: number) {
      offline.set(userId, Date.now() + ms)
      for (const socket of of(userId)) socket.conn.close()
    },

    /** The server's own "go away". */
    disconnect(userId: string) {
      for (const socket of of(userId)) socket.disconnect()
    },

    refuseNext(userId: string, times: number, reason: string) {
      refused.set(userId, { times, reason })
    },

    isSilent: (userId: string) => silent.has(userId),
    /** A silent server carries out events, but acknowledges none. */
    setSilent(userId: string, on: boolean) {
      if (on) silent.add(userId)
      else silent.delete(userId)
    },

    /** Without a word, as a server that falls over: apps told to go away would not come back. */
    stop() {
      io.engine.close()
    },
  }
}

export type Connections = ReturnType<typeof createConnections>
