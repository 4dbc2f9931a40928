import type { ReactNode, RefObject } from 'react'
import { Pressable, StyleSheet, TextInput, View } from 'react-native'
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
  /** Buttons before the field. */
  left?: ReactNode
  onChangeText: (text: string) => void
  onSend: () => void
}

/** Where messages are typed: the field, and the button that sends. */
export function ComposerBar({ maxHeight, isSentByReturn, inputRef, left, onSend, ...field }: ComposerBarProps) {
  const t = useText('common')
  return (
    <View style={styles.bar}>
      {left}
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
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('buttons.send')}
        hitSlop={spacing.s6}
        onPress={onSend}
        style={({ pressed }) => pressed && styles.pressed}
      >
        <GradientBox colors={gradients.brand} style={styles.send}>
          <Icon name="send" size={17} color={colors.white} />
        </GradientBox>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.s10,
  },
  field: {
    flex: 1,
    minWidth: 0,
    minHeight: 36,
    paddingHorizontal: spacing.s14,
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
  send: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
})
