/*
 * Each event of the app is bound here to the function that does the work, and each answer is
 * wrapped by `withCode`, so that a refusal reaches the app as an error code. The path of a player
 * is config, match, enter, then rolls and moves. What they share lies in `db.ludo`: tickets while
 * people wait, games once they play. Watching a table is tied to a socket, not to a person, so
 * each connection has to enter for itself.
 */
import type { SessionUser } from '@protocol/auth'
import { checkCasino } from '../core/gamesAccess'
import { refuse, withCode } from '../core/refuse'
import type { Area } from '../core/service'
import { shortName } from '../core/shortName'
import { giveUp, movePiece, rollDie, showEmoji, takeOver } from './actions'
import { isOver } from './engine'
import { findGame, gameOf, resultOf, snapshotFor, stopWatching, watch } from './games'
import { dropTicket, queueUp, rest, ticketOf, wake, wishOf } from './matching'
import { throwPrank } from './pranks'

/** Ludo for coins: the app asks, this server rolls, and everybody at the table hears of it. */
export const area: Area = (service) => {
  const { clock, connections, db, onEvent, seed } = service
  // With a rake of 0.05, two fees of 100 make a prize of 190. The rank shares are percentages,
  // listed by place under the number of players.
  seed('ludo', () => ({
    config: {
      modes: [1, 2, 3],
      playerCounts: [2, 4],
      fees: [100, 500, 1000, 5000, 10_000],
      rake: 0.05,
      rankShares: { 2: [100], 4: [70, 30] },
      payDiceCount: 5,
      payDicePrices: [100, 200, 300, 400, 500],
      pranks: [
        { id: 'rose', price: 10, priceTen: 90 },
        { id: 'egg', price: 10, priceTen: 90 },
        { id: 'tomato', price: 20, priceTen: 180 },
        { id: 'slipper', price: 20, priceTen: 180 },
        { id: 'kiss', price: 50, priceTen: 450 },
      ],
    },
    games: new Map(),
    tickets: new Map(),
    tables: new Set(),
    held: new Set(),
    dice: new Map(),
    throws: new Map(),
  }))

  // For requests whose answer carries nothing but success. A refusal inside `run` throws, so the
  // ok is not reached.
  const done = (run: () => void) =>
    withCode(async () => {
      run()
      return { ok: true }
    })

  /** Whoever plays or waits already may go on. */
  function checkAccess(user: SessionUser) {
    // Closing the games to somebody thus keeps them from starting, not from finishing.
    if (!gameOf(db, user._id) && !ticketOf(db, user._id)) checkCasino(db, user)
  }

  onEvent('l106:config', (user) =>
    withCode(async () => {
      checkAccess(user)
      const ticket = ticketOf(db, user._id)
      // A ticket rests once its owner's last connection is gone. An app that comes back asks for
      // the config first, and that puts them back among those who wait.
      if (ticket) wake(service, ticket)
      const game = gameOf(db, user._id)
      // At most one of the two active ids is set, depending on whether the game belongs to a room.
      return {
        ok: true,
        config: db.ludo.config,
        balance: user.wallets?.yuvoCoins,
        activeGameId: game && !game.room ? game.id : null,
        activeRoomId: game?.room?._id ?? null,
        ticket: ticket ? wishOf(ticket) : null,
      }
    }),
  )
  onEvent('l106:match', (user, wish, socket) =>
    withCode(async () => {
      checkAccess(user)
      // Asking again while waiting gives the same ticket. The balance below is read afterwards,
      // when the fee is already taken.
      const { ticketId } = queueUp(service, user._id, wish)
      // Whoever looks for a new game has left the last one. That of their room goes on.
      for (const game of db.ludo.games.values()) if (!game.room) stopWatching(socket, game)
      return { ok: true, ticketId, balance: user.wallets?.yuvoCoins }
    }),
  )
  onEvent('l106:cancel', ({ _id }, { ticketId }) =>
    done(() => {
      // An unknown ticket and one of somebody else are refused alike, so a second cancel fails
      // too.
      const ticket = db.ludo.tickets.get(ticketId)
      if (ticket?.uid !== _id) refuse('NOT_IN_GAME', 'They don’t wait any more.')
      dropTicket(service, ticket)
    }),
  )

  onEvent('l106:enter', (user, { gameId }, socket) =>
    withCode(async () => {
      // An unknown game is refused here, before the socket joins anything.
      const game = findGame(db, gameId)
      // Joining comes before the snapshot, so whatever happens after it is heard.
      watch(socket, game)
      game.isSeen = true
      // The table was told of the end when it happened. Whoever enters later gets the result
      // again, on this socket alone.
      if (isOver(game.board)) {
        const over = { gameId, items: resultOf(db, game) }
        // Behind the answer.
        clock.at(clock.now(), () => connections.send(shortName(user), [socket], 'l106:over', [over]))
      }
      return { ok: true, snapshot: snapshotFor(service, game, user._id) }
    }),
  )
  // The acting person comes from the session in all of these, not from what the app sends.
  onEvent('l106:roll', ({ _id }, { gameId, diceType }) => done(() => rollDie(service, gameId, _id, diceType)))
  onEvent('l106:move', ({ _id }, { gameId, pieceId, dice }) =>
    done(() => movePiece(service, gameId, _id, pieceId, dice)),
  )
  onEvent('l106:unrobot', ({ _id }, { gameId }) => done(() => takeOver(service, gameId, _id)))
  onEvent('l106:surrender', ({ _id }, { gameId }) => done(() => giveUp(service, gameId, _id)))
  onEvent('l106:prank', ({ _id }, wish) => done(() => throwPrank(service, _id, wish)))
  onEvent('l106:emoji', ({ _id }, { gameId, emoji }) => done(() => showEmoji(service, gameId, _id, emoji)))

  connections.io.on('connection', (socket) => {
    const uid: string = socket.data.user._id
    socket.on('disconnect', () => {
      // Somebody may have several connections; their ticket rests when the last one is gone.
      if (connections.of(uid).length === 0) rest(service, uid)
    })
  })
}
