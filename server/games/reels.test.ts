/*
 * Checks what reels pay, by fixed cases and by counting every possible spin instead of drawing at
 * random.
 */
import { expect, test } from 'vitest'
import { payOf, reel, reelsFor } from './reels'

test.each([
  ['three of a kind', [2, 2, 2], 20],
  ['two of the commonest', [0, 3, 0], 1],
  ['two of another', [3, 3, 0], 0],
  ['nothing equal', [0, 1, 2], 0],
])('%s', (_name, reels, pay) => expect(payOf(reels)).toBe(pay))

// 21 places on each reel give 9261 spins; together they bring 8508 coins, about 0.92 for one.
test('in the long run the machine keeps a little', () => {
  const all = reel.flatMap((one) => reel.flatMap((two) => reel.map((three) => payOf([one, two, three]))))
  const back = all.reduce((sum, pay) => sum + pay, 0) / all.length
  expect(back).toBeGreaterThan(0.85)
  expect(back).toBeLessThan(0.97)
})

test('planned wins show reels that can bring them', () => {
  expect([0, 1, 8, 50, 9000].map((pay) => payOf(reelsFor(pay)))).toEqual([0, 8, 8, 40, 500])
})
