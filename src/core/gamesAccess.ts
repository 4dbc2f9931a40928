import type { GameCategory, GameServerEvents, GamesConfig } from '@protocol/games'
import { call } from './calls/call'
import { refreshUser } from './refreshUser'
import { createValueStore, useStoreValue } from './valueStore'

/** Games show until the server says otherwise. */
const blocked = { casino: createValueStore(false), fun: createValueStore(false) }

/** Whether games of this kind are switched off. */
export const gamesBlocked = (kind: GameCategory = 'casino'): boolean => blocked[kind].get()

export const useGamesBlocked = (kind: GameCategory = 'casino'): boolean => useStoreValue(blocked[kind])

/** Tells at once, also outside widgets. */
export function followGamesAccess(listener: () => void): void {
  for (const kind of [blocked.casino, blocked.fun]) kind.subscribe(listener)
}

/** Never fails: without an answer, what was known holds. */
export async function refreshGamesAccess(): Promise<void> {
  takeGamesAccess(await call('GET /games/config').catch(() => null))
}

/** For whoever has just asked by themselves. */
export function takeGamesAccess(config: GamesConfig | null | undefined): void {
  if (!config) return
  blocked.casino.set(config.gamesOff === true)
  blocked.fun.set(config.funOff === true)
}

/** Takes the news at once, and then all that the server knows. */
export function applyGamesAccessPush({ kind, disabled }: GameServerEvents['games:access'] = {}): void {
  if (typeof disabled === 'boolean') blocked[kind === 'fun' ? 'fun' : 'casino'].set(disabled)
  refreshGamesAccess()
  // The staff may have allowed or forbidden somebody their games by name.
  refreshUser()
}
