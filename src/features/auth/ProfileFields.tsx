import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { MIN_AGE } from './age'
import { BirthDateField, CountryField, FormCard, GenderField } from './PersonFields'
import { nicknameOf, type ProfileForm } from './profileForm'

type ProfileFieldsProps = {
  form: ProfileForm
  errorOf: (field: keyof ProfileForm) => string | undefined
  withPassword: boolean
  disabled: boolean
  onChange: (answers: Partial<ProfileForm>) => void
}

export function ProfileFields({ form, errorOf, withPassword, disabled, onChange }: ProfileFieldsProps) {
  const t = useText('auth')

  return (
    <FormCard>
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
      <GenderField
        label={`${t('completeProfile.gender')} (${t('completeProfile.optional')})`}
        placeholder={t('completeProfile.selectGender')}
        title={t('completeProfile.selectGender')}
        value={form.gender}
        onChange={(gender) => onChange({ gender })}
        disabled={disabled}
      />
      <BirthDateField
        label={`${t('completeProfile.dateOfBirth')} (${t('completeProfile.ageLimit', { age: MIN_AGE })})`}
        placeholder={t('completeProfile.selectDateOfBirth')}
        title={t('completeProfile.dateOfBirth')}
        isRequired
        value={form.birthDate}
        error={errorOf('birthDate')}
        onChange={(birthDate) => onChange({ birthDate })}
        disabled={disabled}
      />
      <CountryField
        label={t('completeProfile.country')}
        placeholder={t('completeProfile.selectCountry')}
        value={form.country}
        error={errorOf('country')}
        onChange={(country) => onChange({ country })}
        disabled={disabled}
      />
    </FormCard>
  )
}
