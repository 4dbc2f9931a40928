import type { SpecialIdPrice } from '@protocol/specialIds'
import { grouped } from '@/core/numbers'
import { knownNumber } from '@/core/records'
import { msOf } from '@/core/times'
import type { Question } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'

export function fmtDays(days: number | undefined): string {
  const count = knownNumber(days)
  if (count === undefined) return '—'
  return count === 0 ? 'Kalıcı' : `${count} gün`
}

/** When somebody's own ID ends. */
export const fmtEnd = (expiresAt?: string): string =>
  expiresAt ? `Bitiş: ${new Date(msOf(expiresAt)).toLocaleDateString('tr-TR')}` : 'Kalıcı'

/** Asked of whoever can't pay for an ID. */
export const shortOfCoins = (required?: number): Question => ({
  title: 'Yetersiz coin',
  message: `${grouped(required)} coin gerekli.`,
  icon: 'close-circle-outline',
  iconColor: colors.error,
  yes: 'Coin Yükle',
  no: 'Vazgeç',
})

/** What the cheapest way to an ID costs. */
export const lowestPrice = (prices: readonly SpecialIdPrice[] = []): number =>
  Math.min(...prices.map(({ coins }) => coins))
