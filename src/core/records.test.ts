import { expect, test } from 'vitest'
import { entryOf, knownNumber } from './records'

test.each([
  ['open', 1],
  ['a newer word', undefined],
  ['constructor', undefined],
  [undefined, undefined],
])('a table of ours says to %s: %s', (word, entry) => expect(entryOf({ open: 1, closed: 2 }, word)).toBe(entry))

test.each([
  [7, 7],
  ['7.5', 7.5],
  [0, 0],
  [' ', undefined],
  [null, undefined],
  [true, undefined],
  ['many', undefined],
])('the number that %o says: %s', (value, number) => expect(knownNumber(value)).toBe(number))
