import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, palette, spacing, typography } from '@/ui/theme'

type Props = { tint: string; icon: IconName; children: ReactNode }

/** What happened in the room: readable on every background, in a colour of its kind. */
export function NoticeCapsule({ tint, icon, children }: Props) {
  return (
    <GradientBox
      colors={[withAlpha(tint, 0.5), withAlpha(tint, 0.08)]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={[styles.capsule, { borderColor: withAlpha(tint, 0.6) }]}
    >
      <Icon name={icon} size={15} color={colors.white} />
      {children}
    </GradientBox>
  )
}

/** Texts inside such capsules. */
export const noticeStyles = StyleSheet.create({
  text: { ...typography.sm, flexShrink: 1, color: colors.white },
  strong: { fontWeight: typography.weight.bold },
  gold: { fontWeight: typography.weight.bold, color: palette.gold.light },
})

const styles = StyleSheet.create({
  capsule: {
    minHeight: 30,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    paddingHorizontal: spacing.s10,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: 15,
    backgroundColor: palette.overlay.strong,
  },
})
