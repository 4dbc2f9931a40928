import { expect, test } from 'vitest'
import { allTyped, beansTyped, payable } from './beanEntry'

test.each<[string, typed: string, rate: number, balance: number, pays: ReturnType<typeof payable>]>([
  ['dollars', '4', 1, 10, 4],
  ['a hair above the balance', '12.3455', 1, 12.345, 12.345],
  ['more than that', '12.347', 1, 12.345, 'too much'],
  ['the balance as it shows', '6.68', 1, 6.675, 6.675],
  ['liras', '350', 35, 100, 10],
  ['a comma for a point', '12,50', 1, 20, 12.5],
  ['a thousand, or little more than one', '1,234', 1, 2000, 'nothing'],
  ['a comma and a point', '1,234.50', 1, 2000, 'nothing'],
  ['blanks before it', '  2.5 lira', 1, 10, 2.5],
  ['nothing', '', 1, 10, 'nothing'],
  ['letters', 'all', 1, 10, 'nothing'],
  ['below zero', '-3', 1, 10, 'nothing'],
  ['an empty purse', '0', 1, 0, 'nothing'],
])('%s: "%s"', (_name, typed, rate, balance, pays) => expect(payable(beansTyped(typed, rate), balance)).toBe(pays))

test.each([
  [12.345, 1, '12'],
  [0.35, 1, '0.35'],
  [0, 1, '0'],
  [10.02, 35, '350'],
])('all of %d beans at %d reads %s', (balance, rate, text) => expect(allTyped(balance, rate)).toBe(text))
