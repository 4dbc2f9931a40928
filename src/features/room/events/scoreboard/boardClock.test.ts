import { expect, test } from 'vitest'
import { countedSeconds } from './boardClock'

const now = Date.parse('2026-03-05T20:10:00Z')
const board = { status: 'running', clearMode: 'leave_seat', roundId: 'r', isManual: false, duration: 600 } as const

test.each<[string, { isManual?: boolean; startedAt?: string; endsAt?: string }, number]>([
  ['counts down', { endsAt: '2026-03-05T20:10:10.700Z' }, 10],
  ['never shows more than the round lasts', { endsAt: '2026-03-05T20:20:01.200Z' }, 600],
  ['waits at 0 for the server', { endsAt: '2026-03-05T20:09:00Z' }, 0],
  ['has no end', {}, 0],
  ['has an end that is no time', { endsAt: 'soon' }, 0],
  ['counts up past its length', { isManual: true, startedAt: '2026-03-05T18:10:00Z' }, 7200],
  ['has begun a moment ahead of us', { isManual: true, startedAt: '2026-03-05T20:10:00.400Z' }, 0],
])('a round that %s', (_name, times, seconds) => {
  expect(countedSeconds({ ...board, startedAt: null, endsAt: null, ...times }, now)).toBe(seconds)
})
