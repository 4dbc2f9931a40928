import { expect, test } from 'vitest'
import { isFallbackCountry } from './isFallbackCountry'

test.each<[string, string[] | undefined, dialCode: string, boolean]>([
  ['settings that did not load', undefined, '+90', false],
  ['its own country', ['+49', ' +90 '], '+90', true],
  ['another country', ['+90'], '+49', false],
  ['an island of a listed country', ['+1'], '+1684', true],
  ['the country of a listed island', ['+1684'], '+1', true],
  ['an entry without its plus', ['90'], '90', false],
  ['an empty entry fits none', [''], '+49', false],
])('codes from the service itself: %s', (_name, otpCountryDialCodes, dialCode, expected) =>
  expect(isFallbackCountry(dialCode, { features: { otpCountryDialCodes } })).toBe(expected),
)
