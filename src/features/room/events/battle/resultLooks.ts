/*
 * Sorts a battle result into one of four outcomes and holds the colours, icon and text keys for
 * each. What `outcomeOf` returns is a key of `outcomes`, so a card can look up its whole
 * appearance without further cases.
 */
import type { BattleResult } from '@protocol/battles'
import { colors, palette } from '@/ui/theme'
import { teamColors } from '../../seats/BattleRing'

/** A battle that was called off has no winner, whatever its result says. */
export function outcomeOf({ winner, reason }: BattleResult): 'cancelled' | 'red' | 'blue' | 'draw' {
  // Has to come before the winner is read: a result with winner `red` and reason `cancelled` gives
  // `cancelled`, not `red`.
  if (reason === 'cancelled') return 'cancelled'
  // Any other value, a missing one too, counts as a draw.
  return winner === 'red' || winner === 'blue' ? winner : 'draw'
}

/** Of the winning side. */
export const winnersLight = { red: '#fca5a5', blue: '#93c5fd' }

/**
 * Needs an entry for whatever `outcomeOf` can return. `above` and `title` are keys for the
 * translations, not words to show.
 */
export const outcomes = {
  cancelled: {
    banner: ['#374151', '#1f2937'],
    icon: 'close-circle-outline',
    iconColor: colors.textMuted,
    color: colors.textSecondary,
    above: 'teamBattle.battle',
    title: 'teamBattle.cancelled',
    bar: colors.border,
  },
  red: {
    banner: ['#7f1d1d', '#450a0a'],
    icon: 'shield',
    iconColor: winnersLight.red,
    color: winnersLight.red,
    above: 'teamBattle.winner',
    title: 'teamBattle.redTeamWin',
    bar: teamColors.red,
  },
  blue: {
    banner: ['#1e3a8a', '#172554'],
    icon: 'shield',
    iconColor: winnersLight.blue,
    color: winnersLight.blue,
    above: 'teamBattle.winner',
    title: 'teamBattle.blueTeamWin',
    bar: teamColors.blue,
  },
  draw: {
    banner: ['#78511a', '#3f2a0c'],
    icon: 'handshake',
    iconColor: palette.gold.light,
    color: palette.gold.light,
    above: 'teamBattle.itsA',
    title: 'teamBattle.draw',
    bar: colors.gold,
  },
} as const
