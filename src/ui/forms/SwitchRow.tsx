import type { ReactNode } from 'react'
import { ActivityIndicator, StyleSheet, Switch, Text, View } from 'react-native'
import { colors, spacing, typography } from '../theme'

type SwitchRowProps = {
  /** Before the words: an icon. */
  lead?: ReactNode
  title: string
  /** After the title. */
  tag?: ReactNode
  /** What it does, or how it stands. */
  text: string
  isOn: boolean
  /** A spinner takes the switch's place. */
  busy?: boolean
  disabled?: boolean
  /** Not for this person: the whole row is paler. */
  isClosed?: boolean
  onChange: (isOn: boolean) => void
}

/** Something that is on or off. */
export const SwitchRow = ({ lead, title, tag, text, isOn, busy, disabled, isClosed, onChange }: SwitchRowProps) => (
  <View style={[styles.row, isClosed && styles.closed]}>
    {lead}
    <View style={styles.words}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        {tag}
      </View>
      <Text numberOfLines={2} style={styles.text}>
        {text}
      </Text>
    </View>
    {busy ? (
      <ActivityIndicator color={colors.primary} style={styles.busy} />
    ) : (
      <Switch
        accessibilityLabel={title}
        value={isOn}
        disabled={disabled || isClosed}
        onValueChange={onChange}
        trackColor={{ false: colors.surfaceHigh, true: colors.primaryDim }}
        thumbColor={colors.white}
        {...inBrowsers}
      />
    )}
  </View>
)

/** There a switch that is on has a colour of its own. */
const inBrowsers = { activeThumbColor: colors.white }

const styles = StyleSheet.create({
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: spacing.md, paddingVertical: spacing.sm },
  closed: { opacity: 0.5 },
  words: { flex: 1, minWidth: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  title: { ...typography.body, flexShrink: 1, fontWeight: typography.weight.semibold, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
  busy: { width: 40 },
})
