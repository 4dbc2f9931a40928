import { StyleSheet, Text, View } from 'react-native'
import { readableOn } from './colorMath'
import { Icon, type IconName } from './Icon'
import { colors, radius, spacing, typography } from './theme'

const tones = {
  success: colors.success,
  warning: colors.warning,
  error: colors.error,
  primary: colors.primary,
  muted: colors.textMuted,
  closed: '#757575',
}

export type PillTone = keyof typeof tones

export type StatusPillProps = {
  label: string
  tone: PillTone
  icon?: IconName
  /** Quieter: only its edge and its words have the colour. */
  isOutlined?: boolean
}

/** How something stands, in one word and a colour. Without a word, there is nothing to tell. */
export function StatusPill({ label, tone, icon, isOutlined = false }: StatusPillProps) {
  const color = tones[tone]
  const ink = isOutlined ? color : readableOn(color)
  if (!label) return null
  return (
    <View style={[styles.pill, isOutlined ? { borderColor: color } : { backgroundColor: color }]}>
      {icon && <Icon name={icon} size={11} color={ink} />}
      <Text numberOfLines={1} style={[styles.label, { color: ink }]}>
        {label}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  pill: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingHorizontal: spacing.s6,
    paddingVertical: 1,
    borderWidth: 1,
    borderColor: colors.transparent,
    borderRadius: radius.pill,
  },
  label: { ...typography.xs, flexShrink: 1, fontWeight: typography.weight.bold },
})
