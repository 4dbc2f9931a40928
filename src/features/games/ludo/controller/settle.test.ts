import type { LudoGameEvents } from '@protocol/ludo'
import { expect, test } from 'vitest'
import { type Ludo106State, newLudoState } from '../ludoState'
import { sampleSnapshot } from './sampleTable'
import { type LudoEvent, settle, spendOptions } from './settle'
import { fromSnapshot } from './snapshot'

/** Ayşe has acted. */
const table = spendOptions(fromSnapshot(newLudoState, sampleSnapshot(), 1000), 'ayse')

/** Each value of a state, by its way: "can.rolls", "can:0.pos". */
function valuesOf({ players, pieces, dice, turn, ...rest }: Ludo106State): Record<string, unknown> {
  const named = Object.entries({
    ...Object.fromEntries(players.map((player) => [player.uid, player])),
    ...Object.fromEntries(pieces.map((piece) => [piece.key, piece])),
    dice,
    turn: turn ?? {},
  })
  const parts = named.flatMap(([name, part]) => Object.entries(part).map(([field, it]) => [`${name}.${field}`, it]))
  return { ...rest, ...Object.fromEntries(parts) }
}

function changes(before: Ludo106State, after: Ludo106State) {
  const [old, now] = [valuesOf(before), valuesOf(after)]
  const names = Object.keys({ ...old, ...now }).filter((name) => !Object.is(old[name], now[name]))
  return Object.fromEntries(names.map((name) => [name, now[name]]))
}

type Row = { [Name in keyof LudoGameEvents]: [string, Name, Partial<LudoGameEvents[Name]>, Record<string, unknown>] }

const move = { uid: 'ayse', pieceId: 0, from: 5, to: 8, path: [6, 7, 8] }
const kickBacks = [0, 1].map((pieceId) => ({ uid: 'can', pieceId, from: 8 }))
const captured = { 'can:0.pos': 0, 'can:1.pos': 0, 'can.kickedNum': 2, 'ayse.kickNum': 2 }

test.each<Row[keyof Row]>([
  [
    'a turn counts from when its news came',
    'l106:turn',
    { uid: 'can', phase: 'move', timeLeftMs: 500, options: [{ pieceId: 0, values: [6] }], rolls: [6] },
    {
      'turn.uid': 'can',
      'turn.phase': 'move',
      'turn.deadline': 2500,
      'turn.totalMs': 1000,
      'turn.options': [{ pieceId: 0, values: [6] }],
      'can.rolls': [6],
      'dice.uid': 'can',
    },
  ],
  [
    'a 6',
    'l106:rolled',
    { uid: 'ayse', latest: 6, rolls: [6], payDiceLeft: 4 },
    { 'dice.value': 6, 'dice.sixTick': 1, 'ayse.rolls': [6], 'ayse.payDiceLeft': 4 },
  ],
  ['the third 6', 'l106:rolled', { uid: 'ayse', latest: 6, skip: true }, { 'dice.value': 6, 'dice.skipTick': 1 }],
  [
    'a number that is none',
    'l106:rolled',
    { uid: 'ayse', latest: 'six' as never, values: [6, 3] },
    { 'dice.value': 3 },
  ],
  ['a roll of a stranger', 'l106:rolled', { uid: 'ali', latest: 6 }, {}],
  ['a move', 'l106:moved', move, { 'ayse:0.pos': 8 }],
  ['a move without its way', 'l106:moved', { ...move, path: null, kickBacks: null as never }, { 'ayse:0.pos': 8 }],
  ['a piece that nobody has', 'l106:moved', { ...move, pieceId: 7 }, {}],
  ['a double capture', 'l106:moved', { ...move, kickBacks }, { 'ayse:0.pos': 8, ...captured }],
  [
    'a missile',
    'l106:moved',
    { ...move, to: 6, prop: { type: 'missile', pos: 6, kickBacks } },
    { 'ayse:0.pos': 6, ...captured },
  ],
  ['a door', 'l106:moved', { ...move, to: 10, prop: { type: 'door', pos: 10, doorToPos: 23 } }, { 'ayse:0.pos': 23 }],
  ['a bomb', 'l106:moved', { ...move, to: 0, prop: { type: 'bomb', pos: 8 } }, { 'ayse:0.pos': 0 }],
  [
    'a bomb that names its victim',
    'l106:moved',
    { ...move, prop: { type: 'bomb', pos: 8, kickBacks: [{ uid: 'ayse', pieceId: 0, from: 8 }] } },
    { 'ayse:0.pos': 0 },
  ],
  [
    'ice',
    'l106:moved',
    { ...move, prop: { type: 'ice', pos: 8, iceUid: 'can' } },
    { 'ayse:0.pos': 8, 'can.ice': true },
  ],
  ['who is frozen', 'l106:ice', { uid: 'can', ice: true }, { 'can.ice': true }],
  ['who has left', 'l106:status', { uid: 'can', status: 'robot' }, { 'can.status': 'robot' }],
  ['somebody else’s place', 'l106:rank', { uid: 'can', rank: 1, reward: 190 }, { 'can.rank': 1, 'can.reward': 190 }],
  ['the own place', 'l106:rank', { uid: 'ayse', rank: 2 }, { 'ayse.rank': 2, myFinish: { rank: 2, reward: 0 } }],
])('%s', (_name, ev, data, expected) => {
  expect(changes(table, settle(table, { ev, data, at: 2000 } as LudoEvent))).toEqual(expected)
})

test('the end names places, and nobody has a turn or a roll any more', () => {
  const items = [{ uid: 'can', rank: 1, reward: 190, kickNum: 3, kickedNum: 0 }]
  const rolled = settle(table, { ev: 'l106:rolled', data: { uid: 'can', latest: 6, rolls: [6] }, at: 0 })
  const data = { items: [null as never, ...items] }
  const over = settle({ ...rolled, myFinish: { rank: 2, reward: 0 } }, { ev: 'l106:over', data, at: 0 })
  expect(over).toMatchObject({ over: items, turn: null, myFinish: null })
  expect(over.players[1]).toMatchObject({ ...items[0], rolls: [] })
})

test.each<keyof LudoGameEvents>([
  'l106:turn',
  'l106:rolled',
  'l106:moved',
  'l106:status',
  'l106:ice',
  'l106:rank',
  'l106:over',
])('%s without a payload changes nothing', (ev) =>
  expect(settle(table, { ev, data: {}, at: 0 } as LudoEvent)).toBe(table),
)

test('what has not changed is not drawn anew', () => {
  const after = settle(table, { ev: 'l106:moved', data: { ...move, rolls: [] }, at: 0 })
  expect(after.players).toBe(table.players)
  expect(after.pieces.filter((piece, i) => piece !== table.pieces[i]).map(({ key }) => key)).toEqual(['ayse:0'])
})

test('a snapshot seats everybody, and keeps the result of its own game', () => {
  expect(table.players.map(({ uid }) => uid)).toEqual(['ayse', 'can'])
  expect(table).toMatchObject({ myColor: 1, rot: 3, turn: { deadline: 4000, totalMs: 8000 } })
  const over = { ...table, over: [{ uid: 'can', rank: 1 }] }
  expect(fromSnapshot(over, sampleSnapshot(), 0).over).toBe(over.over)
  expect(fromSnapshot(over, sampleSnapshot({ gameId: 'g2' }), 0).over).toBeNull()
  expect(fromSnapshot(table, sampleSnapshot({ myUid: '', turn: null }), 0)).toMatchObject({
    myColor: null,
    rot: 0,
    turn: null,
    dice: { uid: null, value: 0 },
  })
})
