import { recordsIn, textIn } from '@/core/records'
import { currencyFlag, currencyRegion, DEFAULT_CURRENCY } from '@/features/wallet/currency'
import type { Translate } from '@/i18n/textTypes'

type CurrencyPlace = { flag: string; name: string }

/** By their codes, the places whose money people can choose, in the service's order. Dollars stand for the world. */
export function currencyPlaces(currencies: unknown, t: Translate<'screens'>): Map<string, CurrencyPlace> {
  const places = new Map([[DEFAULT_CURRENCY, worldPlace(t)]])
  for (const currency of recordsIn(currencies)) {
    const code = textIn(currency, 'code')
    if (!code || places.has(code)) continue
    const name = t.named(`systemSettings.regions.${currencyRegion(code)}`, textIn(currency, 'name') ?? code)
    places.set(code, { flag: currencyFlag(code), name })
  }
  return places
}

export const worldPlace = (t: Translate<'screens'>): CurrencyPlace => ({
  flag: '🌍',
  name: t('systemSettings.regionIntl'),
})
