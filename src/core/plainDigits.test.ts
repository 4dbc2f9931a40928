import { expect, test } from 'vitest'
import { plainDigits } from './plainDigits'

test.each([
  ['an Arabic keyboard', '٠١٢٣٤٥٦٧٨٩', '0123456789'],
  ['a Persian one', '۰۱۲۳۴۵۶۷۸۹', '0123456789'],
  ['an amount', '١٢٫٥٠', '12.50'],
  ['among letters', 'oda ٧ b7', 'oda 7 b7'],
])('%s', (_name, typed, text) => expect(plainDigits(typed)).toBe(text))
