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

/** From which level on casino games are open. */
export const casinoLevel = (unlockLevel: unknown): number => (typeof unlockLevel === 'number' ? unlockLevel : 5)

/** Casino games open at a level, unless the staff have allowed or forbidden them. */
export function mayPlay(kind: GameCategory, player: Player, { isBlocked, unlockLevel }: GameRules): boolean {
  if (isBlocked(kind)) return false
  const choice = player?.gamesEnabled
  return (
    kind === 'fun' || (typeof choice === 'boolean' ? choice : highestLevel(player ?? {}) >= casinoLevel(unlockLevel))
  )
}
