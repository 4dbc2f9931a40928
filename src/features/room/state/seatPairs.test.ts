import type { RoomCoupleData } from '@protocol/relations'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { call } from '@/core/calls/call'
import { buildParticipant } from '@/features/visit/people/roomPeople'
import type { SeatSlot } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { confidantLevel, couplePairInfo, guardianPairInfo, seatDecorations, toPairTables } from './seatPairs'
import { decorationOf } from './seatPairs.room'

vi.mock('@/core/calls/call', () => ({ call: vi.fn() }))

beforeEach(() => {
  vi.useFakeTimers()
  visit.begin()
  vi.mocked(call).mockReset().mockResolvedValue({})
})
afterEach(() => {
  visit.end()
  vi.useRealTimers()
})

const sitting = (...ids: string[]): SeatSlot[] =>
  ids.map((id) => buildParticipant({ _id: id, isInvisible: id === 'hidden' }, {}, null, { id: '', isInvisible: false }))

const couple = (a: string, b: string, level: number, type?: string, bound = 'both') => ({
  ...{ a, b, level, type, boundA: bound !== 'b', boundB: bound !== 'a' },
})
const confidants = (a: string, b: string, level: number) => ({ a, b, level, relateType: 1 })

test.each<[string, Partial<RoomCoupleData>, string[], Record<string, string>]>([
  [
    'a couple',
    { pairs: [couple('a', 'b', 1, 'lover')] },
    ['b', 'x', 'a'],
    { a: 'cp_heart_lover', b: 'cp_heart_lover' },
  ],
  ['only one shows it', { pairs: [couple('a', 'b', 1, 'new kind', 'a')] }, ['a', 'b'], { a: 'cp_heart_default' }],
  ['the partner has left', { pairs: [couple('a', 'b', 1)] }, ['a', 'x'], {}],
  ['a hidden partner', { pairs: [couple('a', 'hidden', 1)] }, ['a', 'hidden'], {}],
  [
    'of two couples the higher level, and hearts above frames',
    {
      pairs: [couple('a', 'b', 1, 'bestie'), couple('a', 'c', 4, 'couple', 'a')],
      confidants: [confidants('c', 'a', 9)],
    },
    ['a', 'b', 'c'],
    { a: 'cp_heart_couple', b: 'cp_heart_bestie', c: 'confidant_seat_glory' },
  ],
  [
    'confidants from level 6 on, the highest above 10',
    { confidants: [confidants('a', 'b', 5), confidants('c', 'd', 6), confidants('d', 'e', 12)] },
    ['a', 'b', 'c', 'd', 'e'],
    { c: 'confidant_seat_gold', d: 'confidant_seat_supreme', e: 'confidant_seat_supreme' },
  ],
  ['an answer that makes no sense', { pairs: 'none' as never, confidants: [null as never] }, ['a', 'b'], {}],
])('%s', (_name, answer, seated, expected) => {
  expect(seatDecorations(toPairTables(answer), sitting(...seated))).toEqual(expected)
})

test('pairs are found in either order; confidants count as guardians', () => {
  const tables = toPairTables({ pairs: [couple('b', 'a', 2, 'bfgf')], confidants: [confidants('a', 'c', 7)] })
  expect(couplePairInfo(tables, 'a', 'b')).toEqual({ level: 2, type: 'bfgf', bound: ['b', 'a'] })
  expect(couplePairInfo(tables, 'a', 'a')).toBeNull()
  expect(confidantLevel(tables, 'c', 'a')).toBe(7)
  expect(guardianPairInfo(tables, 'c', 'a')).toEqual({ level: 7, relateType: 1, closeFriend: true })
})

const heart = () => decorationOf(useRoom.getState(), 'a')

test('asks once people sit still, and only when others sit there', async () => {
  const answers: ((data: object) => void)[] = []
  vi.mocked(call).mockImplementation(() => new Promise((resolve) => answers.push(resolve)))
  const asked = () =>
    vi.mocked(call).mock.calls.map((parts: unknown[]) => (parts[2] as { userIds: string[] }).userIds.join(''))
  const sit = async (ids: string[], ms = 400) => {
    useRoom.setState({ seats: sitting(...ids) })
    await vi.advanceTimersByTimeAsync(ms)
  }
  await sit(['a'])
  await sit(['a', 'b'], 399)
  await sit(['a', 'b', 'c'])
  await sit(['c', 'b', 'a'])
  expect(asked()).toEqual(['abc'])

  await sit(['a', 'b'])
  answers[1]?.({ pairs: [couple('a', 'b', 1, 'couple')] })
  // The older answer comes last, and is too late.
  answers[0]?.({ pairs: [] })
  await vi.advanceTimersByTimeAsync(0)
  expect(heart()).toBe('cp_heart_couple')
  await sit(['a'], 0)
  expect(heart()).toBeUndefined()

  vi.mocked(call)
    .mockRejectedValueOnce(new Error())
    .mockResolvedValue({ pairs: [couple('a', 'b', 1, 'lover')] })
  await sit(['a', 'b'])
  expect(heart()).toBeUndefined()
  await vi.advanceTimersByTimeAsync(2000)
  expect(heart()).toBe('cp_heart_lover')
})
