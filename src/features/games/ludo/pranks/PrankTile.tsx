import type { Ludo106PrankItem } from '@protocol/ludo'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, fonts } from '@/ui/theme'
import { IMG, PRANK } from '../ludoAssets'
import { ludoColors } from '../ludoColors'

type PrankTileProps = {
  item: Ludo106PrankItem
  count: 1 | 10
  size: number
  /** The card's scale. */
  s: number
  onPress: () => void
}

/** One thing to throw, once or ten times, and what that costs. */
export function PrankTile({ item: { id, price, priceTen }, count, size, s, onPress }: PrankTileProps) {
  const t = useText('screens')
  const coins = count === 10 ? priceTen : price
  const name = t.named(`ludo106.prank.item.${id}`, id)
  const picture = { width: 0.74 * size, height: 0.74 * size }
  return (
    <Pressable
      role="button"
      aria-label={`${name}${count === 10 ? ' x10' : ''}, ${coins}`}
      onPress={onPress}
      style={({ pressed }) => [{ width: size }, pressed && styles.pressed]}
    >
      <View style={[styles.tile, { height: size, borderRadius: 10 * s }]}>
        <FrescoImage source={PRANK[id]} resizeMode="contain" style={picture} />
        {count === 10 && <TenMarks s={s} />}
      </View>
      <View style={[styles.price, { height: 18 * s, marginTop: 2 * s, gap: 2 * s }]}>
        <FrescoImage source={IMG.coin} style={{ width: 13 * s, height: 13 * s }} />
        <Text allowFontScaling={false} style={[styles.coins, { fontSize: 12 * s }]}>
          {short(coins, 'stake')}
        </Text>
      </View>
    </Pressable>
  )
}

function TenMarks({ s }: { s: number }) {
  const t = useText('screens')
  return (
    <>
      <Text allowFontScaling={false} style={[styles.ten, { right: 4 * s, bottom: 1 * s, fontSize: 13 * s }]}>
        x10
      </Text>
      <View style={[styles.hot, { left: -4 * s, top: -4 * s, paddingHorizontal: 4 * s, borderRadius: 5 * s }]}>
        <Text allowFontScaling={false} style={[styles.hotText, { fontSize: 9.5 * s, lineHeight: 13 * s }]}>
          {t('ludo106.prank.hot')}
        </Text>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.6, transform: [{ scale: 0.95 }] },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255,255,255,0.78)',
    boxShadow: 'inset 0 -3px 0 rgba(40,110,210,0.16)',
  },
  price: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  coins: { fontFamily: fonts.sans, fontWeight: '700', color: ludoColors.night },
  ten: {
    position: 'absolute',
    fontFamily: fonts.sans,
    fontWeight: '900',
    fontStyle: 'italic',
    color: '#e0301a',
    textShadowColor: colors.white,
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 3,
  },
  hot: { position: 'absolute', backgroundColor: '#ff7a1a', transform: [{ rotate: '-12deg' }] },
  hotText: { fontFamily: fonts.sans, fontWeight: '900', color: colors.white },
})
