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

  /** Who has the page, and which game it shows. Tokens come in a message: addresses get written down. */
  function follow(socket: WebSocket, origin: string) {
    let stop = () => {}
    const say = (message: Message) => socket.send(JSON.stringify(withAddresses(message, origin)))

    function begin(hello: Message) {
      const user = connections.identify(hello.token)
      const game = games.get(db)?.get(String(hello.game)) ?? refuse('NO_GAME', 'There is no such game.')
      const page: GamePage = {
        user,
        say: (message) => (connections.isOffline(user._id) ? socket.terminate() : say(message)),
      }
      game.welcome(page, hello)
      stop = () => game.leave(page)
      return (message: Message) => (connections.isOffline(user._id) ? socket.terminate() : game.hear(page, message))
    }
    let hear = (message: Message) => {
      hear = begin(message)
    }
    socket.on('error', () => socket.terminate())
    socket.on('close', () => stop())
    socket.on('message', (data) => {
      try {
        hear(readMessage(data))
      } catch (error) {
        if (!(error instanceof Refusal)) console.error('A page of a game:', error)
        say({ type: 'refused', code: error instanceof Refusal ? error.code : 'INTERNAL_ERROR' })
      }
    })
  }

  app.server.on('upgrade', (request, socket, head) => {
    if (request.url?.split('?')[0] !== GAME_LINE) return
    sockets.handleUpgrade(request, socket, head, (accepted) => follow(accepted, originOf(request.headers)))
  })
}
