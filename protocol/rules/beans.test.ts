import { expect, test } from 'vitest'
import { beansFor, coinsFor } from './beans'

test.each([
  [125_000, 0.000084, 10.5],
  [3, 0.00008, 0.00024],
  [1, 0.000000004, 0],
])('%d diamonds at %d are %d beans', (diamonds, rate, beans) => expect(beansFor(diamonds, rate)).toBe(beans))

test.each([
  [0.12, 0.00012, 1000],
  [0.06, 0.00012, 500],
  [0.3, 0.1, 3],
  [0.1199, 0.00012, 999],
  [5, 0, 0],
])('%d beans at %d a coin are %d coins', (beans, price, coins) => expect(coinsFor(beans, price)).toBe(coins))
