/// <reference types="node" />
import { existsSync } from 'node:fs'
import { expect, test } from 'vitest'
import { entrancePack, packArt } from '@/features/mall/vip/entrancePack'
import { tierPlaqueSlot, typeBadge } from '@/features/relations/relationArt'

/** People have paid for them, and a missing picture shows as nothing at all. */
test('everything that people wear or are greeted with has been drawn', () => {
  const ribbons = [1, 2, 3, 4, 5].flatMap((vip) => Object.values(packArt(entrancePack(vip, 0))))
  const badges = ['', 'bestie', 'confidant', 'couple'].map(typeBadge)
  const slots = ['guardian_band_gold', ...[1, 6, 7, 8, 9, 10].map(tierPlaqueSlot)]
  const all = new Set([...ribbons, ...badges, ...slots.map((slot) => `server/art/pairs/${slot}.webp`)])
  expect(all.size).toBe(26)
  expect([...all].filter((path) => !existsSync(path))).toEqual([])
})
