import type { SessionUser } from '@protocol/auth'
import type { GameCategory } from '@protocol/games'
import { highestLevel } from '@protocol/rules/highestLevel'

export type Player = Partial<Pick<SessionUser, 'gamesEnabled' | 'levelInfo'>> | null | undefined

export type GameRules = {
  /** Games of this kind are switched off. */
  isBlocked: (kind: GameCategory) => boolean
  /** As the service's settings have it. */
  unlockLevel: unknown
}

/** Casino games open at a level, unless the staff have allowed or forbidden them. */
export function mayPlay(kind: GameCategory, player: Player, { isBlocked, unlockLevel }: GameRules): boolean {
  if (isBlocked(kind)) return false
  const needed = typeof unlockLevel === 'number' ? unlockLevel : 5
  const choice = player?.gamesEnabled
  return kind === 'fun' || (typeof choice === 'boolean' ? choice : highestLevel(player ?? {}) >= needed)
}
