import { expect, test } from 'vitest'
import { entryOf } from './records'

test.each([
  ['open', 1],
  ['a newer word', undefined],
  ['constructor', undefined],
  [undefined, undefined],
])('a table of ours says to %s: %s', (word, entry) => expect(entryOf({ open: 1, closed: 2 }, word)).toBe(entry))
