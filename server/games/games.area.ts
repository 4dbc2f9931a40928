/*
 * Keeps the list of games and answers which of them the asking user may play. Members of the crowd
 * win now and then, and the control panel switches games off, rules for single people, adds a
 * failing page or makes somebody win. Wins from both sides go through `tellWin`.
 */
import type { GamesConfig } from '@protocol/games'
import { allowCasino, isGameOff, switchGames } from '../core/gamesAccess'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { anyOf } from '../room/guests'
import { failingGame, faults, machines, sampleGames } from './sampleGames'
import { tellWin } from './tellWin'

declare module '../core/db' {
  interface Db {
    games: Required<GamesConfig>
  }
}

const faultNames = Object.keys(faults) as (keyof typeof faults)[]

const MINUTE = 60_000
const prizes = [800, 1500, 5000, 12_500, 66_000, 250_000]

const rights = { 'by their level': null, always: true, never: false } as const
/**
 * `satisfies` refuses names that `rights` lacks, but doesn't notice missing ones: a new right has
 * to be added here too.
 */
const names = ['by their level', 'always', 'never'] as const satisfies (keyof typeof rights)[]

/** Which games there are, who may play them, and who wins. */
export const area: Area = (service) => {
  const { bots, control, db, route, seed } = service
  // A copy, so that the list in `db` is not the samples' own.
  seed('games', () => ({ gamesOff: false, funOff: false, games: [...sampleGames] }))
  seed('gameRules', () => ({ funOffFor: new Set(), exemptFromLaw: new Set() }))
  // The order matters: the answers for this user replace the stored `gamesOff` and `funOff`.
  route('GET /games/config', ({ user }) => ({
    ...db.games,
    gamesOff: isGameOff(db, user, 'casino'),
    funOff: isGameOff(db, user, 'fun'),
  }))

  bots.add(
    () => MINUTE * (1 + Math.random()),
    () => {
      const [winner, game] = [anyOf([...db.crowd.values()]), anyOf(machines)]
      // Without a crowd nobody wins.
      if (winner && game) tellWin(service, winner, game, anyOf(prizes) ?? 0)
    },
  )

  control.add({
    area: 'Games',
    label: 'Games off or on',
    fields: () => ({ kind: ['casino', 'fun'] as const, isOff: true }),
    run: ({ kind, isOff }) => switchGames(service, kind, isOff),
  })
  control.add({
    area: 'Games',
    label: 'A failing page among the games',
    fields: () => ({ page: faultNames, isForRoom: true }),
    run({ page, isForRoom }) {
      const failing = failingGame(page, isForRoom)
      // Takes the place of an entry with the same id, so pressing twice leaves one, at the end of
      // the list.
      db.games.games = [...db.games.games.filter(({ gameId }) => gameId !== failing.gameId), failing]
    },
  })
  control.add({
    area: 'Games',
    label: 'Casino games for somebody',
    fields: () => ({ allowed: names }),
    // Null leaves it to their level; true and false decide regardless of it.
    runFor: (user, { allowed }) => allowCasino(service, user, rights[allowed]),
  })
  control.add({
    area: 'Games',
    label: 'Win in a game',
    fields: () => ({ game: sampleGames.map(({ label }) => label), coins: 5000, times: 1 }),
    runFor(user, { game: name, coins, times }) {
      const game = sampleGames.find(({ label }) => label === name) ?? refuse('NO_GAME', `There is no game "${name}".`)
      // Told one by one, so 3 times 5000 are three wins, not one of 15000.
      for (let i = 0; i < times; i++) tellWin(service, user, game, coins)
    },
  })
}
