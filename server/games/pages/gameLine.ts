import type { SessionUser } from '@protocol/auth'
import type { FastifyInstance } from 'fastify'
import { type WebSocket, WebSocketServer } from 'ws'
import { GAME_LINE, originOf, withAddresses } from '../../core/addresses'
import { Refusal, refuse } from '../../core/refuse'
import type { Service } from '../../core/service'

type Message = Record<string, unknown>

/** A page of a game that somebody has before them. */
export type GamePage = { user: SessionUser; say(message: Message): void }

type Game = {
  /** `hello` is what the page said first. May refuse. */
  welcome(page: GamePage, hello: Message): void
  hear(page: GamePage, message: Message): void
  leave(page: GamePage): void
}

const games = new WeakMap<Service['db'], Map<string, Game>>()

/** A game whose pages hear at once what the others do. */
export function addLiveGame({ db }: Service, name: string, game: Game): void {
  games.set(db, (games.get(db) ?? new Map()).set(name, game))
}

/** No browser sends more than this by itself. */
const LONGEST = 10_000

function readMessage(data: unknown): Message {
  try {
    const message: unknown = JSON.parse(String(data))
    return message instanceof Object ? (message as Message) : {}
  } catch {
    return {}
  }
}

/** Plain WebSockets: pages of games know nothing of the app's own connection. */
export function serveGameLine(app: FastifyInstance, { connections, db }: Service): void {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: LONGEST })
  app.addHook('preClose', async () => {
    for (const socket of sockets.clients) socket.terminate()
  })

  function begin(socket: WebSocket, say: GamePage['say'], hello: Message) {
    const user = connections.identify(hello.token)
    const game = games.get(db)?.get(String(hello.game)) ?? refuse('NO_GAME', 'There is no such game.')
    /** Nothing gets through while their line is down. */
    const ifThere = (run: () => void) => (connections.isOffline(user._id) ? socket.terminate() : run())
    const page: GamePage = { user, say: (message) => ifThere(() => say(message)) }
    game.welcome(page, hello)
    socket.on('close', () => game.leave(page))
    return (message: Message) => ifThere(() => game.hear(page, message))
  }

  /** The first message says who has the page, and which game it shows: addresses get written down, tokens must not. */
  function follow(socket: WebSocket, origin: string) {
    let hear: ReturnType<typeof begin> | undefined
    const say = (message: Message) => socket.send(JSON.stringify(withAddresses(message, origin)))
    socket.on('error', () => socket.terminate())
    socket.on('message', (data) => {
      try {
        const message = readMessage(data)
        if (hear) hear(message)
        else hear = begin(socket, say, message)
      } catch (error) {
        if (!(error instanceof Refusal)) console.error('A page of a game:', error)
        say({ type: 'refused', code: error instanceof Refusal ? error.code : 'INTERNAL_ERROR' })
        // It may come again.
        if (!hear) socket.close()
      }
    })
  }

  app.server.on('upgrade', (request, socket, head) => {
    if (request.url?.split('?')[0] !== GAME_LINE) return
    sockets.handleUpgrade(request, socket, head, (accepted) => follow(accepted, originOf(request.headers)))
  })
}
