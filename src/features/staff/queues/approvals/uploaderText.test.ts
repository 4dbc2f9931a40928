import type { PendingTheme, Uploader } from '@protocol/staffQueues'
import { expect, test } from 'vitest'
import { themeUploader, uploaderText } from './uploaderText'

test.each<[string, Uploader, string]>([
  ['nothing is known', {}, 'ID —'],
  ['level 0 is told, VIP 0 is not', { playerId: '7', vipLevel: 0, wealthLevel: 0 }, 'ID 7 · Zen 0 · Çek 0'],
  ['charm alone is not', { playerId: '7', charmingLevel: 4 }, 'ID 7'],
  [
    'everything',
    { playerId: '7', vipLevel: 6, wealthLevel: 30, charmingLevel: 4, isBanned: true },
    'ID 7 · VIP6 · Zen 30 · Çek 4 · BANLI',
  ],
])('%s', (_name, user, text) => expect(uploaderText(user)).toBe(text))

test.each<[string, Partial<PendingTheme>, Uploader]>([
  ['the name beside', { username: 'Can', vipLevel: 6 }, { username: 'Can', vipLevel: 6 }],
  ['the person first', { user: { username: 'Can' }, username: 'Old' }, { username: 'Can', vipLevel: 0 }],
  ['their VIP record', { user: { vip: { level: 3 } } }, { vipLevel: 3 }],
])('whose background it is: %s', (_name, theme, known) =>
  expect(themeUploader({ _id: 'a', ...theme })).toMatchObject(known),
)
