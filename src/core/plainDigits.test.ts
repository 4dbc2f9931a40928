import { expect, test } from 'vitest'
import { plainDigits, soughtText } from './plainDigits'

test.each([
  ['an Arabic keyboard', '٠١٢٣٤٥٦٧٨٩', '0123456789'],
  ['a Persian one', '۰۱۲۳۴۵۶۷۸۹', '0123456789'],
  ['an amount', '١٢٫٥٠', '12.50'],
  ['among letters', 'oda ٧ b7', 'oda 7 b7'],
])('%s', (_name, typed, text) => expect(plainDigits(typed)).toBe(text))

test.each([
  ['digits alone', '٩٦٤', '964'],
  ['a name with digits', '٧ ليلى', '٧ ليلى'],
])('a search: %s', (_name, typed, text) => expect(soughtText(typed)).toBe(text))
