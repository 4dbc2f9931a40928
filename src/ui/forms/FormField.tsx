import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native'
import { useReveal } from '@/platform/screen/KeyboardScroll'
import { Icon } from '../Icon'
import { SpokenText } from '../text/SpokenText'
import { colors, palette, radius, spacing, typography } from '../theme'
import { FieldInput, fieldText } from './FieldInput'

export type FormFieldProps = {
  label?: string
  placeholder?: string
  value: string
  onChange?: (text: string) => void
  kind?:
    | 'text'
    | 'username'
    | 'code'
    | 'email'
    | 'phone'
    | 'secret'
    | 'newSecret'
    | 'roomPassword'
    | 'digits'
    | 'decimal'
    | 'search'
    | 'lines'
    | 'list'
  /** The longest text that can be typed. It also shows how much of it is used. */
  max?: number
  error?: string
  /** Ready for typing as soon as it appears. */
  autoFocus?: boolean
  /** Keeps its text, but takes no other. */
  disabled?: boolean
  left?: ReactNode
  right?: ReactNode
  onSubmit?: () => void
  /** What the key that submits says. */
  returnKey?: 'go'
  /** Opens a picker instead of a keyboard. */
  onPress?: () => void
}

/** One line of a form, from its label to its error. The same box takes text or opens a picker. */
export function FormField(props: FormFieldProps) {
  const { label, value, kind = 'text', max, error, disabled, left, right, onPress } = props
  const [isFocused, setFocused] = useState(false)
  const field = useRef<View>(null)
  const reveal = useReveal()
  const border = error ? colors.error : isFocused ? colors.primary : colors.border

  const showError = useEffectEvent(() => reveal(field.current))
  useEffect(() => {
    if (error) showError()
  }, [error])

  return (
    <View ref={field} style={[styles.field, disabled && styles.disabled]}>
      {label ? <Text style={styles.label}>{label}</Text> : null}
      <View style={[styles.box, kind === 'search' && styles.search, { borderColor: border }]}>
        {left ?? (kind === 'search' && <Icon name="search" size={18} color={colors.textMuted} />)}
        {onPress ? (
          <Picker {...props} onPress={onPress} />
        ) : (
          <FieldInput {...props} kind={kind} onFocused={setFocused} />
        )}
        {right}
      </View>
      {error || max ? (
        <View style={styles.foot}>
          <SpokenText text={error} style={styles.error} />
          {max ? (
            <Text style={[styles.counter, value.length > max && styles.excess]}>{`${value.length}/${max}`}</Text>
          ) : null}
        </View>
      ) : null}
    </View>
  )
}

function Picker({ label, placeholder, value, disabled, onPress }: FormFieldProps & { onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={[label, value || placeholder].filter(Boolean).join(', ')}
      disabled={disabled}
      onPress={() => {
        Keyboard.dismiss()
        onPress()
      }}
      style={({ pressed }) => [styles.picker, pressed && styles.pressed]}
    >
      <Text numberOfLines={1} style={[fieldText, styles.picked, !value && styles.placeholder]}>
        {value || placeholder}
      </Text>
      <Icon name="chevron-down" size={18} color={colors.textMuted} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  field: { gap: spacing.s6 },
  disabled: { opacity: 0.6 },
  label: { ...typography.caption, color: colors.textSecondary },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 44,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  search: { borderRadius: radius.pill },
  picker: { flex: 1, flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: spacing.sm },
  pressed: { opacity: 0.6 },
  picked: { paddingVertical: spacing.s10 },
  placeholder: { color: colors.textMuted },
  foot: { flexDirection: 'row', gap: spacing.sm },
  error: { ...typography.caption, flex: 1, color: palette.ruby.light },
  counter: { ...typography.caption, color: colors.textMuted },
  excess: { color: palette.ruby.light },
})
