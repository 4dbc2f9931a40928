import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { Icon } from '@/ui/Icon'
import { colors, fonts, spacing } from '@/ui/theme'
import type { PhoneCountry } from './phoneNumbers'
import { pickPhoneCountry } from './pickPhoneCountry'

export type PhoneFieldProps = {
  country: PhoneCountry
  onCountry: (country: PhoneCountry) => void
  value: string
  onChange: (text: string) => void
  disabled?: boolean
  onSubmit?: () => void
}

/** A phone number as people type it, behind the flag and dial code of the country it is read for. */
export function PhoneField({ country, onCountry, ...field }: PhoneFieldProps) {
  const t = useText('auth')

  async function pick() {
    Keyboard.dismiss()
    const picked = await pickPhoneCountry(country)
    if (picked) onCountry(picked)
  }

  return (
    <FormField
      {...field}
      kind="phone"
      placeholder={t('phoneEntry.phoneNumber')}
      left={
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${t('completeProfile.selectCountry')}, ${country.dialCode}`}
          disabled={field.disabled}
          hitSlop={{ left: spacing.md }}
          onPress={pick}
          style={({ pressed }) => [styles.country, pressed && styles.pressed]}
        >
          <Text style={styles.text}>{country.flag}</Text>
          <Text style={styles.text}>{country.dialCode}</Text>
          <Icon name="chevron-down" size={14} color={colors.textMuted} />
          <View style={styles.divider} />
        </Pressable>
      }
    />
  )
}

const styles = StyleSheet.create({
  country: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: spacing.s6 },
  pressed: { opacity: 0.6 },
  text: { fontFamily: fonts.sans, fontSize: 16, color: colors.text },
  divider: { width: 1, height: 20, marginLeft: spacing.s2, backgroundColor: colors.textMuted },
})
