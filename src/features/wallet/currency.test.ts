import { expect, test } from 'vitest'
import { currencyFlag, currencyTexts, formatUSD } from './currency'

const currencies = [
  { code: 'TRY', symbol: '₺', rate: 34.5, sellRate: 40 },
  { code: 'JPY', rate: 100 },
  { code: 'EUR', symbol: '€', rate: 0 },
]
const texts = (currency: string) => currencyTexts(currency, { fiatCurrencies: currencies }, 'Beans')

test.each<[unknown, string, number | undefined, string]>([
  [12.345, 'USD', undefined, '$12.35'],
  [5, '', 10, '$5.00000000'],
  [5, 'USD', -3, '$5'],
  [12.345, 'TRY', undefined, '₺425'],
  [12.345, 'TRY', 2, '₺425.90'],
  [2.5, 'JPY', undefined, '250 JPY'],
  ['odd', 'TRY', undefined, '₺0'],
  [1234, 'EUR', undefined, '$1234.00'],
  [1, 'XXX', undefined, '$1.00'],
])('%s dollars in "%s" with %s digits: %s', (usd, code, digits, text) => {
  expect(formatUSD(usd, code, currencies, digits)).toBe(text)
})

test.each([
  ['TRY', '425 Beans 🇹🇷', '493 Beans 🇹🇷'],
  ['JPY', '1,234 Beans 🇯🇵', '1,234 Beans 🇯🇵'],
  ['USD', '12.35 Beans 🌍', '12.35 Beans 🌍'],
  // Ten dollars never read as ten of something else.
  ['EUR', '12.35 Beans 🌍', '12.35 Beans 🌍'],
])('12.345 beans in %s: %s, as a price of coins %s', (currency, buying, selling) => {
  const { formatBeans, formatBeansSell } = texts(currency)
  expect([formatBeans(12.345), formatBeansSell(12.345)]).toEqual([buying, selling])
})

test.each([
  ['TRY', '₺2.00'],
  ['JPY', '4.99 JPY'],
  ['EUR', '$0.05'],
])('what 416 coins cost in %s: %s', (currency, price) => expect(texts(currency).formatPrice(0.04992)).toBe(price))

test('settings without rates leave dollars', () => {
  for (const exchange of [null, {}, { fiatCurrencies: 'none', coinToUSD: 'x' }]) {
    expect(currencyTexts('TRY', exchange, '')).toMatchObject({ isUSD: true, coinToUSD: 0.00012, buyRate: 1 })
  }
})

test.each([
  ['usd', '🇺🇸'],
  [undefined, '🇺🇸'],
  ['EUR', '🇪🇺'],
  ['x', '🏳️'],
  ['1A', '🏳️'],
])('the flag of %s is %s', (code, flag) => expect(currencyFlag(code)).toBe(flag))
