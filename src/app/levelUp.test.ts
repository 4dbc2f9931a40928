import type { NotificationPayload } from '@protocol/account'
import { expect, test } from 'vitest'
import { levelUpTitle } from './levelUp'

const level_up = { type: 'level_up' }

test.each<[string, unknown, string | null]>([
  ['the first level that is there', { ...level_up, data: { newLevel: 7 }, level: 3 }, 'You reached Lv.7!'],
  ['a wrapped notification', { notification: { ...level_up, newLevel: 8 } }, 'You reached Lv.8!'],
  ['a level that is no number', { ...level_up, data: { level: '5' }, level: 3 }, 'Level Up!'],
  ['another notification', { type: 'follow', level: 3 }, null],
  ['an empty event', {}, null],
])('%s', (_name, payload, title) => expect(levelUpTitle(payload as NotificationPayload)).toBe(title))
