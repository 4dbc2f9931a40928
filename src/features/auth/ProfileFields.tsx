import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/dialog'
import { FormField } from '@/ui/FormField'
import { pickCountry } from '@/ui/pickCountry'
import { pickDate } from '@/ui/pickDate'
import { palette, radius, spacing } from '@/ui/theme'
import { defaultBirthDate, latestAdultBirthDate, MIN_AGE } from './age'
import { genders, isGender, nicknameOf, type ProfileForm } from './profileForm'

type ProfileFieldsProps = {
  form: ProfileForm
  errorOf: (field: keyof ProfileForm) => string | undefined
  withPassword: boolean
  disabled: boolean
  onChange: (answers: Partial<ProfileForm>) => void
}

export function ProfileFields({ form, errorOf, withPassword, disabled, onChange }: ProfileFieldsProps) {
  const t = useText('auth')

  async function pickGender() {
    const options = (Object.keys(genders) as (keyof typeof genders)[]).map((key) => ({
      key,
      label: t(genders[key]),
      icon: key === form.gender ? ('checkmark-circle' as const) : ('ellipse-outline' as const),
    }))
    const gender = await dialog.choose({ title: t('completeProfile.selectGender'), options })
    if (gender) onChange({ gender })
  }

  async function pickBirthDate() {
    const birthDate = await pickDate({
      title: t('completeProfile.dateOfBirth'),
      value: form.birthDate ?? defaultBirthDate(),
      min: new Date(1900, 0, 1),
      max: latestAdultBirthDate(),
      // Counts at once, also for those who close the sheet without "Done".
      onTurn: (date) => onChange({ birthDate: date }),
    })
    if (birthDate) onChange({ birthDate })
  }

  async function pickHome() {
    const first = ['IN', 'US', 'GB', 'AE', 'SA', 'PK', 'TR']
    const country = await pickCountry({ language: 'en', first, value: form.country })
    if (country) onChange({ country: country.englishName })
  }

  return (
    <View style={styles.card}>
      <FormField
        kind="username"
        label={t('completeProfile.username')}
        placeholder={t('completeProfile.usernamePlaceholder')}
        value={form.nickname}
        error={errorOf('nickname')}
        onChange={(text) => onChange({ nickname: nicknameOf(text) })}
        disabled={disabled}
      />
      {withPassword && (
        <>
          <FormField
            kind="newSecret"
            label={t('completeProfile.password')}
            placeholder={t('completeProfile.passwordPlaceholder')}
            value={form.password}
            error={errorOf('password')}
            onChange={(password) => onChange({ password })}
            disabled={disabled}
          />
          <FormField
            kind="newSecret"
            label={t('completeProfile.confirmPassword')}
            placeholder={t('completeProfile.confirmPasswordPlaceholder')}
            value={form.repeated}
            error={errorOf('repeated')}
            onChange={(repeated) => onChange({ repeated })}
            disabled={disabled}
          />
        </>
      )}
      <FormField
        label={`${t('completeProfile.gender')} (${t('completeProfile.optional')})`}
        placeholder={t('completeProfile.selectGender')}
        value={isGender(form.gender) ? t(genders[form.gender]) : ''}
        onPress={pickGender}
        disabled={disabled}
      />
      <FormField
        label={`${t('completeProfile.dateOfBirth')} (${t('completeProfile.ageLimit', { age: MIN_AGE })})`}
        placeholder={t('completeProfile.selectDateOfBirth')}
        value={form.birthDate?.toLocaleDateString() ?? ''}
        error={errorOf('birthDate')}
        onPress={pickBirthDate}
        disabled={disabled}
      />
      <FormField
        label={t('completeProfile.country')}
        placeholder={t('completeProfile.selectCountry')}
        value={form.country}
        error={errorOf('country')}
        onPress={pickHome}
        disabled={disabled}
      />
    </View>
  )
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
