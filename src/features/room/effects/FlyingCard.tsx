import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { GradientBox } from '@/ui/GradientBox'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import type { BarrageCard } from './barrage'

export const FLYING_CARD_HEIGHT = 31
const TAIL = 56

/** Face, name and words on a band of light, which trails behind. */
export function FlyingCard({ card: { name, avatar, text } }: { card: BarrageCard }) {
  return (
    <View style={styles.card}>
      <GradientBox colors={band} start={left} end={right} style={styles.band}>
        <Avatar uri={avatar} name={name} size={FLYING_CARD_HEIGHT} ring={{ color: colors.goldLight, width: 1.5 }} />
        <Text allowFontScaling={false} numberOfLines={1} style={[styles.text, styles.name]}>
          {name}
        </Text>
        <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
          {text}
        </Text>
      </GradientBox>
      <GradientBox colors={tail} start={left} end={right} style={styles.tail} />
    </View>
  )
}

const left = { x: 0, y: 0.5 }
const right = { x: 1, y: 0.5 }
const band = [palette.magenta.deep, palette.cyan.deep] as const
const tail = [palette.cyan.deep, 'rgba(0,144,200,0)'] as const

const styles = StyleSheet.create({
  card: { flexDirection: 'row', height: FLYING_CARD_HEIGHT },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    borderTopLeftRadius: radius.full,
    borderBottomLeftRadius: radius.full,
  },
  text: {
    ...typography.body,
    fontWeight: typography.weight.bold,
    color: colors.white,
    textShadowColor: palette.overlay.base,
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 2,
  },
  name: { color: colors.goldLight },
  tail: { width: TAIL },
})
