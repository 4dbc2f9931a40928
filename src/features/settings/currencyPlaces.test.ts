import { expect, test } from 'vitest'
import { i18n } from '@/i18n/i18n'
import { currencyPlaces } from './currencyPlaces'

test('each currency stands for its place, whatever the service has sent between them', () => {
  const sent = [
    { code: 'USD', name: 'US Dollar' },
    { code: 'TRY', name: 'Turkish Lira' },
    null,
    { name: 'Without a code' },
    { code: 'JPY', name: 'Japanese Yen' },
    { code: '1XA' },
    { code: 'TRY', name: 'Once more' },
    { code: 'TRX', name: 'Of the same region' },
  ]
  const rows = [...currencyPlaces(sent, i18n.bind('screens'))].map(
    ([code, { flag, name }]) => `${code} ${flag} ${name}`,
  )
  expect(rows).toEqual(['USD 🌍 International', 'TRY 🇹🇷 Türkiye', 'JPY 🇯🇵 Japanese Yen', '1XA 🏳️ 1XA', 'TRX 🇹🇷 Türkiye'])
})
