import { existsSync } from 'node:fs'
import { expect, test } from 'vitest'
import { giftTabs } from '../../../server/mall/sampleGifts'

/** An effect that isn't there ends at once, and people have paid for it. */
test('every effect that the sample gifts name has been drawn', () => {
  const effects = Object.values(giftTabs).flatMap((gifts) => gifts.flatMap(({ animationUrl }) => animationUrl ?? []))
  expect(new Set(effects).size).toBe(12)
  expect(effects.filter((path) => !existsSync(`server${path}`))).toEqual([])
})
