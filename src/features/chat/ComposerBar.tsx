import type { ReactNode, RefObject } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, TextInput, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { colors, fonts, gradients, palette, radius, spacing } from '@/ui/theme'

export type ComposerBarProps = {
  value: string
  placeholder: string
  maxLength: number
  /** The field grows with its text up to here, then it scrolls. */
  maxHeight: number
  /** The return key sends. Otherwise it begins a new line. */
  isSentByReturn?: boolean
  /** Ready for typing as soon as it appears. */
  autoFocus?: boolean
  inputRef?: RefObject<TextInput | null>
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
  onChangeText: (text: string) => void
  onSend: () => void
}

const actions = {
  send: { icon: 'send', size: 17, label: 'buttons.send' },
  save: { icon: 'checkmark', size: 22, label: 'buttons.save' },
} as const

/** Where messages are typed: the field, and the button that sends. */
export function ComposerBar({ above, left, instead, action, busy, ...field }: ComposerBarProps) {
  return (
    <>
      {above}
      <View style={styles.bar}>
        {left}
        <Field {...field} />
        {instead ?? <SendButton action={action} busy={busy} onSend={field.onSend} />}
      </View>
    </>
  )
}

type FieldProps = Omit<ComposerBarProps, 'above' | 'left' | 'instead' | 'action' | 'busy'>

function Field({ maxHeight, isSentByReturn, inputRef, onSend, ...field }: FieldProps) {
  return (
    <TextInput
      ref={inputRef}
      {...field}
      accessibilityLabel={field.placeholder}
      multiline
      blurOnSubmit={isSentByReturn}
      returnKeyType={isSentByReturn ? 'send' : undefined}
      onSubmitEditing={isSentByReturn ? onSend : undefined}
      placeholderTextColor={colors.textMuted}
      selectionColor={colors.primary}
      keyboardAppearance="dark"
      style={[styles.field, { maxHeight }]}
    />
  )
}

export function SendButton({ action = 'send', busy, onSend }: Pick<ComposerBarProps, 'action' | 'busy' | 'onSend'>) {
  const t = useText('common')
  const { icon, size, label } = actions[action]
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t(label)}
      accessibilityState={{ busy, disabled: busy }}
      disabled={busy}
      hitSlop={spacing.s6}
      onPress={onSend}
      style={({ pressed }) => pressed && styles.pressed}
      {...keepsKeyboard}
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

const styles = StyleSheet.create({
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
    borderColor: colors.primaryBorder,
    borderRadius: radius.r20,
    backgroundColor: palette.glass.base,
    // Smaller letters make an iPhone's browser zoom in.
    fontFamily: fonts.sans,
    fontSize: 16,
    color: colors.text,
    textAlignVertical: 'center',
    outlineStyle: 'solid',
    outlineWidth: 0,
    // Phones let the field grow with its text anyway, browsers only when told to.
    ...({ fieldSizing: 'content' } as object),
  },
  send: { width: 38, height: 38, borderRadius: 19, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
})
