import { expect, test } from 'vitest'
import { addTo, type Contribution, topOf } from './topSenders'

const gift = (senderId: string, amount?: number): Contribution => ({ senderId, amount })

test.each<[string, Contribution[], string[]]>([
  ['two small gifts beat a large one', [gift('ana', 5), gift('ben', 7), gift('ana', 5)], ['ana 10', 'ben 7']],
  ['a gift without an amount counts 1', [gift('ana'), gift('ana', 0)], ['ana 2']],
  [
    'of equals, the fourth stays out until they pass somebody',
    [gift('ana', 3), gift('ben', 3), gift('can', 3), gift('dora', 3)],
    ['ana 3', 'ben 3', 'can 3'],
  ],
])('%s', (_name, gifts, expected) => {
  expect(topOf(gifts.reduce(addTo, [])).map(({ senderId, total }) => `${senderId} ${total}`)).toEqual(expected)
})

test('the picture is that of the latest gift', () => {
  const gifts = [
    { senderId: 'ana', senderAvatar: 'old.webp' },
    { senderId: 'ana', senderAvatar: 'new.webp' },
  ]
  expect(gifts.reduce(addTo, [])[0]).toMatchObject({ senderAvatar: 'new.webp', total: 2 })
})
