import type { CoinBundle, CustomCoinRate } from '../dealer'
import { clean, coinsFor } from './beans'

/** Prices of any number of coins are rounded up to the next ten-thousandth of a bean. */
const STEPS = 10_000

/** What a bundle costs, in beans. */
export const bundlePrice = ({ priceUSD, discountPercent }: Pick<CoinBundle, 'priceUSD' | 'discountPercent'>): number =>
  clean((priceUSD || 0) * (1 - (discountPercent || 0) / 100))

type Rate = Pick<CustomCoinRate, 'unitUSD' | 'maxCoins'>

/** What any number of coins costs, in beans. */
export const customPrice = (coins: number, rate: Rate | null | undefined): number =>
  Math.ceil(clean(coins * (rate?.unitUSD || 0) * STEPS)) / STEPS

/** As many coins as so many beans pay for. */
export function mostCoins(beans: number, rate: Rate | null | undefined): number {
  const { maxCoins, unitUSD = 0 } = rate ?? {}
  // What is left behind the last step pays for nothing.
  const spendable = Math.floor(clean(beans * STEPS)) / STEPS
  return Math.max(0, Math.min(coinsFor(spendable, unitUSD), maxCoins ?? Number.POSITIVE_INFINITY))
}

/** The currency somebody reads in: what a coin costs in dollars, and its units for one dollar. 1 for dollars. */
type SellCurrency = { coinToUSD: number; sellRate: number }

export const coinsToMoney = (coins: number, { coinToUSD, sellRate }: SellCurrency): number =>
  clean(coins * coinToUSD * sellRate)

export const moneyToCoins = (money: number, { coinToUSD, sellRate }: SellCurrency): number =>
  coinsFor(money / sellRate, coinToUSD)

/** Whoever has just the price can pay it. */
export const covers = (balance: number, price: number): boolean => clean(balance) >= clean(price)
