import type { SessionUser } from '@protocol/auth'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { copyText } from '@/platform/copyText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { Capsule } from './Capsule'
import { swatchOfLevel } from './colorIds'
import { getDisplayId } from './displayId'

export type IdPillProps = {
  user: Partial<SessionUser> & { _id: string }
  /** Of their wealth: it decides the colour. */
  level: number
  /** A badge among badges, or plain on a photo. */
  look: 'plain' | 'capsule'
}

/** The number by which somebody is found. A tap copies it. */
export function IdPill({ user, level, look }: IdPillProps) {
  const t = useText('screens')
  const id = getDisplayId(user)
  const Pill = look === 'capsule' ? CapsulePill : PlainPill

  // Without a number of their own there is nothing that others could search for.
  if (!user.playerId)
    return (
      <Pill level={level}>
        <IdText id={id || user._id.slice(-10)} />
      </Pill>
    )

  const copy = async () => {
    if (!(await copyText(id))) return
    const icon = look === 'capsule' ? 'checkmark-circle-outline' : 'copy-outline'
    dialog.tell({
      title: t('common:alerts.copied'),
      message: t('profile.playerIdCopied'),
      icon,
      iconColor: colors.success,
    })
  }
  return (
    <Pressable role="button" hitSlop={spacing.s10} onPress={copy} style={({ pressed }) => pressed && styles.pressed}>
      <Pill level={level}>
        <IdText id={id} />
        <Icon name="copy-outline" size={11} color={colors.white} />
      </Pill>
    </Pressable>
  )
}

type PillProps = { level: number; children: ReactNode }

const CapsulePill = ({ level, children }: PillProps) => (
  <Capsule h={20} px={7} base={swatchOfLevel(level)?.colors[1] ?? palette.cyan.deep}>
    {children}
  </Capsule>
)

function PlainPill({ level, children }: PillProps) {
  const swatch = swatchOfLevel(level)
  return (
    <GradientBox
      colors={swatch?.colors ?? [palette.glass.base, palette.glass.base]}
      start={{ x: 0, y: 0.3 }}
      end={{ x: 1, y: 0.8 }}
      style={[styles.plain, !swatch && styles.glass]}
    >
      {children}
    </GradientBox>
  )
}

/** As small as its pill: it must not grow with the phone's text size. */
const IdText = ({ id }: { id: string }) => (
  <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
    {`ID  ${id}`}
  </Text>
)

const styles = StyleSheet.create({
  pressed: { opacity: 0.7 },
  plain: {
    height: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    borderRadius: radius.full,
    borderWidth: 1,
    borderColor: palette.overlay.soft,
    paddingHorizontal: spacing.sm,
  },
  glass: { borderColor: palette.cyan.edge },
  text: {
    flexShrink: 1,
    fontFamily: typography.sm.fontFamily,
    fontSize: 11,
    fontWeight: typography.weight.bold,
    color: colors.white,
    includeFontPadding: false,
    textShadowColor: palette.overlay.base,
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 2,
  },
})
