import type { SessionUser } from '@protocol/auth'
import type { GameCategory } from '@protocol/games'
import { createHook } from '../core/hook'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'

const switched = createHook<{ kind: GameCategory; isOff: boolean }>()

/** For whatever runs and has to end with it. */
export const onGamesSwitched = switched.on

/** Games for coins are for people whom the service lets. */
export function checkCasino({ games, ludo }: Service['db'], { _id, gamesEnabled }: SessionUser): void {
  if (games.gamesOff || gamesEnabled === false) refuse('GAMES_OFF', 'Casino games are switched off.')
  if (ludo.held.has(_id)) refuse('FINANCE_HOLD', 'Their coins are held.')
}

export function switchGames(service: Service, kind: GameCategory, isOff: boolean): void {
  const { db, push } = service
  db.games[kind === 'fun' ? 'funOff' : 'gamesOff'] = isOff
  push.toAll('games:access', { kind, disabled: isOff })
  switched.tell(service, { kind, isOff })
}
