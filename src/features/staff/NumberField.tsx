import { StyleSheet, View } from 'react-native'
import { FormField } from '@/ui/forms/FormField'
import { spacing } from '@/ui/theme'
import { StaffChips } from './StaffChips'

type NumberFieldProps = {
  label?: string
  placeholder?: string
  /** Digits, or nothing. */
  value: string
  onChange: (digits: string) => void
  /** Numbers that people often take, and how they read: { 7: '7g' }. '' stands for an empty field. */
  presets?: readonly { value: string; label: string }[]
  /** Whatever is higher becomes this. */
  max?: number
}

/** A whole number. Letters and signs never get into it, typed or pasted. */
export function NumberField({ label, placeholder, value, onChange, presets, max }: NumberFieldProps) {
  const change = (text: string) => {
    const digits = text.replace(/\D/g, '')
    onChange(max !== undefined && Number(digits) > max ? String(max) : digits)
  }
  return (
    <View style={styles.field}>
      <FormField kind="digits" label={label} placeholder={placeholder} value={value} onChange={change} />
      {presets && (
        <StaffChips
          name={label ?? placeholder ?? ''}
          items={presets.map((preset) => ({ key: preset.value, label: preset.label }))}
          value={value}
          onChange={onChange}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ field: { gap: spacing.xs } })
