import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, fonts, palette, radius, shadows, spacing, typography } from '@/ui/theme'
import type { RewardPicture } from './newRewards'

const RAYS = 12
const SPARKS = 8
const MOST_PICTURES = 4

/** The new level in a burst of light. Null: nobody knows the number. */
export function LevelMedal({ level }: { level: number | null }) {
  return (
    <View style={styles.stage}>
      <Animated.View style={[styles.light, burst]}>
        {Array.from({ length: RAYS }, (_, i) => (
          <View key={i} style={[styles.ray, { transform: [{ rotate: `${(i * 360) / RAYS}deg` }] }]}>
            <GradientBox colors={beam} style={styles.beam} />
          </View>
        ))}
      </Animated.View>
      <Animated.View style={[styles.light, fly]}>
        {Array.from({ length: SPARKS }, (_, i) => (
          <View key={i} style={[styles.ray, { transform: [{ rotate: `${(i * 360) / SPARKS + 20}deg` }] }]}>
            <View style={styles.spark} />
          </View>
        ))}
      </Animated.View>
      <Animated.View style={land}>
        <GradientBox colors={rim} style={styles.medal}>
          <GradientBox colors={face} style={styles.face}>
            {level === null ? (
              <Icon name="sparkles" size={44} color={colors.goldLight} />
            ) : (
              <>
                <Text allowFontScaling={false} style={styles.unit}>
                  LV
                </Text>
                <Text
                  allowFontScaling={false}
                  adjustsFontSizeToFit
                  numberOfLines={1}
                  style={[styles.level, level > 99 && styles.longLevel]}
                >
                  {level}
                </Text>
              </>
            )}
          </GradientBox>
        </GradientBox>
      </Animated.View>
    </View>
  )
}

/** What the level has brought. */
export function RewardPictures({ rewards }: { rewards: readonly RewardPicture[] }) {
  return (
    <View style={styles.rewards}>
      {rewards.slice(0, MOST_PICTURES).map(({ name, imageUrl }) => (
        <View key={imageUrl} accessible role="img" aria-label={name} style={styles.reward}>
          <FrescoImage source={imageUrl} resizeMode="contain" autoPlay style={styles.picture} />
        </View>
      ))}
    </View>
  )
}

const once = { animationFillMode: 'both', animationTimingFunction: 'ease-out' } as const
const burst = {
  ...once,
  animationDuration: 1400,
  animationName: {
    from: { opacity: 0, transform: [{ scale: 0.2 }, { rotate: '0deg' }] },
    '25%': { opacity: 1, transform: [{ scale: 0.9 }, { rotate: '10deg' }] },
    to: { opacity: 0.28, transform: [{ scale: 1 }, { rotate: '30deg' }] },
  },
} as const
const fly = {
  ...once,
  animationDuration: 900,
  animationDelay: 120,
  animationName: {
    from: { opacity: 1, transform: [{ scale: 0.3 }] },
    '60%': { opacity: 1, transform: [{ scale: 1 }] },
    to: { opacity: 0, transform: [{ scale: 1.15 }] },
  },
} as const
const land = {
  ...once,
  animationDuration: 420,
  animationName: {
    from: { transform: [{ scale: 0.4 }] },
    '65%': { transform: [{ scale: 1.1 }] },
    to: { transform: [{ scale: 1 }] },
  },
} as const

const beam = ['rgba(255,214,130,0)', 'rgba(255,226,160,0.9)', 'rgba(255,240,200,1)'] as const
const rim = [palette.gold.light, palette.gold.deep] as const
const face = ['#4a3410', '#1c1406'] as const

const STAGE = 176
const MEDAL = 108

const styles = StyleSheet.create({
  stage: { width: STAGE, height: STAGE, alignItems: 'center', justifyContent: 'center' },
  light: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  /** Turned about the middle of the stage, its light shines from there upwards. */
  ray: { ...StyleSheet.absoluteFill, alignItems: 'center' },
  beam: { width: 8, height: STAGE / 2, borderRadius: radius.full },
  spark: { width: 6, height: 6, borderRadius: 3, backgroundColor: palette.gold.light },
  medal: { ...shadows.glowGold, width: MEDAL, height: MEDAL, padding: 4, borderRadius: MEDAL / 2 },
  face: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: MEDAL / 2 },
  unit: { ...typography.caption, marginBottom: -6, color: colors.goldLight, fontWeight: '700', letterSpacing: 2 },
  level: { fontFamily: fonts.sans, fontSize: 50, lineHeight: 58, fontWeight: '800', color: colors.white },
  longLevel: { fontSize: 38, lineHeight: 48 },
  rewards: { flexDirection: 'row', justifyContent: 'center', gap: spacing.sm, marginTop: spacing.md },
  reward: {
    width: 54,
    height: 54,
    padding: 6,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: 'rgba(255,200,80,0.35)',
    backgroundColor: 'rgba(255,200,80,0.08)',
  },
  picture: { width: '100%', height: '100%' },
})
