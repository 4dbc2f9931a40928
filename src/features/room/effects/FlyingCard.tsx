import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { across, colors, palette, radius, spacing, typography } from '@/ui/theme'
import { bagPicture, coinText } from '../events/pouch/pouchLooks'
import type { BarrageCard } from './barrage'

export const FLYING_CARD_HEIGHT = 31
const TAIL = 56

/** Face, name and words, or coins, on a band of light, which trails behind. */
export function FlyingCard({ card }: { card: BarrageCard }) {
  const { name, avatar } = card
  const [from, to] = bands[card.kind === 'text' ? 'text' : card.tier]
  return (
    <View style={styles.card}>
      <GradientBox colors={[from, to]} {...across} style={styles.band}>
        <Avatar uri={avatar} name={name} size={FLYING_CARD_HEIGHT} ring={{ color: colors.goldLight, width: 1.5 }} />
        <Text allowFontScaling={false} numberOfLines={1} style={[styles.text, styles.name]}>
          {name}
        </Text>
        {card.kind === 'pouch' && (
          <FrescoImage source={bagPicture(card.tier)} resizeMode="contain" style={styles.bag} />
        )}
        <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
          {card.kind === 'text' ? card.text : `+${coinText(card.amount)}`}
        </Text>
      </GradientBox>
      <GradientBox colors={[to, withAlpha(to, 0)]} {...across} style={styles.tail} />
    </View>
  )
}

const bands = {
  text: [palette.magenta.deep, palette.cyan.deep],
  normal: ['#8a4b12', '#b8741c'],
  super: ['#7a1fd0', '#e0902a'],
} as const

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
  bag: { width: 24, height: 24 },
  tail: { width: TAIL },
})
