import { expect, test, vi } from 'vitest'
import { countryByCode } from '@/ui/forms/countryByCode'
import { defaultPhoneCountry, type PhoneCountry, phoneCountryFromPicker } from './phoneNumbers'
import { splitPhone } from './splitPhone'

const country = (code: string): PhoneCountry => {
  const entry = countryByCode(code)
  if (!entry) throw new Error(`No country ${code}`)
  return phoneCountryFromPicker(entry)
}

test.each<[string, string, picked: string, international: string, national: string, region: string]>([
  ['the leading 0 goes', '0555 123 45 67', 'TR', '+905551234567', '5551234567', 'TR'],
  ['also behind the dial code', '+90 (0555) 123-4567', 'TR', '+905551234567', '5551234567', 'TR'],
  ['a typed dial code wins', ' +49 1512 3456789', 'TR', '+4915123456789', '15123456789', 'DE'],
  ['the picked one stays where countries share a code', '+1 212 555 0123', 'CA', '+12125550123', '2125550123', 'CA'],
  ['that of an island is whole', '684 733 1234', 'AS', '+16847331234', '6847331234', 'AS'],
  ['Kazakhstan shares with Russia', '8 701 123 4567', 'KZ', '+77011234567', '7011234567', 'KZ'],
])('%s', (_name, text, picked, international, national, region) =>
  expect(splitPhone(text, country(picked))).toEqual({ international, national, country: country(region) }),
)

test('a number of no country', () => {
  const parts = splitPhone('+800 1234 5678', country('TR'))
  expect(parts?.country).toEqual({ code: '', dialCode: '+800', flag: '' })
})

test.each(['', '  ', '12', '0555 123 45 67 89 01', 'Ayşe'])('"%s" is no number', (text) =>
  expect(splitPhone(text, country('TR'))).toBeNull(),
)

test.each([
  ['en-US', 'US'],
  ['zh-Hans-CN', 'CN'],
  ['de_AT', 'AT'],
  ['es-419', 'TR'],
  ['de', 'TR'],
  ['en-ZZ', 'TR'],
])('a phone set to %s begins with %s', (language, code) => {
  vi.stubGlobal('navigator', { language })
  expect(defaultPhoneCountry()).toEqual(country(code))
})
