import { exampleFor, matchesPattern } from '@protocol/rules/specialIds'
import type { SpecialIdPattern } from '@protocol/specialIds'
import { StyleSheet, Text, View } from 'react-native'
import { plainDigits } from '@/core/plainDigits'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { colors, typography } from '@/ui/theme'

type PatternFieldProps = {
  pattern: Pick<SpecialIdPattern, 'code' | 'prefix' | 'pattern'>
  value: string
  disabled?: boolean
  onChange: (value: string) => void
}

/** Takes an ID in capitals, and says while it is typed whether it has the right shape. */
export function PatternField({ pattern, value, disabled, onChange }: PatternFieldProps) {
  const t = useText('screens')
  const { code, prefix = '', pattern: shape = '' } = pattern
  const isBegun = value.length > prefix.length
  const fits = matchesPattern(value, prefix, shape)
  return (
    <View>
      <FormField
        kind="username"
        placeholder={exampleFor(pattern)}
        value={value}
        max={prefix.length + shape.length}
        error={isBegun && !fits ? `✕ ${t('specialId.fitsNot', { code })}` : undefined}
        disabled={disabled}
        // Capitals by plain rules: Turkish ones would give the "i" a dot that no ID has.
        onChange={(text) => onChange(plainDigits(text).toUpperCase())}
      />
      {isBegun && fits && (
        <Text accessibilityLiveRegion="polite" style={styles.fits}>
          {`✓ ${t('specialId.fits', { code })}`}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  // In the line where the field says what is wrong.
  fits: { ...typography.caption, position: 'absolute', bottom: 0, left: 0, color: colors.success },
})
