import type { SessionUser } from '../auth'

/** The higher of somebody's two levels: some rights hang on it. Some answers hold them as texts. */
export const highestLevel = ({ levelInfo }: Pick<SessionUser, 'levelInfo'>): number =>
  Math.max(Number(levelInfo?.wealthLevel) || 0, Number(levelInfo?.charmingLevel) || 0)
