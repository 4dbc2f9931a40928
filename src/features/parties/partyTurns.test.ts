import type { Party } from '@protocol/parties'
import { expect, test } from 'vitest'
import { nextLook } from './partyTurns'

const HOUR = 3_600_000
const now = Date.parse('2026-03-05T20:00:00Z')
const party = (status: Party['status'], startsIn: number, endsIn?: number): Party => ({
  id: status,
  status,
  startAt: new Date(now + startsIn).toISOString(),
  endAt: endsIn && now + endsIn,
})

test.each<[string, Party[], number | null]>([
  ['one begins, another ends before', [party('upcoming', HOUR), party('live', -HOUR, HOUR / 2)], HOUR / 2 + 2000],
  ['one in review should begin', [party('pending', HOUR)], HOUR + 2000],
  ['one has just begun, but isn’t said to', [party('upcoming', -5000)], 25_000],
  ['one should have begun long ago', [party('upcoming', -HOUR)], null],
  ['one is tomorrow’s', [party('upcoming', 25 * HOUR)], null],
  ['they are over', [party('ended', -HOUR, HOUR), party('cancelled', HOUR)], null],
  ['nobody knows when', [{ id: 'odd', status: 'upcoming', startAt: 'soon' }, party('live', -HOUR)], null],
  ['there are none', [], null],
])('%s', (_name, parties, wait) => expect(nextLook(parties, now)).toBe(wait && now + wait))
