import { type CountryCode, parsePhoneNumberFromString } from 'libphonenumber-js/min'
import { deviceLocale } from '@/platform/deviceLocale'
import { type Country, countryByCode } from '@/ui/countries'

export type PhoneCountry = { code: string; dialCode: string; flag: string }
export type PhoneParts = { international: string; national: string; country: PhoneCountry }

const turkey: PhoneCountry = { code: 'TR', dialCode: '+90', flag: '🇹🇷' }

export const phoneCountryFromPicker = ({ code, dialCode, flag }: Country): PhoneCountry => ({ code, dialCode, flag })

const phoneCountryOf = (code: string): PhoneCountry | undefined => {
  const country = countryByCode(code)
  return country && phoneCountryFromPicker(country)
}

/** That of the phone's region, else Turkey. */
export const defaultPhoneCountry = (): PhoneCountry => phoneCountryOf(deviceRegion()) ?? turkey

/** "CN" of "zh-Hans-CN". */
function deviceRegion(): string {
  try {
    const [, ...parts] = deviceLocale().split(/[-_]/)
    return parts.find((part) => /^[a-z]{2}$/i.test(part)) ?? ''
  } catch {
    return ''
  }
}

/** The number somebody typed, with the country it really belongs to. Null when it can't be one. */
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

export const toInternationalPhone = (text: string | undefined, country: PhoneCountry): string | null =>
  splitPhone(text, country)?.international ?? null

/** "******4567" */
export const maskPhone = (national: string): string => national.replace(/.(?=.{4})/g, '*')

const pickerLanguages = ['ar', 'de', 'en', 'es', 'fr', 'pt', 'ru', 'tr', 'zh']

/** The language of the country picker for one of the app's. */
export function pickerLang(language: string | null | undefined): string {
  const code = language?.slice(0, 2) ?? ''
  if (code === 'ja') return 'jp'
  return pickerLanguages.includes(code) ? code : 'en'
}
