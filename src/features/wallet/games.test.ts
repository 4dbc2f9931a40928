import type { GameHistoryRow } from '@protocol/wallet'
import { expect, test } from 'vitest'
import { fmt, formatWhen, hasWon, mult, nameOf } from './games'

const apple = { tr: 'Elma', en: 'Apple' }

test.each<[string, Partial<GameHistoryRow>, { name?: typeof apple; win?: number }, boolean]>([
  ['its own payout', {}, { name: apple, win: 5 }, true],
  ['its own payout of 0, though it came out', { win: 9, result: { name: apple } }, { name: apple, win: 0 }, false],
  ['a payout of 0 as a text', { win: 9, result: { name: apple } }, { name: apple, win: '0' as never }, false],
  ['it came out', { win: 9, result: { name: 'Apple' } }, { name: apple }, true],
  ['it came out, and nothing was paid', { win: 0, result: { name: apple } }, { name: apple }, false],
  ['neither has a name', { win: 9, result: {} }, {}, false],
])('a choice has won: %s', (_name, game, pick, won) => {
  expect(hasWon(pick, { id: '1', ...game }, 'en')).toBe(won)
})

test('names come in the nearest language, and plain ones as they are', () => {
  expect([nameOf(apple, 'tr-TR'), nameOf(apple, 'de'), nameOf('Ludo', 'tr'), nameOf(undefined, 'tr')]).toEqual([
    ...['Elma', 'Apple', 'Ludo', ''],
  ])
})

test('figures and times of a card', () => {
  expect([fmt(2.5), fmt(undefined), fmt('1200' as never), mult(1.256), mult(10)]).toEqual([
    ...['3', '0', '1,200', '×1.26', '×10'],
  ])
  expect([formatWhen('2026-03-05T14:30:09', 'tr'), formatWhen('soon', 'tr')]).toEqual(['05 Mar  14:30:09', 'soon'])
})
