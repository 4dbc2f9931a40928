import type { SupportHours } from '@protocol/support'
import { createElement } from 'react'
import { act, create } from 'react-test-renderer'
import { expect, test, vi } from 'vitest'
import { translator } from '@/i18n/translator'
import type { SupportLine } from './supportLines'
import { offHoursText, useUserWords, whenLabel } from './userWords'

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

let said = ''
function Line() {
  const line = { code: 'queued_offline', content: '2027-01-01T09:00:00' }
  said = useUserWords().systemText(line as SupportLine)
  return null
}

test('a chat that stays open past midnight says "today" of what was tomorrow', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true)
  vi.useFakeTimers({ now: new Date('2026-12-31T23:50:00') })
  await act(async () => {
    create(createElement(Line))
  })
  expect(said).toMatch(/tomorrow 09:00$/)
  await act(async () => {
    vi.advanceTimersByTime(11 * 60_000)
  })
  expect(said).toMatch(/today 09:00$/)
})
