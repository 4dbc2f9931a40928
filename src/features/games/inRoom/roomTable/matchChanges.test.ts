import type { Ludo106RoomTable } from '@protocol/ludo'
import { expect, test } from 'vitest'
import { changeMatch, type Match, noMatch, rankedResult } from './matchChanges'

const paid = { winner: { name: 'Can' }, prize: 900, commission: 100 }
const seen = { winner: { name: 'Can' }, prize: 900, commission: 0 }
const playing: Match = { ...noMatch, gameId: 'g1' }

const table = (status: 'open' | 'live', gameId?: string) => ({
  type: 'table' as const,
  table: { roomId: 'r', status, gameId, mode: 1, fee: 0, seats: [] } satisfies Ludo106RoomTable,
})

test.each<[string, Match, Parameters<typeof changeMatch>[1], Match]>([
  ['a match that begins comes before the last result', { ...noMatch, result: paid }, table('live', 'g1'), playing],
  [
    'the same match again changes nothing',
    { ...playing, pending: paid },
    table('live', 'g1'),
    { ...playing, pending: paid },
  ],
  ['a match stays on show when its table is open again', playing, table('open'), playing],
  [
    'the next match takes the place of one on show',
    { ...playing, pending: paid },
    table('live', 'g2'),
    { ...noMatch, gameId: 'g2' },
  ],
  [
    'a result waits for the last move',
    playing,
    { type: 'result', gameId: 'g1', result: paid },
    { ...playing, pending: paid },
  ],
  [
    'a result of what nobody looks at shows at once',
    noMatch,
    { type: 'result', gameId: 'g1', result: paid },
    { ...noMatch, result: paid },
  ],
  [
    'the server knows best who gets what',
    { ...playing, pending: paid },
    { type: 'ended', gameId: 'g1', result: seen },
    { ...noMatch, result: paid },
  ],
  [
    'without its word the board counts',
    playing,
    { type: 'ended', gameId: 'g1', result: seen },
    { ...noMatch, result: seen },
  ],
  ['the end of an earlier match changes nothing', playing, { type: 'ended', gameId: 'g0', result: seen }, playing],
])('%s', (_name, before, change, after) => expect(changeMatch(before, change)).toEqual(after))

test('the first of those who share a place has won, if they are known', () => {
  const items = [
    { uid: 'can', rank: 2, reward: 0 },
    { uid: 'ayse', rank: 1, reward: 950 },
    { uid: 'ali', rank: 1 },
  ]
  expect(rankedResult(items, [{ uid: 'ayse', name: 'Ayşe' }])).toMatchObject({ winner: { name: 'Ayşe' }, prize: 950 })
  expect(rankedResult(items, [])).toBeUndefined()
})
