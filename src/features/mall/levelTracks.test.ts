import { expect, test } from 'vitest'
import { readTracks } from './levelTracks'

test.each<[string, unknown, object]>([
  ['no track', undefined, { currentLevel: 0, expNeededForLevel: 1, colorIdUnlocked: [] }],
  [
    'other names',
    { currentExp: 300, remainingExp: '700', expNeededForLevel: 0 },
    { expInThisLevel: 300, expNeededForNext: 700, expNeededForLevel: 1000 },
  ],
  ['the first name that is there', { level: 'twelve', currentLevel: 12 }, { currentLevel: 0 }],
  ['a level that is passed', { expNeededForNext: -50 }, { expNeededForNext: 0 }],
  ['odd colours', { colorIdUnlocked: [1, '2', null, -3, 'x'] }, { colorIdUnlocked: [1, 2] }],
])('%s', (_name, track, expected) => {
  expect(readTracks({ wealth: track }).wealth).toMatchObject(expected)
  expect(readTracks({ tracks: { charming: track } }).charming).toMatchObject(expected)
})
