import { type CountryCode, parsePhoneNumberFromString } from 'libphonenumber-js/min'
import { type PhoneCountry, type PhoneParts, phoneCountryOf } from './phoneNumbers'

/**
 * The number somebody typed, with the country it really belongs to. Null when it can't be one.
 * Pages use `readPhone`: the rules of all countries are too much for the app's start.
 */
export function splitPhone(text: string | undefined, country: PhoneCountry): PhoneParts | null {
  const number = parsePhoneNumberFromString(text?.trim() ?? '', country.code as CountryCode)
  if (!number?.isPossible()) return null

  const dialCode = `+${number.countryCallingCode}`
  const region = number.country ?? number.getPossibleCountries()[0] ?? ''
  return {
    international: number.number,
    national: number.nationalNumber,
    // Countries can share a dial code. Then the picked one stands.
    country: dialCode === country.dialCode ? country : (phoneCountryOf(region) ?? { code: region, dialCode, flag: '' }),
  }
}
