export type PhoneCountry = { code: string; dialCode: string; flag: string }
export type PhoneParts = { international: string; national: string; country: PhoneCountry }

export const defaultPhoneCountry = (): PhoneCountry => ({ code: 'TR', dialCode: '+90', flag: '🇹🇷' })

/** The number somebody typed, with the country it really belongs to. Null when it can't be one. */
export function splitPhone(_text: string, _country: PhoneCountry): PhoneParts | null {
  return null
}

/** "******4567" */
export const maskPhone = (national: string): string => national
