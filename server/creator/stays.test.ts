/*
 * Checks how stays change with what a room sees of somebody, and how they are cut into sessions by
 * day. The table gives the stays before, the kind seen now, the time and the stays expected after.
 */
import { expect, test } from 'vitest'
import { nextStays, type Stay, sessionsIn } from './stays'

const roomId = 'room'
/**
 * Takes 24:00 too, which is midnight at the end of that day.
 */
const at = (time: string) => Date.parse(`2026-03-01T${time}Z`)
const stay = (kind: Stay['kind'], start: string, end?: string): Stay => ({
  ...{ roomId, kind, start: at(start) },
  ...(end && { end: at(end) }),
})
const listening = stay('Listening', '20:00')
const speaking = stay('Speaking', '20:00')

// Thirty seconds of listening turn into speaking from 20:00 on, ten minutes remain a stay of their
// own, and ten milliseconds before leaving vanish.
test.each<[string, Stay[], Stay['kind'] | undefined, string, Stay[]]>([
  ['comes in', [], 'Listening', '20:00', [listening]],
  ['does the same as before', [speaking], 'Speaking', '20:30', [speaking]],
  ['came to speak', [listening], 'Speaking', '20:00:30', [speaking]],
  [
    'speaks after a while',
    [listening],
    'Speaking',
    '20:10',
    [stay('Listening', '20:00', '20:10'), stay('Speaking', '20:10')],
  ],
  ['speaks for a moment', [speaking], undefined, '20:00:20', [stay('Speaking', '20:00', '20:00:20')]],
  [
    'has stood up only to leave',
    [stay('Speaking', '19:00', '20:00'), listening],
    undefined,
    '20:00:00.010',
    [stay('Speaking', '19:00', '20:00')],
  ],
  [
    'is in another room too',
    [{ ...listening, roomId: 'other' }],
    'Speaking',
    '20:05',
    [{ ...listening, roomId: 'other' }, stay('Speaking', '20:05')],
  ],
])('%s', (_name, before, kind, time, after) => expect(nextStays(before, roomId, kind, at(time))).toEqual(after))

test('an evening past midnight counts for both days, with the gifts of each', () => {
  const gift = (time: number, diamonds: number) => ({
    ...{ giftId: '', from: 'can', to: 'deniz', quantity: 1, coins: 2 * diamonds, diamonds },
    at: time,
    roomId,
  })
  const midnight = at('24:00')
  // One gift a millisecond before midnight, one exactly on it, which belongs to the new day, and
  // one in another room, which counts for neither.
  const gifts = [gift(midnight - 1, 5), gift(midnight, 7), { ...gift(midnight, 100), roomId: 'other' }]
  const onDay = (startsAt: number) =>
    sessionsIn([stay('Broadcasting', '23:30')], gifts, { startsAt, endsAt: startsAt + 86_400_000 }, midnight + 600_000)
  expect([onDay(at('00:00')), onDay(midnight)]).toMatchObject([
    [{ durationMinutes: 30, end: '2026-03-02T00:00:00.000Z', diamonds: 5 }],
    [{ durationMinutes: 10, end: null, diamonds: 7 }],
  ])
})
