import type { PartyConfig } from '@protocol/parties'
import { expect, test } from 'vitest'
import { hasDetails, hoursIn, type PartyForm, proposedStart, readRules, startProblem, typeIn } from './partyForm'

const now = Date.UTC(2026, 2, 5, 12, 1)
const MINUTE = 60_000
const DAY = 1440 * MINUTE
const config: PartyConfig = {
  enabled: true,
  types: [
    { key: 'theme', fee: 500 },
    { key: 'birthday', fee: 0 },
  ],
  durations: [3, 2],
}
const rules = readRules(config)
const form: PartyForm = {
  type: null,
  topic: 'Yaz gecesi',
  description: '',
  startAt: now + 2 * DAY,
  durationHours: null,
  poster: null,
}

test.each<[string, object | null]>([
  ['nothing', null],
  ['no types', { enabled: true, durations: [2] }],
  ['types that are no list', { enabled: true, types: 'theme', durations: [2] }],
])('a form of %s fails to load', (_name, answer) => expect(() => readRules(answer as PartyConfig)).toThrow())

test('what the service leaves out has a usual value, and what it garbles is left out', () => {
  const odd = {
    types: [null, { key: 'theme', fee: '500' }, {}],
    durations: [2, null],
    maxLeadDays: 'soon',
    topicMax: 20,
  }
  expect(readRules(odd as never)).toMatchObject({
    isOpen: false,
    types: [{ key: 'theme', fee: 500 }],
    durations: [2],
    minLeadMinutes: 1445,
    maxLeadDays: 7,
    topicMax: 20,
  })
})

test.each<[string, chosen: number | null, offered: number[], expected: number]>([
  ['two hours at first, wherever they stand', null, [3, 2], 2],
  ['the first where two are not offered', null, [4, 3], 4],
  ['the chosen ones', 3, [2, 3], 3],
  ['the usual ones once the chosen are gone', 4, [3, 2], 2],
])('duration: %s', (_name, durationHours, durations, expected) =>
  expect(hoursIn({ durationHours }, { ...rules, durations })).toBe(expected),
)

test('the chosen type, or the first when it is gone', () =>
  expect(['birthday', 'wedding', null].map((type) => typeIn({ type }, rules)?.key)).toEqual([
    'birthday',
    'theme',
    'theme',
  ]))

test.each<[string, startAt: number | null, string | null]>([
  ['none yet', null, null],
  ['a moment too early', now + 1445 * MINUTE - 1, 'START_TOO_SOON'],
  ['the earliest', now + 1445 * MINUTE, null],
  ['the latest', now + 7 * DAY, null],
  ['a moment too late', now + 7 * DAY + 1, 'START_TOO_LATE'],
])('start: %s', (_name, startAt, problem) => expect(startProblem(startAt, now, rules)).toBe(problem))

test('the proposed start leaves five minutes to fill the form, and stands on a step of the wheel', () =>
  expect(new Date(proposedStart(now, rules)).toISOString()).toBe('2026-03-06T12:15:00.000Z'))

test.each<[string, Partial<PartyForm>, types: PartyConfig['types'], boolean]>([
  ['everything', {}, config.types, true],
  ['a topic of blanks', { topic: '  ' }, config.types, false],
  ['no start', { startAt: null }, config.types, false],
  ['a start that is over', { startAt: now }, config.types, false],
  ['no types on offer', {}, [], false],
])('details with %s', (_name, change, types, isComplete) =>
  expect(hasDetails({ ...form, ...change }, now, readRules({ ...config, types }))).toBe(isComplete),
)
