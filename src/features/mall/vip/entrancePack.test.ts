import { expect, test } from 'vitest'
import { entrancePack } from './entrancePack'

test.each<[vip: number, wealth: number, pack: string]>([
  [0, 0, 'gold'],
  [1, 9, 'gold'],
  [2, 9, 'platinum'],
  [3, 5, 'diamond'],
  [0, 27, 'diamond'],
  [4, 45, 'supreme'],
  [9, 0, 'supreme'],
  [Number.NaN, 30, 'glory'],
])('VIP %s with wealth %s: %s', (vip, wealth, pack) => expect(entrancePack(vip, wealth)).toBe(pack))
