import type { SpecialIdPrice } from '@protocol/specialIds'
import { grouped } from '@/core/numbers'
import { knownNumber } from '@/core/records'
import { dayText } from '@/core/times'
import { i18n } from '@/i18n/i18n'
import type { Translate } from '@/i18n/textTypes'
import type { Question } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'

type Words = Translate<'screens'>

export function fmtDays(t: Words, days: number | undefined): string {
  const count = knownNumber(days)
  if (count === undefined) return '—'
  return count === 0 ? t('specialId.forGood') : t('mall.days', { count })
}

/** When somebody's own ID ends. */
export const fmtEnd = (t: Words, expiresAt?: string): string =>
  expiresAt ? t('specialId.ends', { date: dayText(expiresAt) }) : t('specialId.forGood')

/** Asked of whoever can't pay for an ID. */
export function shortOfCoins(required?: number): Question {
  const t = i18n.bind('screens')
  return {
    title: t('mall.insufficientCoins'),
    message: t('specialId.coinsNeeded', { coins: grouped(required) }),
    icon: 'close-circle-outline',
    iconColor: colors.error,
    yes: t('mall.recharge'),
    no: t('specialId.cancel'),
  }
}

/** What the cheapest way to an ID costs. */
export const lowestPrice = (prices: readonly SpecialIdPrice[] = []): number =>
  Math.min(...prices.map(({ coins }) => coins))
