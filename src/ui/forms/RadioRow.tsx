import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon } from '../Icon'
import { colors, palette, radius, spacing, typography } from '../theme'

type RadioRowProps = {
  label: string
  /** A second line. */
  text?: string
  /** Below both. */
  foot?: ReactNode
  /** Before the words: a picture. */
  lead?: ReactNode
  /** After them: a price. */
  right?: ReactNode
  isChosen: boolean
  /** One of several that can all be chosen. */
  isBox?: boolean
  disabled?: boolean
  onPress: () => void
}

/** One of several to choose from, in a `radiogroup`. */
export const RadioRow = ({ label, text, foot, lead, right, isChosen, isBox, disabled, onPress }: RadioRowProps) => (
  <Pressable
    role={isBox ? 'checkbox' : 'radio'}
    aria-checked={isChosen}
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [
      styles.row,
      isChosen && styles.chosen,
      pressed && styles.pressed,
      disabled && styles.inert,
    ]}
  >
    <Icon
      name={marks[isBox ? 'box' : 'radio'][isChosen ? 1 : 0]}
      size={20}
      color={isChosen ? colors.primary : colors.textMuted}
    />
    {lead}
    <View style={styles.words}>
      <Text style={styles.label}>{label}</Text>
      {text ? <Text style={styles.text}>{text}</Text> : null}
      {foot}
    </View>
    {right}
  </Pressable>
)

const marks = { radio: ['radio-button-off', 'radio-button-on'], box: ['square-outline', 'checkbox'] } as const

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s10,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.xs,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.7 },
  inert: { opacity: 0.6 },
  // Arabic names begin here, too.
  words: { flex: 1, alignItems: 'flex-start' },
  label: { ...typography.bodyLg, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
})
