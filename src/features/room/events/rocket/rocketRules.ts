import type { RocketState } from '@protocol/rocket'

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

/** The service writes them in Turkish, everywhere. */
export const rulesFor = (rocket: RocketState | null): string[] => [
  "1. Odada gönderilen hediyeler oda roketine yakıt sağlar. Her roket seviyesinde en çok katkı sağlayan Roket MVP'si olur.",
  '2. Her Roket Patlamasında en çok katkı sağlayan 3 kişi garanti ödül alır. Diğer kullanıcılar rastgele roket ödülleri alabilir.',
  `3. Roket ${rocket?.maxLevel ?? 10} seviyelidir; bir seviye dolunca roket fırlar ve bir sonraki seviye başlar.`,
  `4. Her tur ${rocket?.roundHours ?? 12} saat sürer. Roket ilerlemesi her gün ${resetTimes(rocket?.roundHours, rocket?.resetHourUtc)} (TSİ) saatlerinde sıfırlanır.`,
  ...(rocket?.rewardsEnabled === false ? ['Ödül dağıtımı şu an kapalı.'] : []),
]
