import type { GameCategory } from '@protocol/games'
import { createHook } from '../core/hook'
import type { Service } from '../core/service'

const switched = createHook<{ kind: GameCategory; isOff: boolean }>()

/** For whatever runs and has to end with it. */
export const onGamesSwitched = switched.on

export function switchGames(service: Service, kind: GameCategory, isOff: boolean): void {
  const { db, push } = service
  db.games[kind === 'fun' ? 'funOff' : 'gamesOff'] = isOff
  push.toAll('games:access', { kind, disabled: isOff })
  switched.tell(service, { kind, isOff })
}
