import type { RocketState } from '@protocol/rocket'
import type { Translate } from '@/i18n/textTypes'

/** Turkish time is this far ahead of UTC. */
const TURKEY_HOURS = 3

/** "04:00, 16:00": when rounds begin, in Turkish time. */
export function resetTimes(roundHours?: number, resetHourUtc?: number): string {
  const every = Number(roundHours ?? 12)
  const first = (Number(resetHourUtc ?? 1) || 0) + TURKEY_HOURS
  // Shorter rounds than of an hour can only be a mistake.
  const count = every >= 1 ? Math.ceil(24 / every) : 1
  return Array.from({ length: count }, (_, round) => `${Math.floor(first + round * every) % 24}`.padStart(2, '0'))
    .sort()
    .map((hour) => `${hour}:00`)
    .join(', ')
}

export const rulesFor = (t: Translate<'liveRoom'>, rocket: RocketState | null): string[] => [
  t('rocket.rule1'),
  t('rocket.rule2'),
  t('rocket.rule3', { levels: rocket?.maxLevel ?? 10 }),
  t('rocket.rule4', { hours: rocket?.roundHours ?? 12, times: resetTimes(rocket?.roundHours, rocket?.resetHourUtc) }),
  ...(rocket?.rewardsEnabled === false ? [t('rocket.off')] : []),
]
