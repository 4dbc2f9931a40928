import type { BattleTeam } from '@protocol/rules/battleTeams'
import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { circle } from '@/ui/circle'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { colors, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'

/** How well a team is armed, from 1 to 5. It beats faster with each level; without one there is nothing. */
export function WeaponLevelIndicator({ level, team }: { level?: number; team: BattleTeam }) {
  const loop = useLoop()
  if (!level || level < 0) return null
  const shown = Math.min(5, Math.max(1, Math.round(level)))
  const { name, size, red, blue, strength } = looks[shown - 1] ?? looks[0]
  const glow = `rgba(${team === 'red' ? '239,68,68' : '59,130,246'},`
  const ms = 2 * (700 - 80 * shown)
  return (
    <View style={[styles.indicator, circle(size + 20)]}>
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          circle(size + 20),
          { backgroundColor: `${glow}${strength})` },
          loop(shine, ms),
        ]}
      />
      <Animated.View style={loop(beat, ms)}>
        <MaterialIcon name={name} size={size} color={team === 'red' ? red : blue} />
      </Animated.View>
      <View style={[styles.badge, { backgroundColor: `${glow}0.9)` }]}>
        <Text allowFontScaling={false} style={styles.level}>
          {shown}
        </Text>
      </View>
    </View>
  )
}

const looks = [
  { name: 'sword-cross', size: 14, red: '#f87171', blue: '#93c5fd', strength: 0.35 },
  { name: 'sword-cross', size: 16, red: '#ef4444', blue: '#60a5fa', strength: 0.55 },
  { name: 'fire', size: 16, red: '#f97316', blue: '#38bdf8', strength: 0.55 },
  { name: 'fire', size: 18, red: '#ef4444', blue: '#3b82f6', strength: 0.7 },
  { name: 'lightning-bolt', size: 20, red: '#fca5a5', blue: '#bfdbfe', strength: 0.8 },
] as const

const shine = { from: { opacity: 0.2 }, '50%': { opacity: 1 }, to: { opacity: 0.2 } }
const beat = {
  from: { transform: [{ scale: 1 }] },
  '50%': { transform: [{ scale: 1.28 }] },
  to: { transform: [{ scale: 1 }] },
}

const styles = StyleSheet.create({
  indicator: { alignItems: 'center', justifyContent: 'center' },
  badge: { position: 'absolute', right: 0, bottom: 0, ...circle(14), alignItems: 'center', justifyContent: 'center' },
  level: { ...typography.xs, fontSize: 9, lineHeight: 12, fontWeight: typography.weight.bold, color: colors.white },
})
