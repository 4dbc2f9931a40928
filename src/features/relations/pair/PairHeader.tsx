import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { gradients, radius, spacing, typography } from '@/ui/theme'
import { CpPairAvatar, type CpPairAvatarProps } from '../CpPairAvatar'
import { CP, cpFont, HEART, hasHeart, heartForLevel } from '../cpArt'
import type { PairView } from './pairPage'

type PairHeaderProps = {
  faces: CpPairAvatarProps
  page: PairView
  /** What they are to each other; '' for no word. */
  type: string
  onPress: () => void
}

/** Two people, how close they are, and how far it is to the next level. */
export function PairHeader({ faces, page, type, onPress }: PairHeaderProps) {
  const { isLevelKnown, level, points, next } = page
  const heat = next ? `${grouped(points)}/${grouped(next)}` : grouped(points)
  return (
    <Pressable
      role="button"
      disabled={!isLevelKnown}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <PairFaces faces={faces} level={level}>
        {type ? (
          <View style={styles.type}>
            <FrescoImage source={HEART.small} resizeMode="contain" style={styles.typeHeart} />
            <Text numberOfLines={1} style={styles.typeText}>
              {type}
            </Text>
          </View>
        ) : null}
        <View style={styles.heat}>
          <FrescoImage source={heartForLevel(level)} resizeMode="contain" style={styles.heart} />
          <View style={styles.points}>
            <Text style={styles.pointsText}>{isLevelKnown ? heat : '—'}</Text>
          </View>
        </View>
        {isLevelKnown && <Progress page={page} />}
      </PairFaces>
    </Pressable>
  )
}

type PairFacesProps = { faces: CpPairAvatarProps; level?: number; children?: ReactNode }

/** Who they are, also before anything else is known of the two. */
export const PairFaces = ({ faces, level, children }: PairFacesProps) => (
  <GradientBox colors={light} style={styles.card}>
    <CpPairAvatar {...faces} showHeart={hasHeart(level)} />
    <Text numberOfLines={1} style={styles.name}>
      {faces.rightName}
    </Text>
    {children}
  </GradientBox>
)

function Progress({ page: { level, points, next, percent } }: { page: PairView }) {
  const t = useText('screens')
  return (
    <>
      <View style={styles.progress}>
        <Text style={styles.level}>{`LV${level}`}</Text>
        <View style={styles.track}>
          <GradientBox
            colors={gradients.magenta}
            start={left}
            end={right}
            style={[styles.done, { width: `${percent}%` }]}
          />
        </View>
        <Text style={styles.level}>{next ? `LV${level + 1}` : 'MAX'}</Text>
      </View>
      <Text style={styles.hint}>
        {next ? t('relationship.toNext', { n: grouped(Math.max(0, next - points)) }) : t('cpCenter.fpMax')}
      </Text>
    </>
  )
}

const light = [CP.pinkEdge, CP.pinkSoft] as const
const left = { x: 0, y: 0.5 }
const right = { x: 1, y: 0.5 }

const styles = StyleSheet.create({
  pressed: { opacity: 0.85 },
  card: {
    alignItems: 'center',
    gap: spacing.sm,
    paddingVertical: spacing.xl,
    paddingHorizontal: spacing.lg,
    borderWidth: 1,
    borderColor: CP.pinkEdge,
    borderRadius: radius.xl,
  },
  name: { ...typography.h2, maxWidth: '100%', paddingTop: spacing.md, color: CP.text },
  type: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingVertical: spacing.xs,
    paddingHorizontal: spacing.md,
    borderRadius: radius.pill,
    backgroundColor: CP.white15,
  },
  typeHeart: { width: 18, height: 18 },
  typeText: { ...typography.sm, flexShrink: 1, fontWeight: cpFont.bold, color: CP.white },
  heat: { alignItems: 'center' },
  heart: { width: 60, height: 60 },
  // Over the foot of the heart.
  points: {
    marginTop: -spacing.s10,
    paddingVertical: spacing.s2,
    paddingHorizontal: spacing.md,
    borderRadius: radius.pill,
    backgroundColor: CP.white,
  },
  pointsText: { ...typography.sm, fontWeight: cpFont.bold, color: CP.confirmText },
  progress: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  level: { ...typography.sm, fontWeight: cpFont.bold, color: CP.white80 },
  track: { flex: 1, height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: CP.white15 },
  done: { height: 8, borderRadius: 4 },
  hint: { ...typography.sm, textAlign: 'center', color: CP.white80 },
})
