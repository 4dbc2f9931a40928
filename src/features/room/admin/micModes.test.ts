import { expect, test } from 'vitest'
import { getRowDistribution, micModesFor } from './micModes'

test('every room has as many dots as seats, and only agencies get the largest', () => {
  const modes = micModesFor(['agency_owner'])
  for (const mode of modes) expect(getRowDistribution(mode).reduce((sum, dots) => sum + dots)).toBe(mode.count)
  expect(modes.at(-1)?.count).toBe(30)
  expect(micModesFor(null).map(({ count }) => count)).toEqual([2, 5, 8, 9, 10, 12, 15, 20])
})
