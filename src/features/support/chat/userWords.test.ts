import type { SupportHours } from '@protocol/support'
import { expect, test } from 'vitest'
import { translator } from '@/i18n/translator'
import { offHoursText, whenLabel } from './userWords'

const t = translator('screens', () => 'en')
const now = Date.parse('2026-03-05T18:00:00')

test.each([
  ['2026-03-05T19:07:00', 'today 19:07'],
  ['2026-03-06T09:00:00', 'tomorrow 09:00'],
  ['2026-03-04T09:00:00', '04.03 09:00'],
  ['2026-03-12T09:00:00', '12.03 09:00'],
  ['soon', ''],
])('%s is "%s"', (when, expected) => expect(whenLabel(t, when, now)).toBe(expected))

const closed = { enabled: true, open: false }
test.each<[string, SupportHours | null | undefined, RegExp]>([
  ['without office hours', undefined, /^$/],
  ['while nobody knows them', null, /^$/],
  ['while they are open', { enabled: true, open: true }, /^$/],
  ['until tomorrow', { ...closed, nextOpenAt: '2026-03-06T09:00:00' }, /Opens: tomorrow 09:00$/],
  ['until nobody knows when', closed, /as soon as possible\.$/],
  ['until a time that is over', { ...closed, nextOpenAt: '2026-03-05T09:00:00' }, /^$/],
  ['until a time that is none', { ...closed, nextOpenAt: 'soon' }, /^$/],
])('what stands above the chat %s', (_name, hours, expected) => {
  expect(offHoursText(t, hours, now)).toMatch(expected)
})
