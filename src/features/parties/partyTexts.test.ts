import { ApiError } from '@protocol/apiError'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { translator } from '@/i18n/translator'
import { cancelText, errorText, fmtLead, fmtRange, startText } from './partyTexts'

const t = translator('liveRoom', () => 'en')

beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 1) }))
afterEach(() => void vi.useRealTimers())

test.each([
  [new Date(2026, 2, 5, 20), new Date(2026, 2, 5, 23), '05.03 20:00 – 23:00'],
  [new Date(2026, 2, 5, 22), new Date(2026, 2, 6, 2), '05.03 22:00 – 06.03 02:00'],
  [new Date(2027, 0, 5, 22), new Date(2027, 0, 5, 23), '05.01.2027 22:00 – 23:00'],
])('a party from %s', (start, end, text) => expect(fmtRange(start.getTime(), end.toISOString())).toBe(text))

test.each([
  [-5, '0 minutes'],
  [59.6, '1 hours'],
  [120, '2 hours'],
  [1445, '24 h 5 min'],
])('a lead of %f minutes', (minutes, text) => expect(fmtLead(t, minutes)).toBe(text))

test.each([
  [3_600_000, /^Starts \d\d\.03 \d\d:\d\d$/],
  [3_540_000, 'Starts in 59 min'],
  [30_000, 'Starts in 1 min'],
  [-5000, 'Starts in 1 min'],
])('a start in %i ms', (ms, text) => {
  const now = Date.now()
  expect(startText(t, { startAt: now + ms }, now)).toMatch(text)
})

const refused = (error: string, more = {}) => new ApiError('refused', '', { error, data: { error, ...more } })

test.each<[unknown, string]>([
  [refused('INSUFFICIENT_BALANCE', { required: 10_000, available: 300 }), 'You need 10,000 coins and you have 300.'],
  [refused('INSUFFICIENT_BALANCE', { data: { required: 500 } }), 'You need 500 coins and you have 0.'],
  [refused('START_TOO_SOON', { minLeadMinutes: 60 }), 'at least 1 hours from now'],
  [refused('START_TOO_SOON'), 'at least 2 hours from now'],
  [refused('QUOTA_FULL'), 'already have 3 open parties'],
  [refused('NO_ROOM'), 'You need your own room'],
  [refused('toString'), 'Something went wrong'],
  [new ApiError('refused', '', { status: 429 }), 'Too many attempts'],
  [new ApiError('timeout', ''), 'Connection problem'],
  [new ApiError('network', '', { error: 'NO_ANSWER' }), 'look before you try again'],
  [new Error('odd'), 'Something went wrong'],
])('a failure in words: %o', (error, text) => {
  expect(errorText(t, error, { minLeadMinutes: 120 })).toContain(text)
})

test('a party that had too few subscribers says how many it takes', () => {
  expect(cancelText(t, { cancelReason: 'low_subscribers' })).toContain('fewer than 10')
})
