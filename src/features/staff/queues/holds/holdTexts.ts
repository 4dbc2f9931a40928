import type { DealerHold } from '@protocol/staffQueues'
import { fixed, grouped } from '@/core/numbers'
import { numberOf } from '@/core/records'
import { elapsed } from '@/core/times'
import { isolate } from '@/i18n/isolate'

/** Beans, as the staff write them. */
export const fmt = (beans: number | undefined): string => grouped(Number(fixed(beans, 2)), 'tr-TR')

export const who = (person: { username?: string; playerId?: string } | null | undefined): string =>
  person ? `${isolate(person.username || '—')} (${person.playerId || '—'})` : 'silinmiş hesap'

/** Why the dealer can't get anything: nobody would be able to use it. */
export function blockOf({ dealer }: DealerHold): string | undefined {
  if (!dealer) return undefined
  if (dealer.isBanned) return 'Banlı — onaylanamaz'
  return dealer.roles && !dealer.roles.includes('coindealer') ? 'Artık satıcı değil — onaylanamaz' : undefined
}

/** Accounts younger than this are what frauds use. */
const YOUNG_DAYS = 14

type Chip = { label: string; isWarning: boolean }

/** What speaks for the sender, and against them. */
export function senderFacts({ user, prior }: DealerHold): Chip[] {
  const days = user?.createdAt ? elapsed(user.createdAt).days : null
  const count = numberOf(prior?.count)
  return [
    ...(days === null ? [] : [{ label: `Hesap ${days} günlük`, isWarning: days < YOUNG_DAYS }]),
    ...(prior
      ? [
          {
            label: count ? `Önceki: ${count} gönderim · ${fmt(prior.usd)} fasulye` : 'İlk satıcı gönderimi',
            isWarning: count === 0,
          },
        ]
      : []),
    ...(user?.isBanned ? [{ label: 'Banlı', isWarning: true }] : []),
  ]
}
