import { expect, test } from 'vitest'
import { type Choice, customProblem, firstWay, payWays, wayFor } from './restock'

const starter: Choice = { bundle: { _id: 'starter', coins: 100_000, priceUSD: 10, discountPercent: 20 } }
const rate = { enabled: true, unitUSD: 0.0001, minCoins: 1000, maxCoins: 50_000 }

test.each<[string, choice: Choice, own: number, agency: number | null, ways: string]>([
  ['exactly its price', starter, 8, null, 'usd manual'],
  ['too little', starter, 7.9999, null, 'manual'],
  ['the agency has it', starter, 1, 20, 'agency manual'],
  ['single coins', { coins: 20_000, rate }, 2, 20, 'usd agency'],
])('%s', (_case, choice, own, agency, ways) => {
  const open = payWays(choice, { own, agency }).filter(({ isEnough }) => isEnough)
  expect(open.map(({ method }) => method).join(' ')).toBe(ways)
})

test('a way chosen for something cheaper no longer counts', () => {
  const purses = { own: 8, agency: null }
  expect(wayFor(starter, purses, 'usd')).toBe('usd')
  expect(wayFor({ bundle: { _id: 'pro', priceUSD: 100 } }, purses, 'usd')).toBeUndefined()
})

test('coins by number are paid from the first purse that has enough', () =>
  expect(firstWay({ coins: 20_000, rate }, { own: 1, agency: 20 })).toBe('agency'))

test.each([
  [999, 'customMin'],
  [1000, undefined],
  [50_001, 'customMax'],
  [30_000, undefined],
  [30_001, 'customInsufficient'],
])('%d coins: %s', (coins, problem) => expect(customProblem(coins, rate, { own: 3, agency: 1 })).toBe(problem))
