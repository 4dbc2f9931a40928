/*
 * Tests the rules of the canoe race without a server or a real clock. Events are folded through
 * `changeRace` from an empty race, each with a time made from its place in the list, and the state
 * at the end is compared. The helpers build lists of events that the cases join together.
 */
import { expect, test } from 'vitest'
import { changeRace, newRace, placesOf, type Race, type RaceEvent, TRACK } from './race'

const joined = (...uids: string[]) => uids.map((uid): RaceEvent => ({ type: 'joined', uid }))
const left = (uid: string): RaceEvent => ({ type: 'left', uid })
const time: RaceEvent = { type: 'time' }
/**
 * Begins on the left and changes sides, or stays on the left when `isTurned` is false, where only
 * the first stroke counts.
 */
const strokes = (uid: string, count: number, isTurned = true) =>
  Array.from(
    { length: count },
    (_, i): RaceEvent => ({
      type: 'paddled',
      uid,
      side: isTurned && i % 2 ? 'right' : 'left',
    }),
  )

/** A tenth of a second between any two events. */
const play = (events: readonly RaceEvent[]): Race =>
  events.reduce((race, event, i) => changeRace(race, event, i * 100), newRace)
/**
 * Two joins bring the countdown and `time` ends it, so whatever follows happens in a running race.
 * The rules take `time` at its word and don't compare it with `until`.
 */
const start = [...joined('ayse', 'can'), time]

// Each row gives a name, the events, the phase at the end and the strokes of those still in. Seven
// letters join in the row of six canoes, and "g" finds no seat.
test.each<[string, RaceEvent[], Race['phase'], Record<string, number>]>([
  ['one alone waits', joined('ayse'), 'open', { ayse: 0 }],
  ['twice is once', joined('ayse', 'ayse'), 'open', { ayse: 0 }],
  ['with two it begins soon', joined('ayse', 'can'), 'ready', { ayse: 0, can: 0 }],
  ['one of two thinks better of it', [...joined('ayse', 'can'), left('can')], 'open', { ayse: 0 }],
  ['there are six canoes', joined(...'abcdefg'), 'ready', { a: 0, b: 0, c: 0, d: 0, e: 0, f: 0 }],
  ['nobody gets in on the way', [...start, ...joined('mert')], 'on', { ayse: 0, can: 0 }],
  ['left and right in turn', [...start, ...strokes('can', 5)], 'on', { ayse: 0, can: 5 }],
  ['one side alone goes in circles', [...start, ...strokes('can', 5, false)], 'on', { ayse: 0, can: 1 }],
  ['it ends when all are home', [...start, ...strokes('can', TRACK), left('ayse')], 'over', { can: TRACK }],
  ['it ends with its time', [...start, ...strokes('can', 3), time], 'over', { ayse: 0, can: 3 }],
  ['whoever comes afterwards begins the next', [...start, time, ...joined('can')], 'open', { can: 0 }],
])('%s', (_name, events, phase, paddlers) => {
  const race = play(events)
  expect(race.phase).toBe(phase)
  expect(Object.fromEntries(race.paddlers.map(({ uid, strokes }) => [uid, strokes]))).toEqual(paddlers)
})

test('at the finish the first one there wins', () => {
  // Both end with 150 strokes, so only the time of the last one can decide, and can's came first.
  const race = play([...start, ...strokes('can', TRACK), ...strokes('ayse', TRACK)])
  expect(placesOf(race)).toEqual(['can', 'ayse'])
})

test('hands faster than hands can be bring nothing', () => {
  // Strokes come every 10 ms from 1000 on. The one at 1000 counts; at 1060 the 55 ms are over, but
  // that stroke is on the left again, so the second to count is the right one at 1070. Nothing up
  // to 1090 is late enough for a third.
  const race = [...strokes('can', 10)].reduce((now, event, i) => changeRace(now, event, 1000 + i * 10), play(start))
  expect(race.paddlers.find(({ uid }) => uid === 'can')?.strokes).toBe(2)
})
