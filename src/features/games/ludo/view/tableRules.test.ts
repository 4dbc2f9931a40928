import { expect, test } from 'vitest'
import type { LudoTurn } from '../ludoState'
import { choicesOf, paidDicePrice } from './tableRules'

test('only what a die can show is a choice', () => {
  const options = [
    { pieceId: 0, values: [6, 6, '3', 9] as number[] },
    { pieceId: 1, values: [0, 7] },
    { pieceId: 2, values: null as never },
  ]
  const turn: LudoTurn = { uid: 'can', phase: 'move', deadline: 0, totalMs: 8000, options }
  expect([...choicesOf(turn)]).toEqual([['can:0', [3, 6]]])
  expect([...choicesOf({ ...turn, phase: 'roll' })]).toEqual([])
})

const prices = [100, 200, 300, 400, 500]

test.each([
  ['the first', { payDicePrices: prices }, 5, 100],
  ['the fourth', { payDicePrices: prices }, 2, 400],
  ['more than have a price', { payDicePrices: [100, 200] }, 1, 200],
  ['more left than there are', { payDicePrices: prices }, 7, 100],
  ['no prices', {}, 5, 0],
  ['none left', { payDicePrices: prices }, 0, null],
  ['none in this service', { payDiceCount: 0, payDicePrices: prices }, 5, null],
  ['before anybody knows', null, 5, null],
])('price of a paid die: %s', (_name, config, left, price) => {
  expect(paidDicePrice(config, left)).toBe(price)
})
