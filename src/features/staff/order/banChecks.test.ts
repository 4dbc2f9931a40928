import type { BanCategory } from '@protocol/staff'
import { expect, it } from 'vitest'
import { type BanDraft, banLengths, banProblem, noBan } from './banChecks'

const topics: BanCategory[] = [
  { key: 'insult', titles: [{ key: 'swearing' }, { key: 'other', needsDetail: true }] },
  { key: 'bare' },
]
const ban = { ...noBan, topic: 'insult', title: 'swearing' }

it.each<[string, Partial<BanDraft>, number | null, string | undefined]>([
  ['nothing chosen', { topic: '', title: '' }, null, 'banErrTopic'],
  ['a title of another topic', { topic: 'bare' }, null, 'banErrTitle'],
  ['no title', { title: '' }, null, 'banErrTitle'],
  ['a note of blanks and four letters', { title: 'other', note: '      link      ' }, null, 'banErrDetail'],
  ['a note that explains', { title: 'other', note: 'three links' }, null, undefined],
  ['for good', {}, null, undefined],
  ['for good, with a limit', {}, 3, 'banErrDuration'],
  ['"0" with a limit', { days: '0' }, 3, 'banErrDuration'],
  ['beyond the limit', { days: '4' }, 3, 'banErrDuration'],
  ['just the limit', { days: '3' }, 3, undefined],
])('%s', (_name, change, maxDays, problem) => {
  expect(banProblem({ ...ban, ...change }, topics, maxDays)).toBe(problem)
})

it('offers no length that would be refused', () => {
  expect(banLengths(null)).toEqual([0, 1, 3, 7, 30])
  expect(banLengths(7)).toEqual([1, 3, 7])
})
