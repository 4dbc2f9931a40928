import { expect, test } from 'vitest'
import { latinDigits } from './latinDigits'

test.each(['ar-EG', 'fa-IR', 'ar-SA-u-nu-arab', 'en-US-u-fw-mon-mu-celsius'])(
  'a phone set to %s writes 0 to 9',
  (locale) => {
    expect(new Date(2026, 5, 4).toLocaleDateString(latinDigits(locale), { day: 'numeric' })).toMatch(/\d/)
  },
)
