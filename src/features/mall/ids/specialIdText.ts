import type { SpecialIdPrice } from '@protocol/specialIds'
import { grouped } from '@/core/numbers'
import type { Question } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'

/** "12.500" */
export const fmtCoins = (coins?: number): string => grouped(coins, 'tr-TR')

export const fmtDays = (days: number): string => (days === 0 ? 'Kalıcı' : `${days} gün`)

/** When somebody's own ID ends. */
export const fmtEnd = (expiresAt?: string): string =>
  expiresAt ? `Bitiş: ${new Date(expiresAt).toLocaleDateString('tr-TR')}` : 'Kalıcı'

/** Asked of whoever can't pay for an ID. */
export const shortOfCoins = (required?: number): Question => ({
  title: 'Yetersiz coin',
  message: `${fmtCoins(required)} coin gerekli.`,
  icon: 'close-circle-outline',
  iconColor: colors.error,
  yes: 'Coin Yükle',
  no: 'Vazgeç',
})

/** What the cheapest way to an ID costs. */
export const lowestPrice = (prices: readonly SpecialIdPrice[] | undefined): number =>
  prices?.length ? Math.min(...prices.map(({ coins }) => coins)) : 0
