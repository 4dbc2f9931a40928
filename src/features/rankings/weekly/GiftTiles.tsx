import type { WeeklyStarGift } from '@protocol/rankings'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { InHole } from '@/ui/pictures/InHole'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { fmtNum } from './contestWords'
import { WS_ART, WS_CARDS } from './starArt'

type GiftTilesProps = {
  gifts: readonly WeeklyStarGift[]
  /** The id of the chosen one. */
  value?: string
  /** Of the whole row. */
  width: number
  /** Without it they only show. */
  onChange?: (giftId: string) => void
}

/** The gifts that count, five in a row. */
export const GiftTiles = ({ gifts, value, width, onChange }: GiftTilesProps) => (
  <View role={onChange && 'tablist'} style={styles.row}>
    {gifts.map((gift) => (
      <GiftTile
        key={gift.giftId}
        g={gift}
        on={gift.giftId === value}
        width={(width - 24) / 5}
        onPress={onChange && (() => onChange(gift.giftId))}
      />
    ))}
  </View>
)

type GiftTileProps = { g: WeeklyStarGift; on: boolean; width: number; onPress?: () => void }

function GiftTile({ g, on, width, onPress }: GiftTileProps) {
  const stars = '★'.repeat(g.stars)
  const price = fmtNum(g.coinPrice)
  return (
    <Pressable
      role={onPress && 'tab'}
      aria-label={`${stars} ${price}`}
      aria-selected={onPress && on}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.tile, { width }, pressed && styles.pressed]}
    >
      {/* The frames differ in height: the gifts below them stand on one line. */}
      <View style={[styles.card, { height: width / WS_CARDS.off.ratio }]}>
        <InHole frame={WS_CARDS[on ? 'on' : 'off']} width={width} overlap={0.92}>
          {(size) => (
            <FrescoImage
              source={g.imageUrl}
              fallbackSource={bundledAssetUri(WS_ART.iconGift.art)}
              resizeMode="contain"
              style={{ width: size, height: size }}
            />
          )}
        </InHole>
      </View>
      <FittingText minScale={0.6} style={styles.stars}>
        {stars}
      </FittingText>
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.price, on && styles.chosenPrice]}>
        <CoinIcon size={11} /> {price}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing.s6 },
  tile: { alignItems: 'center' },
  pressed: { opacity: 0.75 },
  card: { justifyContent: 'flex-end' },
  stars: { ...typography.sm, width: '100%', textAlign: 'center', color: palette.gold.base },
  price: { ...typography.xs, fontWeight: typography.weight.semibold, color: colors.textSecondary },
  chosenPrice: { color: colors.white },
})
