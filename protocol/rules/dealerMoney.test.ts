import { expect, test } from 'vitest'
import { bundlePrice, coinsToMoney, covers, customPrice, moneyToCoins, mostCoins } from './dealerMoney'

const dollars = { coinToUSD: 0.00012, sellRate: 1 }
const liras = { coinToUSD: 0.00012, sellRate: 40 }

test.each<[string, number, number]>([
  ['a bundle less 20%', bundlePrice({ priceUSD: 10, discountPercent: 20 }), 8],
  ['the same without noise', bundlePrice({ priceUSD: 3, discountPercent: 20 }), 2.4],
  ['a bundle without a price', bundlePrice({}), 0],
  ['three coins, not a step more', customPrice(3, { unitUSD: 0.1 }), 0.3],
  ['parts of a step are rounded up', customPrice(7, { unitUSD: 0.00012 }), 0.0009],
  ['no rate, no price', customPrice(7, null), 0],
  ['all that 0.3 beans buy', mostCoins(0.3, { unitUSD: 0.1 }), 3],
  ['one coin less, since its price is rounded up', mostCoins(0.00105, { unitUSD: 0.00007 }), 14],
  ['no more than may be bought at once', mostCoins(2.5, { unitUSD: 0.0123, maxCoins: 150 }), 150],
  ['coins without a price', mostCoins(2.5, { unitUSD: 0, maxCoins: 150 }), 0],
  ['coins in dollars', coinsToMoney(500, dollars), 0.06],
  ['coins in liras', coinsToMoney(500, liras), 2.4],
  ['dollars in coins', moneyToCoins(0.1, dollars), 833],
  ['there and back', moneyToCoins(0.06, dollars), 500],
  ['liras in coins', moneyToCoins(2, liras), 416],
  ['there and back in liras', moneyToCoins(2.4, liras), 500],
])('%s', (_what, result, expected) => expect(result).toBe(expected))

test('whoever has just the price can pay it, and nobody with less', () => {
  expect(covers(2.4, 3 * 0.8)).toBe(true)
  expect(covers(2.3999, 2.4)).toBe(false)
})

test('what most coins cost is always there, and one more never is', () => {
  for (const unitUSD of [0.000096, 0.0001, 0.00007, 0.0123, 0.1]) {
    for (let beans = 0.0003; beans < 40; beans *= 1.7) {
      const coins = mostCoins(beans, { unitUSD })
      expect(covers(beans, customPrice(coins, { unitUSD }))).toBe(true)
      expect(covers(beans, customPrice(coins + 1, { unitUSD }))).toBe(false)
    }
  }
})
