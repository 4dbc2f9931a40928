import type { CoinBundle, CustomCoinRate } from '@protocol/dealer'
import { bundlePrice, covers, customPrice } from '@protocol/rules/dealerMoney'
import type { BeanSource } from '@protocol/wallet'

/** What is bought: a bundle, or any number of coins. */
export type Choice = { bundle: CoinBundle } | { coins: number; rate: CustomCoinRate }

export type PayMethod = 'usd' | 'agency' | 'manual'

/** Beans that could pay. No agency: null. */
export type Purses = { own: number; agency: number | null }

export const coinsIn = (choice: Choice): number => ('bundle' in choice ? (choice.bundle.coins ?? 0) : choice.coins)

export const priceOf = (choice: Choice): number =>
  'bundle' in choice ? bundlePrice(choice.bundle) : customPrice(choice.coins, choice.rate)

export const sourceOf = (method: PayMethod): BeanSource => (method === 'agency' ? 'agency' : 'personal')

export const balanceOf = (method: PayMethod, { own, agency }: Purses): number =>
  method === 'agency' ? (agency ?? 0) : own

/** The ways to pay for this, and whether each would do. A bank takes any price, but sells no single coins. */
export function payWays(choice: Choice, purses: Purses): { method: PayMethod; isEnough: boolean }[] {
  const price = priceOf(choice)
  return [
    { method: 'usd', isEnough: covers(purses.own, price) },
    ...(purses.agency === null ? [] : [{ method: 'agency' as const, isEnough: covers(purses.agency, price) }]),
    ...('bundle' in choice ? [{ method: 'manual' as const, isEnough: true }] : []),
  ]
}

export const firstWay = (choice: Choice, purses: Purses): PayMethod | undefined =>
  payWays(choice, purses).find(({ isEnough }) => isEnough)?.method

/** A way counts only while it can be taken for what is being bought now. */
export const wayFor = (choice: Choice, purses: Purses, wished: PayMethod | undefined): PayMethod | undefined =>
  payWays(choice, purses).find(({ method, isEnough }) => method === wished && isEnough)?.method

/** What is wrong with a typed number of coins. */
export function customProblem(
  coins: number,
  rate: CustomCoinRate,
  { own, agency }: Purses,
): 'customMin' | 'customMax' | 'customInsufficient' | undefined {
  if (coins < (rate.minCoins ?? 1)) return 'customMin'
  if (coins > (rate.maxCoins ?? Number.POSITIVE_INFINITY)) return 'customMax'
  return covers(Math.max(own, agency ?? 0), customPrice(coins, rate)) ? undefined : 'customInsufficient'
}
