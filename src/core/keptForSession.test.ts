import { expect, test } from 'vitest'
import { unsentPart } from './keptForSession'

test.each([
  ['Evet', 'Evet', ''],
  ['Evet, yarın', 'Evet,', 'yarın'],
  ['Hayır', 'Evet', 'Hayır'],
])('of %j, once %j is sent, %j is left', (text, sent, rest) => expect(unsentPart(text, sent)).toBe(rest))
