import { useAppSettings } from '@/core/appSettings'
import { AppEvents } from '@/core/buses'
import { definePreference, usePreference } from '@/core/preferences'
import { useText } from '@/i18n/useText'
import { currencyTexts, DEFAULT_CURRENCY } from './currency'

export const DISPLAY_CURRENCY_KEY = 'pref:displayCurrency'

const displayCurrency = definePreference(DISPLAY_CURRENCY_KEY, DEFAULT_CURRENCY, {
  read: (text) => text || undefined,
  write: (code) => code,
})

export const setDisplayCurrencyPref = (code?: string): Promise<void> => displayCurrency.set(code || DEFAULT_CURRENCY)

/** The currency in which amounts show, and what writes them. A new choice changes every amount at once. */
export function useCurrency() {
  const { settings } = useAppSettings()
  const beansLabel = useText('common')('labels.beans')
  const [currency] = usePreference(displayCurrency)
  return { currency, ...currencyTexts(currency, settings?.exchange, beansLabel), setCurrency }
}

async function setCurrency(code?: string): Promise<void> {
  await setDisplayCurrencyPref(code)
  AppEvents.emit('prefs_updated', { displayCurrency: displayCurrency.now() })
}
