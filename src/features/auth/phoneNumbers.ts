import { deviceLocale } from '@/platform/deviceLocale'
import { countryByCode } from '@/ui/forms/countryByCode'

export type PhoneCountry = { code: string; dialCode: string; flag: string }
export type PhoneParts = { international: string; national: string; country: PhoneCountry }

const turkey: PhoneCountry = { code: 'TR', dialCode: '+90', flag: '🇹🇷' }

export const phoneCountryFromPicker = ({ code, dialCode, flag }: PhoneCountry): PhoneCountry => ({
  code,
  dialCode,
  flag,
})

export const phoneCountryOf = (code: string): PhoneCountry | undefined => {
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

/** "******4567" */
export const maskPhone = (national: string): string => national.replace(/.(?=.{4})/g, '*')
