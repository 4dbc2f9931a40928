/*
 * Checks the order in which guardians are shown and how the people among them are counted. Each
 * case builds small relations with `guardian`, and the order is compared as a string of ids.
 */
import type { GuardianRelation } from '@protocol/guardians'
import { expect, test } from 'vitest'
import { countPeople, inOrder } from './guardianRows'

/**
 * An empty name gives a relation without a partner. `more` is spread last, so it can replace any
 * default.
 */
const guardian = (name: string, more: Partial<GuardianRelation> = {}): GuardianRelation => ({
  partner: name ? { _id: name } : null,
  relateLevel: 1,
  status: 'active',
  ...more,
})

// Title, input and expected ids. In the second case being on show outweighs a value of 900, as
// value decides only between equal ranks.
test.each<[string, GuardianRelation[], string]>([
  [
    'confidants before the one on show',
    [guardian('shown', { isCard: true }), guardian('confidant', { closeFriend: true })],
    'confidant shown',
  ],
  [
    'of a confidant’s relations the one on show',
    [
      guardian('plain', { closeFriend: true, guardianValue: 900 }),
      guardian('shown', { closeFriend: true, isCard: true }),
    ],
    'shown plain',
  ],
  [
    'otherwise the most valuable, in the order of the answer where they are equal',
    [
      guardian('none'),
      guardian('little', { guardianValue: 5 }),
      guardian('much', { guardianValue: 70 }),
      guardian('zero', { guardianValue: 0 }),
    ],
    'much little none zero',
  ],
  ['nobody without a person', [guardian(''), guardian('can')], 'can'],
])('%s', (_name, relations, order) => {
  expect(
    inOrder(relations)
      .map(({ partner }) => partner._id)
      .join(' '),
  ).toBe(order)
})

// Four relations make two people: "can" counts once despite two types, and the one without a
// partner not at all.
test('two relations with one person count once, and more are on their way', () => {
  const relations = [
    guardian('can', { relateType: 3 }),
    guardian('can', { relateType: 5 }),
    guardian('elif'),
    guardian(''),
  ]
  expect([countPeople(relations, false), countPeople(relations, true)]).toEqual(['2', '2+'])
})
