import { expect, test } from 'vitest'
import { rewardsAt } from './rewardsAt'

const ring = { name: 'Ring', level: 5, imageUrl: '/ring.webp' }
const shown = [{ name: 'Ring', imageUrl: '/ring.webp' }]

test.each<[string, unknown, object[]]>([
  ['of this level only', { rewards: [{ isUnlocked: true, items: [ring, { ...ring, level: 4 }] }] }, shown],
  ['not of a track that is still below it', { rewards: [{ isUnlocked: false, items: [ring] }] }, []],
  [
    'under the names of older services',
    { levelRewards: [{ unlocked: 1, rewards: [{ title: 'Ring', requiredLevel: '5', previewUrl: '/ring.webp' }] }] },
    shown,
  ],
  ['none without a picture', { rewards: [{ isUnlocked: true, items: [{ name: 'Ring', level: 5 }, null] }] }, []],
  ['none from an odd answer', 'Bad gateway', []],
])('pictures %s', (_name, answer, expected) => expect(rewardsAt(answer, 5)).toEqual(expected))
