import { expect, test } from 'vitest'
import { prizesOf } from './ludoPrizes'

test.each([
  [100, 2, 0.05, [100], 190, [190]],
  [1000, 1, 0.07, [], 930, [930]],
  [105, 4, 0.05, [70, 30], 399, [279, 119]],
  [0, 4, 0.05, [70, 30], 0, [0, 0]],
])('a fee of %i for %i players', (fee, players, rake, shares, pool, prizes) =>
  expect(prizesOf(fee, players, rake, shares)).toEqual({ pool, prizes }),
)
