import type { SessionUser } from '@protocol/auth'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useSessionUser } from '@/core/session'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { getLevelColor } from '@/features/people/levelColor'
import { useText } from '@/i18n/useText'
import { readableOn, withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { across, colors, palette, radius, shadows, spacing, typography } from '@/ui/theme'
import { shareDone } from './levelLook'
import type { LevelProgress } from './levelRecords'

/** The signed-in user in the light of their level, and the way to the next one. */
export function LevelHero({ progress }: { progress: LevelProgress }) {
  const t = useText('screens')
  const { currentLevel, expNeededForNext } = progress
  const { name, picture, frame } = useSessionUser(self)
  const color = getLevelColor(currentLevel)
  return (
    <GradientBox colors={[withAlpha(color, 0.32), withAlpha(color, 0)]} style={styles.hero}>
      <View style={[styles.ring, frame ? styles.hidden : null]}>
        <AvatarWithFrame profilePicture={picture} name={name} equippedFrameUrl={frame} size={72} frameOverflow />
      </View>
      <GradientBox colors={[withAlpha(color, 0.6), color]} {...across} style={styles.ribbon}>
        <Text style={[styles.level, { color: readableOn(color) }]}>{`Lv.${currentLevel}`}</Text>
      </GradientBox>
      <Progress progress={progress} />
      <Text style={styles.need}>
        {t.parts('userLevel.expNeeded', {
          exp: (
            <Text key="exp" style={styles.number}>
              {experience(expNeededForNext)}
            </Text>
          ),
        })}
      </Text>
    </GradientBox>
  )
}

const self = (user: SessionUser | null) => ({
  name: user?.username || user?.fullName || '',
  picture: user?.profilePicture,
  frame: user?.equippedFrameUrl,
})

const experience = (points: number) => grouped(Math.max(0, points))

function Progress({ progress }: { progress: LevelProgress }) {
  const { currentLevel, expInThisLevel } = progress
  const share = shareDone(progress)
  return (
    <View style={styles.progress}>
      {/* The bubble keeps within the bar: its tip wanders below it. */}
      <View style={styles.track}>
        <View style={{ flexGrow: share }} />
        <View style={styles.bubble}>
          <Text style={styles.points}>{experience(expInThisLevel)}</Text>
          <View style={[styles.tip, { left: `${12 + 76 * share}%` }]} />
        </View>
        <View style={{ flexGrow: 1 - share }} />
      </View>
      <View role="progressbar" aria-valuemin={0} aria-valuemax={100} aria-valuenow={Math.round(100 * share)}>
        <View style={styles.bar}>
          <GradientBox colors={filling} {...across} style={[styles.filled, { width: `${100 * share}%` }]} />
        </View>
      </View>
      <View style={styles.ends}>
        <Text style={styles.end}>{`Lv.${currentLevel}`}</Text>
        <Text style={styles.end}>{`Lv.${currentLevel + 1}`}</Text>
      </View>
    </View>
  )
}

const filling = ['#ffb347', '#ff8c38'] as const

const styles = StyleSheet.create({
  hero: { alignItems: 'center', gap: spacing.md, paddingHorizontal: spacing.xl, paddingVertical: spacing.xl },
  ring: {
    ...shadows.glowGold,
    width: 82,
    height: 82,
    // Frames stick out, the largest by half a picture.
    marginVertical: spacing.md,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.gold,
    borderRadius: radius.pill,
  },
  hidden: { borderColor: colors.transparent, shadowOpacity: 0 },
  ribbon: { minWidth: 84, alignItems: 'center', paddingHorizontal: spacing.lg, borderRadius: radius.pill },
  level: { ...typography.h2, fontWeight: typography.weight.extrabold },
  progress: { alignSelf: 'stretch', gap: spacing.s6 },
  track: { flexDirection: 'row' },
  bubble: {
    minWidth: 52,
    alignItems: 'center',
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.s2,
    borderRadius: radius.sm,
    backgroundColor: filling[1],
  },
  points: { ...typography.caption, fontWeight: typography.weight.bold, color: palette.bg900 },
  tip: {
    position: 'absolute',
    bottom: -3,
    width: 8,
    height: 8,
    marginLeft: -4,
    backgroundColor: filling[1],
    transform: [{ rotate: '45deg' }],
  },
  bar: { height: 10, overflow: 'hidden', borderRadius: radius.pill, backgroundColor: palette.glass.borderSoft },
  filled: { height: '100%', borderRadius: radius.pill },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
  end: { ...typography.caption, color: colors.textSecondary },
  need: { ...typography.body, color: colors.textSecondary, textAlign: 'center' },
  number: { fontWeight: typography.weight.bold, color: colors.gold },
})
