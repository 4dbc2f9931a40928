import type { SessionUser } from '@protocol/auth'
import type { GameCategory } from '@protocol/games'
import type { Db } from './db'
import { createHook } from './hook'
import { refuse } from './refuse'
import type { Service } from './service'

declare module './db' {
  interface Db {
    /** What the staff have set for single people, by id, beside their `gamesEnabled`. */
    gameRules: { funOffFor: Set<string>; exemptFromLaw: Set<string> }
  }
}

const switched = createHook<{ kind: GameCategory; isOff: boolean }>()

/** For whatever runs and has to end with it. */
export const onGamesSwitched = switched.on

/** For everybody, or for this person alone. */
export const isGameOff = ({ gameRules, games }: Db, { _id, gamesEnabled }: SessionUser, kind: GameCategory): boolean =>
  kind === 'fun' ? games.funOff || gameRules.funOffFor.has(_id) : games.gamesOff || gamesEnabled === false

export function checkGames(db: Db, user: SessionUser, kind: GameCategory): void {
  if (isGameOff(db, user, kind)) refuse('GAMES_OFF', 'Games of this kind are switched off.')
}

/** Games for coins are for people whom the service lets. */
export function checkCasino(db: Db, user: SessionUser): void {
  checkGames(db, user, 'casino')
  if (db.ludo.held.has(user._id)) refuse('FINANCE_HOLD', 'Their coins are held.')
}

/** The staff's word on one person's casino games. Null: their level decides. */
export function allowCasino(service: Service, user: SessionUser, choice: boolean | null): void {
  user.gamesEnabled = choice ?? undefined
  tellOfAccess(service, user, 'casino')
}

export function allowFun(service: Service, user: SessionUser, isAllowed: boolean): void {
  const { funOffFor } = service.db.gameRules
  if (isAllowed) funOffFor.delete(user._id)
  else funOffFor.add(user._id)
  tellOfAccess(service, user, 'fun')
}

const tellOfAccess = ({ db, push }: Service, user: SessionUser, kind: GameCategory): void =>
  push.toUser(user._id, 'games:access', { kind, disabled: isGameOff(db, user, kind) })

export function switchGames(service: Service, kind: GameCategory, isOff: boolean): void {
  const { db, push } = service
  db.games[kind === 'fun' ? 'funOff' : 'gamesOff'] = isOff
  push.toAll('games:access', { kind, disabled: isOff })
  switched.tell(service, { kind, isOff })
}
