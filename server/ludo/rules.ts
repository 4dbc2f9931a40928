import type { LudoMode } from '@protocol/ludo'
import type { LudoColor } from '@protocol/rules/ludoBoard'

export type Rules = {
  /** Until their first capture pieces pass their lane and go round again. */
  isLaneLocked: boolean
  /** Else people play on until one is left. */
  endsWithFirst: boolean
  /** Those who sit across from each other win together. */
  areTeams: boolean
}

export const rulesOf = (mode: LudoMode): Rules => ({
  isLaneLocked: mode === 1,
  endsWithFirst: mode === 1,
  areTeams: false,
})

export const areRivals = ({ areTeams }: Rules, one: LudoColor, other: LudoColor): boolean =>
  one !== other && !(areTeams && (one - other) % 2 === 0)
