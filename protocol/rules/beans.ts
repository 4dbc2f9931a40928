/** Sums and products of decimals carry a little noise, which would take the last coin from somebody. */
export const clean = (amount: number): number => Number(amount.toPrecision(12))

/** Beans have six decimals at most. */
const MILLION = 1_000_000

/** What diamonds are worth; `rate`: beans for one. */
export const beansFor = (diamonds: number, rate: number): number =>
  Math.round(clean(diamonds * rate * MILLION)) / MILLION

/** Coins for an amount of beans; `coinToUSD`: the price of one. Parts of a coin are lost. */
export const coinsFor = (beans: number, coinToUSD: number): number =>
  coinToUSD > 0 ? Math.floor(clean(beans / coinToUSD)) : 0
