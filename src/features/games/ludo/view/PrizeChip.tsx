import { StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, fonts } from '@/ui/theme'
import type { Ludo106Controller } from '../controller/Ludo106Controller'
import { useLudo } from '../controller/useLudo'
import { IMG } from '../ludoAssets'
import type { TableVariant } from './tableGeometry'

type PrizeChipProps = { controller: Ludo106Controller; scale: number; variant: TableVariant }

const sizes = { full: { coins: 46, pill: 92 }, room: { coins: 38, pill: 64 } }

/** What the game is played for. */
export function PrizeChip({ controller, scale, variant }: PrizeChipProps) {
  const prize = useLudo(controller, (state) => (state.ready ? state.prize : null))
  const { coins, pill } = sizes[variant]
  const side = coins * scale
  return (
    <View style={[styles.chip, { height: side, paddingLeft: 0.55 * side }]}>
      <View
        style={[
          styles.pill,
          {
            minWidth: pill * scale,
            height: 30 * scale,
            borderRadius: 15 * scale,
            paddingLeft: 0.55 * side,
            paddingRight: 14 * scale,
          },
        ]}
      >
        <Text allowFontScaling={false} numberOfLines={1} style={[styles.prize, { fontSize: 16 * scale }]}>
          {prize !== null && short(prize, 'stake')}
        </Text>
      </View>
      <FrescoImage source={IMG.coinStack} resizeMode="contain" style={[styles.coins, { width: side, height: side }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  chip: { justifyContent: 'center' },
  pill: {
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.12)',
    backgroundColor: 'rgba(10,14,50,0.55)',
  },
  prize: { fontFamily: fonts.sans, fontWeight: '800', color: colors.white },
  coins: { position: 'absolute', top: 0, left: 0 },
})
