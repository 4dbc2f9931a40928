import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { dayText } from '@/core/times'
import { useText } from '@/i18n/useText'
import { countryFacts } from '@/ui/forms/countryByCode'
import { FormField, type FormFieldProps } from '@/ui/forms/FormField'
import { pickCountry, popularCountries } from '@/ui/forms/pickCountry'
import { pickDate } from '@/ui/forms/pickDate'
import { useCountryNames } from '@/ui/forms/useCountryNames'
import { dialog } from '@/ui/sheets/dialog'
import { palette, radius, spacing } from '@/ui/theme'
import { defaultBirthDate, latestAdultBirthDate } from './age'
import { genders, isGender } from './profileForm'

/** Around the fields of one form. */
export const FormCard = ({ children }: { children: ReactNode }) => <View style={styles.card}>{children}</View>

type PersonFieldProps<Answer> = Pick<FormFieldProps, 'label' | 'placeholder' | 'error' | 'disabled'> & {
  value: Answer
  onChange: (answer: NonNullable<Answer>) => void
}

type GenderFieldProps = PersonFieldProps<string> & {
  /** Of the list to choose from. */
  title: string
}

export function GenderField({ value, title, onChange, ...field }: GenderFieldProps) {
  const t = useText('auth')

  async function ask() {
    const options = (Object.keys(genders) as (keyof typeof genders)[]).map((key) => ({
      key,
      label: t(genders[key]),
      icon: key === value ? ('checkmark-circle' as const) : ('ellipse-outline' as const),
    }))
    const gender = await dialog.choose({ title, options })
    if (gender) onChange(gender)
  }

  return <FormField {...field} value={isGender(value) ? t(genders[value]) : value} onPress={ask} />
}

type BirthDateFieldProps = PersonFieldProps<Date | null> & {
  /** Of the wheel. */
  title: string
  /** Then "Done" takes the day on show, also when nobody has turned the wheel. A date that stands there stays. */
  isRequired?: boolean
}

export function BirthDateField({ value, title, isRequired, onChange, ...field }: BirthDateFieldProps) {
  async function ask() {
    const birthDate = await pickDate({
      title,
      value: value ?? defaultBirthDate(),
      min: new Date(1900, 0, 1),
      max: latestAdultBirthDate(),
      // Counts at once, also for those who close the sheet without "Done".
      onTurn: onChange,
    })
    if (birthDate && isRequired && !value) onChange(birthDate)
  }

  return <FormField {...field} value={dayText(value)} onPress={ask} />
}

type CountryFieldProps = PersonFieldProps<string> & {
  withFlag?: boolean
}

/** Its value is the English name, as the service stores it. */
export function CountryField({ value, withFlag, onChange, ...field }: CountryFieldProps) {
  async function ask() {
    const country = await pickCountry({ first: popularCountries, value })
    if (country) onChange(country.englishName)
  }

  const nameOf = useCountryNames()
  const flag = withFlag && countryFacts.find(({ englishName }) => englishName === value)?.flag
  return <FormField {...field} value={flag ? `${flag} ${nameOf(value)}` : nameOf(value)} onPress={ask} />
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.lg,
    padding: spacing.lg,
    borderWidth: 1,
    borderRadius: radius.xl,
    borderColor: palette.glass.border,
    backgroundColor: palette.glass.soft,
  },
})
