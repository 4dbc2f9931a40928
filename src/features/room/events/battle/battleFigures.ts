import type { ActiveBattle } from './battleState'

/** What the red team has of all points, from 0 to 1. Half of them while there are none. */
export function redShareOf({ redPK, bluePK }: Pick<ActiveBattle, 'redPK' | 'bluePK'>): number {
  const total = redPK + bluePK
  return total > 0 ? redPK / total : 0.5
}

/** Never more than the battle lasts: a countdown in whole seconds would begin one too high. Null when its end is unknown. */
export function secondsLeftOf({ endsAt, duration }: Pick<ActiveBattle, 'endsAt' | 'duration'>, now: number) {
  const ms = Date.parse(endsAt) - now
  return Number.isNaN(ms) ? null : Math.min(duration, Math.max(0, Math.ceil(ms / 1000)))
}
