import { pickCountry, popularCountries } from '@/ui/forms/pickCountry'
import { type PhoneCountry, phoneCountryFromPicker } from './phoneNumbers'

/** The picker behind the flag and dial code of a phone field. Null when it was closed. */
export async function pickPhoneCountry(present: PhoneCountry): Promise<PhoneCountry | null> {
  const country = await pickCountry({
    first: popularCountries,
    value: present.code,
  })
  return country && phoneCountryFromPicker(country)
}
