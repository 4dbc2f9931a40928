import { type ReactNode, type RefObject, useRef } from 'react'
import { ActivityIndicator, Keyboard, Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { expectCorrection, isLateCorrection, useClearAgain } from '@/platform/screen/lateCorrection'
import { useTakesKeyboardAlong } from '@/platform/screen/useTakesKeyboardAlong'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { colors, fonts, glass, gradients, type Ink, paper, radius, spacing, typography } from '@/ui/theme'

export type ComposerBarProps = {
  value: string
  placeholder: string
  /** Without it, the text may be as long as they like. */
  maxLength?: number
  /** The field grows with its text up to here, then it scrolls. */
  maxHeight: number
  /** The return key sends. Otherwise it begins a new line. */
  isSentByReturn?: boolean
  /** Ready for typing as soon as it appears. */
  autoFocus?: boolean
  inputRef?: RefObject<TextInput | null>
  ink?: Ink
  /** What the text belongs to, above the field. */
  above?: ReactNode
  /** Buttons before the field. */
  left?: ReactNode
  /** Stands in the send button's place, while there is nothing to send. */
  instead?: ReactNode
  /** What the button does with the text. */
  action?: keyof typeof actions
  /** It is on its way: the button waits. */
  busy?: boolean
  /** There is nothing to send, or not yet: the button rests. */
  disabled?: boolean
  onChangeText: (text: string) => void
  onSend: () => void
}

const actions = {
  send: { icon: 'send', size: 17, label: 'buttons.send' },
  save: { icon: 'checkmark', size: 22, label: 'buttons.save' },
} as const

/** Where messages are typed: the field, and the button that sends. */
export function ComposerBar({ above, left, instead, action, busy, disabled, ...field }: ComposerBarProps) {
  const ownRef = useRef<TextInput>(null)
  const { inputRef = ownRef, value, maxLength = Number.POSITIVE_INFINITY, onSend } = field
  // Words that never arrived come back before what has been typed since.
  const { length } = value.trim()
  const isTooLong = length > maxLength
  return (
    <>
      {above}
      {isTooLong && <Text style={styles.length}>{`${length}/${maxLength}`}</Text>}
      <View style={styles.bar}>
        {left}
        <ComposerField {...field} inputRef={inputRef} />
        {instead ?? <SendButton {...{ action, busy, disabled: isTooLong || disabled, inputRef, onSend }} />}
      </View>
    </>
  )
}

type ComposerFieldProps = Omit<ComposerBarProps, 'above' | 'left' | 'instead' | 'action' | 'busy' | 'disabled'>

export function ComposerField({
  maxLength,
  maxHeight,
  isSentByReturn,
  inputRef,
  ink = glass,
  onChangeText,
  onSend,
  ...field
}: ComposerFieldProps) {
  useClearAgain(field.value, inputRef)
  useTakesKeyboardAlong(inputRef)
  const sendByReturn = () => {
    expectCorrection()
    onSend()
  }
  return (
    <TextInput
      ref={inputRef}
      {...field}
      // Of what came back longer, Android would cut off the end.
      maxLength={maxLength && Math.max(maxLength, field.value.length)}
      onChangeText={(text) => isLateCorrection(text, field.value) || onChangeText(text)}
      accessibilityLabel={field.placeholder}
      multiline
      blurOnSubmit={isSentByReturn}
      returnKeyType={isSentByReturn ? 'send' : undefined}
      onSubmitEditing={isSentByReturn ? sendByReturn : undefined}
      placeholderTextColor={ink.textMuted}
      selectionColor={colors.primary}
      keyboardAppearance={ink === paper ? 'light' : 'dark'}
      style={[styles.field, { maxHeight, borderColor: ink.border, backgroundColor: ink.surface, color: ink.text }]}
    />
  )
}

type SendButtonProps = Pick<ComposerBarProps, 'action' | 'busy' | 'disabled' | 'inputRef' | 'onSend'>

export function SendButton({ action = 'send', busy = false, disabled = busy, inputRef, onSend }: SendButtonProps) {
  const t = useText('common')
  const sending = useSending(inputRef, onSend)
  const { icon, size, label } = actions[action]
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t(label)}
      aria-busy={busy}
      disabled={disabled}
      hitSlop={spacing.s6}
      style={({ pressed }) => (pressed ? styles.pressed : disabled && !busy && styles.resting)}
      {...sending}
    >
      <GradientBox colors={gradients.brand} style={styles.send}>
        {busy ? (
          <ActivityIndicator size="small" color={colors.white} />
        ) : (
          <Icon name={icon} size={size} color={colors.white} />
        )}
      </GradientBox>
    </Pressable>
  )
}

/** Props of a button beside the field. On phones people go on typing after a press, browsers would leave the field. */
export const keepsKeyboard = { onMouseDown: (event: Event) => event.preventDefault() } as object

/** Props of a message: on phones, its list leaves it to what is pressed. Nothing opens, so Android need not click. */
export const closesKeyboard = { onPress: Keyboard.dismiss, android_disableSound: true }

/**
 * Props of a button that sends what stands in the field. Only keys bring the focus to it: they go on in the field, while a
 * tap opens no keyboard.
 */
export function useSending(field: RefObject<TextInput | null> | undefined, onSend: () => void) {
  const hasFocus = useRef(false)
  return {
    ...keepsKeyboard,
    onFocus() {
      hasFocus.current = true
    },
    onBlur() {
      hasFocus.current = false
    },
    onPress() {
      if (hasFocus.current) field?.current?.focus()
      expectCorrection()
      onSend()
    },
  }
}

const styles = StyleSheet.create({
  length: { ...typography.caption, paddingTop: spacing.s6, color: colors.error, textAlign: 'center' },
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: spacing.s6,
    paddingHorizontal: spacing.s10,
    paddingVertical: spacing.s10,
  },
  field: {
    flex: 1,
    minWidth: 0,
    minHeight: 38,
    paddingHorizontal: spacing.md,
    paddingTop: spacing.sm,
    paddingBottom: spacing.sm,
    borderWidth: 1,
    borderRadius: radius.r20,
    // Smaller letters make an iPhone's browser zoom in.
    fontFamily: fonts.sans,
    fontSize: 16,
    textAlignVertical: 'center',
    outlineStyle: 'solid',
    outlineWidth: 0,
    // Phones let the field grow with its text anyway, browsers only when told to.
    ...({ fieldSizing: 'content' } as object),
  },
  send: { width: 38, height: 38, borderRadius: 19, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  resting: { opacity: 0.4 },
})
