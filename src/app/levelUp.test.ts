import { expect, test } from 'vitest'
import { reachedLevel } from './levelUp'

const level_up = { type: 'level_up' }

test.each<[string, unknown, number | null | undefined]>([
  ['the first level that is there', { ...level_up, data: { newLevel: 7 }, level: 3 }, 7],
  ['a wrapped notification', { notification: { ...level_up, newLevel: 8 } }, 8],
  ['a level that is no number', { ...level_up, data: { level: '5' }, level: 3 }, null],
  ['another notification', { type: 'follow', level: 3 }, undefined],
  ['an empty event', {}, undefined],
])('%s', (_name, payload, level) => expect(reachedLevel(payload as object)).toBe(level))
