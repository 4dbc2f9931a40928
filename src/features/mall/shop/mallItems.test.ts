import type { InventoryItem, StoreItem } from '@protocol/mall'
import { expect, test } from 'vitest'
import { i18n } from '@/i18n/i18n'
import { inventoryCards, lastEnd, storeCards, termOf } from './mallItems'

const now = Date.parse('2026-03-05T12:00Z')
const past = '2026-03-05T11:59Z'
const future = '2026-03-05T12:01Z'

const laurel: StoreItem = {
  _id: 'laurel',
  type: 'frame',
  coinPrice: 300,
  ownership: { isOwned: true, expiresAt: null },
}
const copy = (_id: string, more: Partial<InventoryItem> = {}): InventoryItem => ({ _id, storeItem: laurel, ...more })
const worn = { isEquipped: true }

test.each<[string, StoreItem, InventoryItem[], object]>([
  ['the second copy is worn', laurel, [copy('1'), copy('2', worn)], { isEquipped: true, inventoryItemId: '2' }],
  ['the first copy is worn', laurel, [copy('1', worn), copy('2')], { isEquipped: true, inventoryItemId: '1' }],
  ['both are worn', laurel, [copy('1', worn), copy('2', worn)], { inventoryItemId: '2' }],
  ['none is worn', laurel, [copy('1'), copy('2')], { isEquipped: false, inventoryItemId: '1' }],
  ['owned without a copy', laurel, [], { isOwned: true, inventoryItemId: null }],
  [
    'run out while it was worn',
    { ...laurel, ownership: { isOwned: true, isEquipped: true, expiresAt: past } },
    [copy('1', { ...worn, expiresAt: past })],
    { isOwned: false, isEquipped: false, inventoryItemId: null },
  ],
  [
    'one copy has run out, another lasts',
    { ...laurel, ownership: { isOwned: true, isEquipped: true, expiresAt: past } },
    [copy('1', { ...worn, expiresAt: past }), copy('2', { expiresAt: future })],
    { isOwned: true, isEquipped: false, inventoryItemId: '2' },
  ],
  ['without a record', { _id: 'laurel', type: 'frame' }, [], { isOwned: false, isEquipped: false }],
])('in the shop: %s', (_case, item, inventory, expected) => {
  expect(storeCards([item], inventory, now)).toMatchObject([{ _id: 'laurel', ownership: expected }])
})

test('My Items begin with what came with VIP, and leave out what is free, what has run out and what is nothing', () => {
  const vipAsset = { imageUrl: 'vip.webp' }
  const inventory: InventoryItem[] = [
    copy('1'),
    { _id: 'vip', vipAsset, expiresAt: future },
    { _id: 'old vip', vipAsset, expiresAt: past },
    { _id: 'nothing' },
    { _id: 'free', storeItem: { _id: 'ring', type: 'frame', isFree: true }, isEquipped: true },
    copy('2', worn),
  ]
  expect(inventoryCards(inventory, 'frame', 'VIP Frame', now)).toMatchObject([
    { _id: 'vip', name: 'VIP Frame', ownership: { isOwned: true, inventoryItemId: 'vip' } },
    { _id: 'laurel', ownership: { isEquipped: true, inventoryItemId: '2' } },
  ])
})

test('cards change only when something ends', () => {
  const holdings = [{ expiresAt: past }, { expiresAt: future }, { expiresAt: null }, { expiresAt: 'soon' }, undefined]
  expect(lastEnd(holdings, now)).toBe(Date.parse(past))
  expect(lastEnd(holdings, now + 30_000)).toBe(Date.parse(past))
  expect(lastEnd(holdings, now + 60_000)).toBe(Date.parse(future))
})

test.each<[string, StoreItem['ownership'], string]>([
  ['for sale', {}, '30 days'],
  ['that ends soon', { isOwned: true, expiresAt: '2026-03-05T13:30Z' }, '1h 30m'],
  ['that ends tomorrow', { isOwned: true, expiresAt: '2026-03-06T12:00Z' }, '1 day'],
  ['for good', { isOwned: true, expiresAt: null }, ''],
  ['without a word of its end', { isOwned: true }, '30 days'],
])('a frame %s says how long it lasts', (_case, ownership, term) => {
  expect(termOf({ ...laurel, validityDays: 30, ownership }, now, i18n.bind('screens'))).toBe(term)
})
