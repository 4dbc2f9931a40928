import { expect, test } from 'vitest'
import { readMethods, readRewards, readTracks } from './levelRecords'

test.each<[string, unknown, object]>([
  ['none', undefined, { currentLevel: 0, expNeededForLevel: 1, colorIdUnlocked: [] }],
  [
    'other names',
    { currentExp: 300, remainingExp: '700', expNeededForLevel: 0 },
    { expInThisLevel: 300, expNeededForNext: 700, expNeededForLevel: 1000 },
  ],
  ['the first name that is there', { level: 'twelve', currentLevel: 12 }, { currentLevel: 0 }],
  ['a level that is passed', { expNeededForNext: -50 }, { expNeededForNext: 0 }],
  ['odd colours', { colorIdUnlocked: [1, '2', null, -3, 'x'] }, { colorIdUnlocked: [1, 2] }],
])('a track: %s', (_name, track, expected) => {
  expect(readTracks({ wealth: track }).wealth).toMatchObject(expected)
  expect(readTracks({ tracks: { charming: track } }).charming).toMatchObject(expected)
})

test.each<[string, unknown, object]>([
  [
    'without a name',
    { type: 'car', requiredLevel: '5' },
    { id: 'car-5', title: '', unlockLevel: 5, imageUrl: null, durationDays: null },
  ],
  ['for some days', { type: 'car', days: 30 }, { durationDays: 30 }],
  ['for an unknown time', { type: 'car', duration: 'long' }, { durationDays: 0 }],
  ['for ever', { type: 'car', duration: null }, { durationDays: null }],
  ['with an empty address', { type: 'car', animationUrl: '', animation: '/a.svga' }, { animationUrl: '/a.svga' }],
  ['locked by itself alone', { type: 'car', isUnlocked: false }, { isUnlocked: true }],
])('a reward %s', (_name, item, expected) => {
  const levels = [{ unlocked: 1, rewards: [item] }]
  expect(readRewards({ levelRewards: levels }).car).toEqual([expect.objectContaining(expected)])
})

test('rewards lie with their kind, and each can be told from the others', () => {
  const ring = { storeItemId: 'ring', itemType: 'frame' }
  const items = [ring, { type: 'color_id' }, { type: 'hat' }, null, ring]
  const { car, frame, colorId } = readRewards({ rewards: [{ items }, 'odd'] })
  expect([car, frame, colorId].map((rewards) => rewards.map(({ id }) => id))).toEqual([
    [],
    ['ring', 'ring-1'],
    ['colorId-0'],
  ])
  expect(readRewards('Bad gateway')).toEqual({ car: [], frame: [], colorId: [] })
})

test('ways to earn points, wherever they lie', () => {
  const answer = { earnMethods: { wealth: [{ action: 'Sing', rate: 5 }] }, tracks: { charming: [{}, { _id: 7 }] } }
  const { wealth, annualWealth, charming } = readMethods(answer)
  expect(wealth).toMatchObject([{ id: 'wealth-0', title: 'Sing', rateLabel: '' }])
  expect(annualWealth).toEqual([])
  expect(charming).toMatchObject([{ id: 'charming-0', title: '' }, { id: '7' }])
})
