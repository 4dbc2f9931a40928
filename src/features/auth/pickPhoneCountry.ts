import { i18n } from '@/i18n/i18n'
import { pickCountry } from '@/ui/forms/pickCountry'
import { type PhoneCountry, phoneCountryFromPicker, pickerLang } from './phoneNumbers'

/** The picker behind the flag and dial code of a phone field. Null when it was closed. */
export async function pickPhoneCountry(present: PhoneCountry): Promise<PhoneCountry | null> {
  const country = await pickCountry({
    language: pickerLang(i18n.language),
    first: ['TR', 'AZ', 'DE', 'IQ', 'SA', 'AE'],
    value: present.code,
  })
  return country && phoneCountryFromPicker(country)
}
