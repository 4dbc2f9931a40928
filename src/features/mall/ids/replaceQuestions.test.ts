import type { SpecialId } from '@protocol/specialIds'
import { expect, test, vi } from 'vitest'
import { replaceQuestions } from './replaceQuestions'

vi.mock('./ownId', () => ({}))

const now = Date.parse('2026-03-05T12:00Z')
const inDays = (days: number): SpecialId => ({
  value: 'TR7777',
  expiresAt: new Date(now + days * 86_400_000).toISOString(),
})

test.each<[string, SpecialId | undefined, number, number]>([
  ['none yet', undefined, 7, 0],
  ['one that has run out', inDays(-1), 7, 0],
  ['one that ends sooner', inDays(3), 7, 1],
  ['one that lasts longer', inDays(20), 7, 2],
  ['one for good', { value: 'TR7777' }, 7, 2],
  ['one for good, and so is the new one', { value: 'TR7777' }, 0, 1],
])('a new ID in place of %s', (_name, own, days, times) => {
  const questions = replaceQuestions(own, 'TR1234', days, now)
  expect(questions).toHaveLength(times)
  for (const { title, message } of questions) expect(`${title} ${message}`).toContain('TR7777')
})
