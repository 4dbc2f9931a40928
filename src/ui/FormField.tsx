import type { ReactNode } from 'react'
import { TextInput } from 'react-native'

export type FormFieldProps = {
  label?: string
  placeholder?: string
  value: string
  onChange?: (text: string) => void
  kind?: 'text' | 'email' | 'secret' | 'digits' | 'search' | 'lines'
  max?: number
  error?: string
  left?: ReactNode
  right?: ReactNode
  onSubmit?: () => void
  /** Opens a picker instead of a keyboard. */
  onPress?: () => void
}

export function FormField({ label, value, onChange }: FormFieldProps) {
  return <TextInput accessibilityLabel={label} value={value} onChangeText={onChange} />
}
