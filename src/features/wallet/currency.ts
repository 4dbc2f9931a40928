import type { FiatCurrency } from '@protocol/settings'
import { fixed, grouped, groupedFixed, truncated } from '@/core/numbers'
import { numberOf, recordsIn } from '@/core/records'

export const DEFAULT_CURRENCY = 'USD'

const dollars: FiatCurrency = { code: DEFAULT_CURRENCY, symbol: '$', rate: 1 }

/** What one coin is worth while the service doesn't say. */
const COIN_TO_USD = 0.00012

/** The first two letters of a currency are those of its country. */
export const currencyRegion = (code?: string | null): string => (code || DEFAULT_CURRENCY).slice(0, 2).toUpperCase()

const INDICATOR_A = 0x1f1e6

export function currencyFlag(code?: string | null): string {
  const region = currencyRegion(code)
  if (!/^[A-Z]{2}$/.test(region)) return '\u{1F3F3}\uFE0F'
  return String.fromCodePoint(...[...region].map((letter) => INDICATOR_A + letter.charCodeAt(0) - 65))
}

type Exchange = { fiatCurrencies?: unknown; coinToUSD?: unknown } | null | undefined

const above0 = (value: unknown): number | undefined => (Number(value) > 0 ? Number(value) : undefined)
const clamp = (digits: number) => Math.min(8, Math.max(0, digits))

const entriesOf = (exchange: Exchange) => recordsIn(exchange?.fiatCurrencies) as FiatCurrency[]

/** A currency that can be reckoned with. Undefined for dollars, and while there is no rate. */
const usable = (code: string, currencies: readonly FiatCurrency[]) =>
  code && code !== DEFAULT_CURRENCY ? currencies.find((entry) => entry?.code === code && above0(entry.rate)) : undefined

/** An amount of dollars as money of this currency. Without `digits`, dollars have two and all others none. */
export function formatUSD(usd: unknown, code: string, currencies: readonly FiatCurrency[], digits?: number): string {
  const entry = usable(code, currencies)
  if (!entry) return `$${fixed(numberOf(usd), clamp(digits ?? 2))}`

  const local = numberOf(usd) * numberOf(entry.rate)
  const number = digits === undefined ? grouped(truncated(local)) : groupedFixed(local, clamp(digits))
  return entry.symbol ? entry.symbol + number : `${number} ${entry.code}`
}

/** All that shows amounts in the chosen currency. Without a rate for it they show in dollars, under the dollars' sign. */
export function currencyTexts(currency: string, exchange: Exchange, beansLabel: string) {
  const entries = entriesOf(exchange)
  const entry = usable(currency, entries)
  const buyRate = above0(entry?.rate) ?? 1
  const sellRate = above0(entry?.sellRate) ?? buyRate
  const unitFlag = entry ? currencyFlag(currency) : '🌍'

  const beansNumber = (usd: unknown, digits?: number, sell = false) => {
    const local = numberOf(usd) * (sell ? sellRate : buyRate)
    if (digits === undefined && entry) return grouped(truncated(local))
    return groupedFixed(local, clamp(digits ?? 2))
  }

  return {
    currencies: [dollars, ...entries],
    isUSD: !entry,
    buyRate,
    /** For the price of coins that dealers sell. */
    sellRate,
    /** Such a price as money that changes hands: to the cent, under its own sign. */
    formatPrice: (usd: unknown) => formatUSD((numberOf(usd) * sellRate) / buyRate, currency, entries, 2),
    coinToUSD: above0(exchange?.coinToUSD) ?? COIN_TO_USD,
    beansLabel,
    unitFlag,
    formatMoney: (usd: unknown, digits?: number) => formatUSD(usd, currency, entries, digits),
    beansNumber,
    formatBeans: (usd: unknown, digits?: number) => `${beansNumber(usd, digits)} ${beansLabel} ${unitFlag}`,
    formatBeansSell: (usd: unknown, digits?: number) => `${beansNumber(usd, digits, true)} ${beansLabel} ${unitFlag}`,
  }
}
