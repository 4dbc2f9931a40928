import type { GamesConfig } from '@protocol/games'
import type { Area } from '../core/service'

declare module '../core/db' {
  interface Db {
    games: Required<GamesConfig>
  }
}

/** Which games there are, and whether they may be played. */
export const area: Area = ({ control, db, push, route, seed }) => {
  seed('games', () => ({ gamesOff: false, funOff: false, games: [] }))
  route('GET /games/config', () => db.games)

  control.add({
    area: 'News',
    label: 'Games off or on',
    fields: () => ({ kind: ['casino', 'fun'] as const, isOff: true }),
    run({ kind, isOff }) {
      db.games[kind === 'fun' ? 'funOff' : 'gamesOff'] = isOff
      push.toAll('games:access', { kind, disabled: isOff })
    },
  })
}
