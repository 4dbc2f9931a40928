import { type ReactNode, useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import { Keyboard, Pressable, StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native'
import { plainDigits, soughtText } from '@/core/plainDigits'
import { useText } from '@/i18n/useText'
import { KeyboardBar } from '@/platform/screen/KeyboardBar'
import { useReveal } from '@/platform/screen/KeyboardScroll'
import { Icon, type IconName } from '../Icon'
import { SpokenText } from '../text/SpokenText'
import { colors, fonts, palette, radius, spacing, typography } from '../theme'

export type FormFieldProps = {
  label?: string
  placeholder?: string
  value: string
  onChange?: (text: string) => void
  kind?:
    | 'text'
    | 'username'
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

const asTyped = { autoCapitalize: 'none', autoCorrect: false } as const

const kinds: Record<NonNullable<FormFieldProps['kind']>, TextInputProps> = {
  text: {},
  username: asTyped,
  email: { ...asTyped, keyboardType: 'email-address', autoComplete: 'email' },
  phone: { ...asTyped, keyboardType: 'phone-pad', autoComplete: 'tel', maxLength: 20 },
  // What browsers and password managers fill in: the password of the account, and nothing.
  secret: { ...asTyped, autoComplete: 'current-password' },
  newSecret: { ...asTyped, autoComplete: 'new-password' },
  roomPassword: { ...asTyped, autoComplete: 'new-password' },
  digits: { keyboardType: 'number-pad' },
  decimal: { keyboardType: 'decimal-pad' },
  search: { ...asTyped, returnKeyType: 'search' },
  lines: { multiline: true },
  // Numbers and codes, pasted or typed below each other.
  list: { ...asTyped, multiline: true },
}

const isSecret = (kind?: string) => kind === 'secret' || kind === 'newSecret' || kind === 'roomPassword'

/** Where any keyboard's digits count as the same. The password of an account stays as it was typed. */
const takesAnyDigits = new Set<FormFieldProps['kind']>(['phone', 'digits', 'decimal', 'list', 'roomPassword'])

const meant = (kind: FormFieldProps['kind'], text: string) =>
  takesAnyDigits.has(kind) ? plainDigits(text) : kind === 'search' ? soughtText(text) : text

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
        {onPress ? <Picker {...props} onPress={onPress} /> : <Input {...props} kind={kind} onFocused={setFocused} />}
        {right}
      </View>
      {error || max ? (
        <View style={styles.foot}>
          <SpokenText text={error} style={styles.error} />
          {max ? <Text style={styles.counter}>{`${value.length}/${max}`}</Text> : null}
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
      <Text numberOfLines={1} style={[styles.text, styles.picked, !value && styles.placeholder]}>
        {value || placeholder}
      </Text>
      <Icon name="chevron-down" size={18} color={colors.textMuted} />
    </Pressable>
  )
}

type InputProps = FormFieldProps & { kind: keyof typeof kinds; onFocused: (isFocused: boolean) => void }

function Input(props: InputProps) {
  const { label, placeholder, value, kind, max, autoFocus, disabled, returnKey, onChange, onSubmit, onFocused } = props
  const t = useText('common')
  const barId = useId()
  const input = useRef<TextInput>(null)
  const [isHidden, setHidden] = useState(isSecret(kind))
  const name = label ?? placeholder
  // A search keeps the digits that stand there: a name may go on after them.
  const [typed, setTyped] = useState(value)
  const shown = kind === 'search' && soughtText(typed) === value ? typed : value
  // An iPhone offers no other way to close the keyboard of these.
  const needsBar = kind === 'digits' || kind === 'decimal' || kind === 'phone' || kinds[kind].multiline

  // An iPhone opens the keyboard without the bar that only appears after it.
  useEffect(() => {
    if (autoFocus) input.current?.focus()
  }, [autoFocus])

  return (
    <>
      <TextInput
        ref={input}
        {...kinds[kind]}
        accessibilityLabel={name}
        placeholder={placeholder}
        placeholderTextColor={colors.textMuted}
        selectionColor={colors.primary}
        keyboardAppearance="dark"
        value={shown}
        maxLength={max ?? kinds[kind].maxLength}
        editable={!disabled}
        secureTextEntry={isHidden}
        inputAccessoryViewID={needsBar ? barId : undefined}
        onChangeText={(text) => {
          setTyped(text)
          onChange?.(meant(kind, text))
        }}
        returnKeyType={returnKey ?? kinds[kind].returnKeyType}
        onSubmitEditing={onSubmit}
        // Whoever typed a wrong one goes on there.
        blurOnSubmit={isSecret(kind) && onSubmit ? false : undefined}
        onFocus={() => onFocused(true)}
        onBlur={() => onFocused(false)}
        style={[
          styles.text,
          styles.input,
          kinds[kind].multiline && styles.lines,
          kind === 'list' && styles.list,
          // Narrow phones would cut these off. Several lines have room for them.
          !value && !kinds[kind].multiline && placeholder && placeholder.length > 32 && styles.longHint,
        ]}
      />
      {isSecret(kind) && (
        <SmallButton
          icon={isHidden ? 'eye-off-outline' : 'eye-outline'}
          label={t('showPassword')}
          isOn={!isHidden}
          onPress={() => setHidden(!isHidden)}
        />
      )}
      {kind === 'search' && value !== '' && (
        <SmallButton
          icon="close-circle"
          label={t('buttons.delete')}
          onPress={() => {
            onChange?.('')
            // The button goes, and people look for something else.
            input.current?.focus()
          }}
        />
      )}
      {needsBar && (
        <KeyboardBar nativeID={barId} backgroundColor={colors.surface}>
          <Pressable accessibilityRole="button" onPress={Keyboard.dismiss} style={styles.done}>
            <Text style={styles.doneText}>{t('done')}</Text>
          </Pressable>
        </KeyboardBar>
      )}
    </>
  )
}

type SmallButtonProps = { icon: IconName; label: string; isOn?: boolean; onPress: () => void }

function SmallButton({ icon, label, isOn, onPress }: SmallButtonProps) {
  return (
    <Pressable
      accessibilityRole={isOn === undefined ? 'button' : 'switch'}
      aria-checked={isOn}
      accessibilityLabel={label}
      hitSlop={spacing.md}
      onPress={onPress}
    >
      <Icon name={icon} size={20} color={colors.textSecondary} />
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
  // No line height: iPhones push the text of an input off its middle.
  text: { flex: 1, fontFamily: fonts.sans, fontSize: 16, color: colors.text },
  input: { alignSelf: 'stretch', minWidth: 0, padding: 0, outlineStyle: 'solid', outlineWidth: 0 },
  longHint: { fontSize: 14 },
  lines: {
    minHeight: 88,
    maxHeight: 200,
    paddingVertical: spacing.s10,
    textAlignVertical: 'top',
    // Phones let the box grow with its text anyway, browsers only when told to.
    ...({ fieldSizing: 'content' } as object),
  },
  list: { minHeight: 110 },
  picker: { flex: 1, flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: spacing.sm },
  pressed: { opacity: 0.6 },
  picked: { paddingVertical: spacing.s10 },
  placeholder: { color: colors.textMuted },
  foot: { flexDirection: 'row', gap: spacing.sm },
  error: { ...typography.caption, flex: 1, color: palette.ruby.light },
  counter: { ...typography.caption, color: colors.textMuted },
  done: { alignSelf: 'flex-end', minHeight: 44, justifyContent: 'center', paddingHorizontal: spacing.lg },
  doneText: { ...typography.h3, color: colors.primary },
})
