import { expect, test } from 'vitest'
import { typedDigit } from './typedDigit'

test.each([
  ['into an empty box', '8', '', '8'],
  ['over the old digit', '8', '5', '8'],
  ['behind the old digit', '58', '5', '8'],
  ['in front of the old digit', '85', '5', '8'],
  ['the same digit again', '55', '5', '5'],
  ['the same digit, from an Arabic keyboard', '٥', '5', '5'],
  ['behind the old digit, from an Arabic keyboard', '5٨', '5', '8'],
  ['a letter', 'a', '', ''],
  ['deleted', '', '5', ''],
])('%s', (_name, text, before, digit) => expect(typedDigit(text, before)).toBe(digit))
