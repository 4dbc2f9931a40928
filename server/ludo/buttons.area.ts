/*
 * Adds controls with which an operator brings about Ludo situations that are rare in play. They
 * work on the same live state as real games and mostly go through the same functions, such as
 * `carryOut` and `startGame`, so timers, news and prizes follow as usual. Dice set here wait in a
 * queue for each person, from which `drawDie` takes one per roll.
 */
import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { carryOut, startGame } from './course'
import { endWith, type News } from './engine'
import { gameOf, snapshotFor, tellTable } from './games'
import { sitDown, tableOf } from './matching'
import { positions, stage } from './positions'
import { anyRobot } from './robots'

const modes = { Quick: 1, Classic: 2, Props: 3 } as const

/**
 * Spaces, commas and semicolons all separate, also several in a row: "6, 6, 3" gives 6, 6 and 3.
 */
const numbersIn = (text: string): number[] =>
  text
    .split(/[\s,;]+/)
    .filter(Boolean)
    .map(Number)

/** What only luck or time would bring at a table. */
export const area: Area = (service) => {
  const { control, db, push } = service
  const gameWith = ({ _id, username }: SessionUser) =>
    gameOf(db, _id) ?? refuse('NOT_IN_GAME', `${username} plays no game.`)

  control.add({
    area: 'Ludo',
    label: 'Next dice',
    fields: () => ({ values: '6, 6, 3' }),
    runFor: ({ _id }, { values }) => {
      // This replaces what was still queued. A number that the chosen die can't show is used up
      // all the same, and chance decides that roll.
      db.ludo.dice.set(_id, numbersIn(values))
    },
  })
  control.add({
    area: 'Ludo',
    label: 'Position on the board',
    fields: () => ({ position: positions }),
    /** Apps know no other way to move a piece than a walk: these have one step. */
    runFor(user, { position }) {
      const game = gameWith(user)
      const { players } = game.board
      // Not found is −1, which is no index of the list, so the next line refuses.
      const turn = players.findIndex(({ uid }) => uid === user._id)
      const player = players[turn] ?? refuse('NOT_IN_GAME', 'They don’t play here.')
      const { board, dice } = stage(game.board, player, position)
      // Only pieces that stand elsewhere than before are told. Old and new are matched by index,
      // so `stage` has to keep the order of players and pieces.
      const news = board.players.flatMap(({ uid, pieces }, i) =>
        pieces.flatMap((to, pieceId): News[] =>
          players[i]?.pieces[pieceId] === to ? [] : [['l106:moved', { uid, pieceId, from: to, to, path: null }]],
        ),
      )
      db.ludo.dice.set(user._id, [dice])
      // Unused rolls belong to the old position. Everybody loses them, and the turn starts afresh
      // with this person's roll.
      const cleared = board.players.map((each) => ({ ...each, rolls: [] }))
      carryOut(service, game, { board: { ...board, players: cleared, turn, phase: 'roll', sixes: 0 }, news })
    },
  })
  control.add({
    area: 'Ludo',
    label: 'End the game',
    fields: () => ({ theyWin: true }),
    runFor(user, { theyWin }) {
      const game = gameWith(user)
      const others = game.board.players.filter(({ rank, uid }) => rank === 0 && uid !== user._id)
      // If they are to lose, the first other player without a place wins. If there is none, they
      // win after all.
      const winner = (theyWin ? undefined : others[0]?.uid) ?? user._id
      carryOut(service, game, { board: endWith(game.board, winner), news: [] })
    },
  })
  control.add({
    area: 'Ludo',
    label: 'Fill the table',
    runFor({ _id }) {
      const table = tableOf(db, _id) ?? refuse('NOT_WAITING', 'They don’t wait for a game.')
      // The seats are read anew each time; the loop ends because `sitDown` fills this same table.
      while (table.seats.includes(null)) sitDown(service, table, anyRobot(table.seats))
    },
  })
  control.add({
    area: 'Ludo',
    label: 'Four robots play',
    // Whoever is in the lobby is led to them.
    fields: () => ({ mode: ['Props', 'Quick', 'Classic'] as const }),
    runFor({ _id }, { mode }) {
      const seats: string[] = []
      // Each pick is given the robots chosen so far.
      while (seats.length < 4) seats.push(anyRobot(seats))
      const game = startGame(service, { mode: modes[mode], fee: 0, seats })
      // They have no seat in this game, so the start is sent to them directly.
      push.toUser(_id, 'l106:start', { gameId: game.id, snapshot: snapshotFor(service, game, _id) })
    },
  })
  control.add({
    area: 'Ludo',
    label: 'Throw something',
    fields: () => ({ what: db.ludo.config.pranks.map(({ id }) => id), isTen: false }),
    runFor(user, { what, isTen }) {
      // Whoever watches one in their room throws too.
      const inRoom = [...db.ludo.games.values()].findLast(({ room }) => room?.people.has(user._id))
      // Their own game comes first, then the newest one in a room they are in. With neither,
      // `gameWith` is called for its refusal.
      const game = gameOf(db, user._id) ?? inRoom ?? gameWith(user)
      const target = game.board.players.find(({ uid }) => uid !== user._id)
      if (!target) return
      tellTable(service, game, 'l106:prank', {
        fromUid: user._id,
        toUid: target.uid,
        itemId: what,
        count: isTen ? 10 : 1,
      })
    },
  })
  control.add({
    area: 'Ludo',
    label: 'Finance hold',
    fields: () => ({ isHeld: true }),
    runFor({ _id }, { isHeld }) {
      if (isHeld) db.ludo.held.add(_id)
      else db.ludo.held.delete(_id)
    },
  })
  control.add({
    area: 'Ludo',
    label: 'Fees and rake',
    fields: () => ({ fees: db.ludo.config.fees.join(', '), rake: db.ludo.config.rake }),
    run({ fees, rake }) {
      // The config is changed in place. A new rake counts for lobby games started from now on:
      // running ones keep the prizes set at their start, and rooms have a fixed share.
      Object.assign(db.ludo.config, { fees: numbersIn(fees), rake })
    },
  })
}
