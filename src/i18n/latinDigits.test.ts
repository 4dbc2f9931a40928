import { expect, test } from 'vitest'
import { inLatinDigits, latinDigits } from './latinDigits'

test.each(['ar-EG', 'fa-IR', 'ar-SA-u-nu-arab', 'en-US-u-fw-mon-mu-celsius'])(
  'a phone set to %s writes 0 to 9',
  (locale) => {
    expect(new Date(2026, 5, 4).toLocaleDateString(latinDigits(locale), { day: 'numeric' })).toMatch(/\d/)
  },
)

test.each([
  ['١٬٢٥٠٫٥', '1,250.5'],
  ['٣٠ ديسمبر ٢٠٢٦', '30 ديسمبر 2026'],
])('an iPhone’s "%s" becomes "%s"', (written, text) => expect(inLatinDigits(written)).toBe(text))
