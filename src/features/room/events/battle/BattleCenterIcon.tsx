/*
 * Draws the emblem between the teams: swords that float, sway and beat inside two glowing rings,
 * with "VS" below. Nothing comes in from outside; the movements are the constants below, run
 * through `useLoop`.
 */
import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { circle } from '@/ui/circle'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { colors, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'

/** Crossed swords that sway between two teams. */
export function BattleCenterIcon() {
  const loop = useLoop()
  // Each movement has a view of its own because all three set `transform`: on a single view one
  // would replace the others. Nested, they add up, and each keeps its own duration. The rings lie
  // outside these views, so they only glow and stay in place.
  return (
    <View style={styles.emblem}>
      <View style={[styles.stage, circle(OUTER)]}>
        <Animated.View style={[styles.ring, circle(OUTER), loop(glow, 1600)]} />
        <Animated.View style={[styles.ring, circle(34), loop(glow, 1600)]} />
        <Animated.View style={loop(float, 3000)}>
          <Animated.View style={loop(sway, 7000)}>
            <Animated.View style={loop(beat, 1800)}>
              <MaterialIcon name="sword-cross" size={30} color={colors.gold} style={styles.swords} />
            </Animated.View>
          </Animated.View>
        </Animated.View>
      </View>
      <Text style={styles.versus}>VS</Text>
    </View>
  )
}

/**
 * Wider than the emblem, which is 48: the outer ring sticks out by 2 on either side without taking
 * room from the seats.
 */
const OUTER = 52

const glow = { from: { opacity: 0.25 }, '50%': { opacity: 1 }, to: { opacity: 0.25 } }
const float = {
  from: { transform: [{ translateY: 0 }] },
  '50%': { transform: [{ translateY: -7 }] },
  to: { transform: [{ translateY: 0 }] },
}
/**
 * The way from one side to the other takes as long as the first swing: of 7000, the swords reach
 * 10 degrees at 2800 and -10 at 5600, and are upright again at 7000.
 */
const sway = {
  from: { transform: [{ rotate: '0deg' }] },
  '40%': { transform: [{ rotate: '10deg' }] },
  '80%': { transform: [{ rotate: '-10deg' }] },
  to: { transform: [{ rotate: '0deg' }] },
}
const beat = {
  from: { transform: [{ scale: 1 }] },
  '50%': { transform: [{ scale: 1.18 }] },
  to: { transform: [{ scale: 1 }] },
}

const styles = StyleSheet.create({
  emblem: { width: 48, alignItems: 'center' },
  stage: { alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute', borderWidth: 1, borderColor: colors.gold, backgroundColor: 'rgba(255,200,80,0.08)' },
  swords: { textShadowColor: colors.gold, textShadowOffset: { width: 0, height: 0 }, textShadowRadius: 10 },
  versus: {
    ...typography.xs,
    fontSize: 9,
    fontWeight: typography.weight.extrabold,
    letterSpacing: 3,
    color: colors.gold,
  },
})
