import { useEffect, useId, useRef, useState } from 'react'
import { Keyboard, Pressable, StyleSheet, Text, TextInput, type TextInputProps } from 'react-native'
import { plainDigits, soughtText } from '@/core/plainDigits'
import { useText } from '@/i18n/useText'
import { staysInField } from '@/platform/screen/isTyping'
import { KeyboardBar } from '@/platform/screen/KeyboardBar'
import { losesChangedWords } from '@/platform/screen/losesChangedWords'
import { useTakesKeyboardAlong } from '@/platform/screen/useTakesKeyboardAlong'
import { Icon, type IconName } from '../Icon'
import { DOUBLE_TAP_MS } from '../sheets/pressShield'
import { plainText } from '../text/plainText'
import { colors, fonts, spacing, typography } from '../theme'
import type { FormFieldProps } from './FormField'

const asTyped = { autoCapitalize: 'none', autoCorrect: false } as const

const kinds: Record<NonNullable<FormFieldProps['kind']>, TextInputProps> = {
  text: {},
  username: asTyped,
  code: { autoCapitalize: 'characters', autoCorrect: false },
  email: { ...asTyped, keyboardType: 'email-address', autoComplete: 'email' },
  phone: { ...asTyped, keyboardType: 'phone-pad', autoComplete: 'tel', maxLength: 20 },
  // What browsers and password managers fill in: the password of the account, and nothing.
  secret: { ...asTyped, autoComplete: 'current-password' },
  newSecret: { ...asTyped, autoComplete: 'new-password' },
  // Android would offer to keep it in place of the account's own.
  roomPassword: { ...asTyped, autoComplete: 'new-password', importantForAutofill: 'no' },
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

/** Whether what was typed goes on standing there, though the form has made something else of it. */
const staysAsTyped = (kind: FormFieldProps['kind'], typed: string, value: string) =>
  kind === 'search'
    ? // A name may go on after these digits.
      soughtText(typed) === value
    : losesChangedWords && typed.length === value.length && plainText(typed) === plainText(value)

type FieldInputProps = FormFieldProps & { kind: keyof typeof kinds; onFocused: (isFocused: boolean) => void }

/** Where the text of a form's field is typed, with the small buttons that belong to it. */
export function FieldInput(props: FieldInputProps) {
  const { label, placeholder, value, kind, max, autoFocus, disabled, returnKey, onChange, onSubmit, onFocused } = props
  const t = useText('common')
  const barId = useId()
  const input = useRef<TextInput>(null)
  const submittedAt = useRef(0)
  const [isHidden, setHidden] = useState(isSecret(kind))
  const name = label ?? placeholder
  const [typed, setTyped] = useState<string | null>(null)
  const shown = typed !== null && staysAsTyped(kind, typed, value) ? typed : value
  // An iPhone offers no other way to close the keyboard of these.
  const needsBar = kind === 'digits' || kind === 'decimal' || kind === 'phone' || kinds[kind].multiline

  // As with a double tap: what the first press closes is still there for the second.
  const submit = () => {
    const isSecond = Date.now() - submittedAt.current < DOUBLE_TAP_MS
    submittedAt.current = Date.now()
    if (!isSecond) onSubmit?.()
  }

  // An iPhone opens the keyboard without the bar that only appears after it.
  useEffect(() => {
    if (autoFocus) input.current?.focus()
  }, [autoFocus])

  useTakesKeyboardAlong(input)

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
        // Of what came back longer, Android would cut off the end.
        maxLength={max ? Math.max(max, value.length) : kinds[kind].maxLength}
        editable={!disabled}
        secureTextEntry={isHidden}
        inputAccessoryViewID={needsBar ? barId : undefined}
        onChangeText={(text) => {
          setTyped(text)
          onChange?.(meant(kind, text))
        }}
        returnKeyType={returnKey ?? kinds[kind].returnKeyType}
        onSubmitEditing={submit}
        // Whoever typed a wrong password goes on there.
        blurOnSubmit={(isSecret(kind) && onSubmit) || staysInField() ? false : undefined}
        onFocus={() => onFocused(true)}
        onBlur={() => {
          if (kind !== 'search') setTyped(null)
          onFocused(false)
        }}
        style={[
          fieldText,
          styles.input,
          kinds[kind].multiline && styles.lines,
          kind === 'list' && styles.list,
          // Several lines have room for any hint.
          !value && !kinds[kind].multiline && placeholder && hintSize(placeholder, kind),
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

/** Narrow phones would cut off the end of long ones. A search has less room: a picture stands before it, and often a button after it. */
function hintSize({ length }: string, kind: FormFieldProps['kind']) {
  if (length > 42) return styles.longestHint
  return length > (kind === 'search' ? 25 : 32) && styles.longHint
}

// No line height: iPhones push the text of an input off its middle.
export const fieldText = { flex: 1, fontFamily: fonts.sans, fontSize: 16, color: colors.text } as const

const styles = StyleSheet.create({
  input: { alignSelf: 'stretch', minWidth: 0, padding: 0, outlineStyle: 'solid', outlineWidth: 0 },
  longHint: { fontSize: 14 },
  longestHint: { fontSize: 11 },
  lines: {
    minHeight: 88,
    maxHeight: 200,
    paddingVertical: spacing.s10,
    textAlignVertical: 'top',
    // Phones let the box grow with its text anyway, browsers only when told to.
    ...({ fieldSizing: 'content' } as object),
  },
  list: { minHeight: 110 },
  done: { alignSelf: 'flex-end', minHeight: 44, justifyContent: 'center', paddingHorizontal: spacing.lg },
  doneText: { ...typography.h3, color: colors.primary },
})
