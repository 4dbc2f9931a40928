import type { BattleHero } from '@protocol/battles'
import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { Avatar } from '@/features/people/Avatar'
import { initialOf } from '@/features/people/initialOf'
import { circle } from '@/ui/circle'
import { GradientBox } from '@/ui/GradientBox'
import { springIn } from '@/ui/springIn'
import { colors, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'

export const WINNERS_GOLD = '#f5b431'
const FACE = 80

type HeroAvatarProps = { hero: BattleHero | null; part: 'sender' | 'receiver'; halo: string }

/** Who gave or got most for the winners. */
export function HeroAvatar({ hero, part, halo }: HeroAvatarProps) {
  const loop = useLoop()
  const { badge, disc, floats } = parts[part]
  const name = hero?.name ?? ''
  return (
    <View accessible role="img" aria-label={name || '?'} style={styles.hero}>
      <Animated.View
        style={[styles.halo, { backgroundColor: halo, boxShadow: `0 0 24px 6px ${halo}` }, loop(breathe, 2200)]}
      />
      <View style={styles.ring}>
        {hero?.avatar ? (
          <Avatar uri={hero.avatar} name={name} size={FACE} />
        ) : (
          <GradientBox colors={disc} style={styles.disc}>
            <Text style={styles.initial}>{initialOf(name) || '?'}</Text>
          </GradientBox>
        )}
      </View>
      <Animated.View style={[styles.badge, floats && loop(float, 2600)]}>
        <Animated.View style={pop}>
          <Text style={styles.emoji}>{badge}</Text>
        </Animated.View>
      </Animated.View>
      <Text numberOfLines={2} style={styles.name}>
        {name}
      </Text>
    </View>
  )
}

const parts = {
  sender: { badge: '🎁', disc: ['#7c3aed', '#db2777'], floats: false },
  receiver: { badge: '👑', disc: ['#0ea5e9', '#2563eb'], floats: true },
} as const

const pop = springIn(0, 9, 220)
const breathe = {
  from: { transform: [{ scale: 0.85 }] },
  '50%': { transform: [{ scale: 1.08 }] },
  to: { transform: [{ scale: 0.85 }] },
}
const float = {
  from: { transform: [{ translateY: 0 }] },
  '50%': { transform: [{ translateY: -6 }] },
  to: { transform: [{ translateY: 0 }] },
}

const HALO = 116
const RING = FACE + 6

const styles = StyleSheet.create({
  hero: circle(RING),
  halo: { position: 'absolute', top: (RING - HALO) / 2, left: (RING - HALO) / 2, ...circle(HALO) },
  ring: { ...circle(RING), alignItems: 'center', justifyContent: 'center', backgroundColor: WINNERS_GOLD },
  disc: { ...circle(FACE), alignItems: 'center', justifyContent: 'center' },
  initial: { ...typography.display1, color: colors.white },
  badge: { position: 'absolute', top: -26, left: 0, right: 0, alignItems: 'center' },
  name: {
    ...typography.caption,
    position: 'absolute',
    top: RING + 6,
    left: 0,
    right: 0,
    textAlign: 'center',
    color: colors.white,
  },
  emoji: { fontSize: 28, lineHeight: 36 },
})
