import type { RelationshipDetail } from '@protocol/relations'
import { expect, test } from 'vitest'
import { bondDays } from '../bondDays'
import { pairPage, typesIn } from './pairPage'

const other = { _id: 'deniz' }

test.each<[string, RelationshipDetail, Partial<ReturnType<typeof pairPage>>]>([
  ['strangers', {}, { level: 1, points: 0, isUnlocked: false, canAsk: false, invitation: null, percent: 100 }],
  ['nothing is said of their level', {}, { isLevelKnown: false }],
  ['close enough to ask', { status: 'none', level: 3 }, { canAsk: true, invitation: 'open' }],
  ['close enough for a stricter server', { level: 3, cpInviteLevel: 4 }, { canAsk: false, invitation: null }],
  ['they have asked', { status: 'pending_received', level: 2 }, { canAsk: false, invitation: 'received' }],
  ['I have asked', { status: 'pending_sent', level: 3 }, { canAsk: false, invitation: 'sent' }],
  ['a status of the future', { status: 'engaged' as 'none', level: 6 }, { canAsk: false, invitation: null }],
  ['a young couple', { status: 'bonded', level: 3 }, { isBonded: true, invitation: null, onProfile: 'locked' }],
  ['a couple', { status: 'bonded', level: 4 }, { onProfile: 'add' }],
  ['a couple on the profile', { status: 'bonded', level: 4, profileBound: true }, { onProfile: 'bound' }],
  ['another one there', { status: 'bonded', level: 4, myProfilePartner: other }, { onProfile: 'replace' }],
  ['another one there, too early', { status: 'bonded', level: 3, myProfilePartner: other }, { onProfile: 'locked' }],
  ['the same one there', { level: 4, myProfilePartner: { _id: 'can' } }, { onProfile: 'add' }],
  ['friends at their limit', { level: 3, heatCapped: true }, { isCapped: true }],
  ['couples know no limit', { status: 'bonded', level: 3, heatCapped: true }, { isCapped: false }],
])('%s', (_name, detail, expected) => expect(pairPage('can', detail)).toMatchObject(expected))

const thresholds = [
  { level: 1, min: 0 },
  { level: 2, min: 500 },
]

test.each([
  ['half way', 1000, 1500, 50],
  ['points that lag behind their level', 100, 1500, 0],
  ['a next level that begins too early', 1000, 500, 100],
  ['the highest level', 1000, null, 100],
])('the way to the next level: %s', (_name, points, nextThreshold, percent) =>
  expect(pairPage('can', { level: 2, points, nextThreshold, thresholds }).percent).toBe(percent),
)

test('what two can be to each other is up to the server, if it says so', () => {
  expect(typesIn({ relationTypes: [{ key: 'twins' }] })).toEqual([{ key: 'twins' }])
  expect(typesIn({ relationTypes: [] })).toHaveLength(5)
})

const now = Date.parse('2026-05-10T12:00:00Z')

test.each([
  ['2026-05-10T11:58:00Z', 1],
  ['2026-05-09T12:00:00Z', 2],
  ['2027-01-01T00:00:00Z', 1],
  ['soon', 0],
  [null, 0],
])('a couple since %s has been together for %s days', (bondedAt, days) => expect(bondDays(bondedAt, now)).toBe(days))
