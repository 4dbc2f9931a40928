/*
 * Checks that `normalizeBoard` turns odd answers into rows and an own place that can be drawn,
 * instead of throwing.
 */
import { expect, test } from 'vitest'
import { normalizeBoard } from './boardRows'

const rowsOf = (top: unknown) => normalizeBoard('coins', 'daily', { top }).top

test('rows that are odd stop nothing', () => {
  // A rank of null becomes 0, while a row without one gets its position, here 2. A blank name
  // turns into `User`, an unknown type into `user`, and the null row is dropped.
  const top = [
    { id: 7, name: ' ', value: '1250', rank: null, wealthLevel: '12', isLive: 1 },
    { type: 'pair', relationshipId: 'r1', fromUser: { id: 'a', name: 'Ayşe' }, toUser: null, value: {} },
    null,
    { id: 'x', rank: '3', type: 'planet' },
  ]
  expect(
    rowsOf(top).map(({ key, rank, type, value, person, pair }) => [
      key,
      rank,
      type,
      value,
      person.name,
      pair.map((one) => one?.name),
    ]),
  ).toEqual([
    ['7', 0, 'user', 1250, 'User', [undefined, undefined]],
    ['r1', 2, 'pair', 0, 'User', ['Ayşe', undefined]],
    ['x', 3, 'user', 0, 'User', [undefined, undefined]],
  ])
  // Text where a list belongs gives no rows.
  expect(rowsOf('soon')).toEqual([])
})

test.each([
  [undefined, { rank: null, value: 0 }],
  [
    { rank: null, value: '5' },
    { rank: null, value: 5 },
  ],
  [
    { rank: 12, value: 70 },
    { rank: 12, value: 70 },
  ],
])('the own place of %o', (me, shown) => expect(normalizeBoard('coins', 'daily', { me }).me).toEqual(shown))
