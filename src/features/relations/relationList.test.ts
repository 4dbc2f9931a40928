import type { CoupleRelation } from '@protocol/relations'
import { expect, test } from 'vitest'
import { relationList } from './relationList'

const bondedAt = '2026-03-05T10:00:00.000Z'
const partner = (_id: string) => ({ _id, username: _id })
const friend = (id: string, rest: CoupleRelation): CoupleRelation => ({ partner: partner(id), ...rest })

const can = friend('can', { points: 200, relationType: 'couple', bondedAt, hidden: true })

test.each<[string, CoupleRelation[], CoupleRelation[], boolean, object[]]>([
  [
    'a couple that is no close friend comes by its points, and counts as bonded',
    [friend('emre', { points: 50, status: 'friends' })],
    [can],
    false,
    [
      { partner: partner('can'), status: 'bonded', relationType: 'couple', bondedAt, hidden: false },
      { partner: partner('emre'), status: 'friends', relationType: null, bondedAt: null },
    ],
  ],
  [
    'a close friend takes from the couple what the server left out; its owner sees that it is hidden',
    [friend('can', { points: 200, status: 'bonded' })],
    [can],
    true,
    [{ partner: partner('can'), relationType: 'couple', bondedAt, hidden: true }],
  ],
  [
    'a friend who is no couple any more has no days together',
    [friend('can', { points: 200, status: 'friends', relationType: 'bestie' })],
    [can],
    true,
    [{ relationType: 'bestie', bondedAt: null }],
  ],
  [
    'equal or missing points keep the order, and whoever is gone drops out',
    [friend('a', {}), { relationshipId: 'gone' }, friend('b', { points: 0 })],
    [friend('c', {})],
    false,
    [{ partner: partner('a') }, { partner: partner('b') }, { partner: partner('c') }],
  ],
])('%s', (_name, friends, couples, isSelf, expected) => {
  const list = relationList(friends, couples, isSelf)
  expect(list).toHaveLength(expected.length)
  expect(list).toMatchObject(expected)
})
