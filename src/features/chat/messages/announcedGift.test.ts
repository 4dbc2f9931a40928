import type { DirectMessage } from '@protocol/chat'
import { expect, test } from 'vitest'
import { isGiftOf } from './announcedGift'

const now = Date.UTC(2026, 0, 1, 12)
const rose = { giftId: 'rose', quantity: 3 }
const given: DirectMessage = {
  ...{ _id: '1', senderId: { _id: 'can' }, messageType: 'gift', giftData: rose, status: 'delivered' },
  sentAt: new Date(now - 2000).toISOString(),
}

test.each<[string, Partial<DirectMessage>, boolean]>([
  ['the one that the partner has just given', {}, true],
  ["the user's own", { senderId: 'ayse' }, false],
  ['one given yesterday', { sentAt: new Date(now - 86_400_000).toISOString() }, false],
  ['another one', { giftData: { ...rose, quantity: 1 } }, false],
  ['a text', { giftData: undefined }, false],
])('an announced gift and %s', (_name, part, isTheirs) => {
  expect(isGiftOf('can', [{ ...given, ...part }], { gift: rose, at: now })).toBe(isTheirs)
})
