import type { StoreItem } from '@protocol/mall'
import { expect, test } from 'vitest'
import { hasRunOut, isUsable } from './holdings'

const now = Date.parse('2026-03-05T12:00Z')

test.each<[string, Partial<StoreItem>, 'usable' | 'over' | 'neither']>([
  ['free ones, whatever was once', { isFree: true, ownership: { expiresAt: '2026-03-01T00:00Z' } }, 'usable'],
  ['bought for ever', { ownership: { isOwned: true, expiresAt: null } }, 'usable'],
  ['bought, and still lasting', { ownership: { isOwned: true, expiresAt: '2026-03-05T12:01Z' } }, 'usable'],
  ['run out, though it counts as owned', { ownership: { isOwned: true, expiresAt: '2026-03-05T12:00Z' } }, 'over'],
  ['without a word on its end', { ownership: { isOwned: true } }, 'neither'],
  ['with an end that is no time', { ownership: { isOwned: true, expiresAt: 'soon' } }, 'neither'],
  ['never bought', { ownership: { isOwned: false, expiresAt: null } }, 'neither'],
  ['without a record of it', {}, 'neither'],
])('%s', (_case, fields, expected) => {
  const item: StoreItem = { _id: 'night', type: 'theme', ...fields }
  expect([isUsable(item, now), hasRunOut(item, now)]).toEqual([expected === 'usable', expected === 'over'])
})
