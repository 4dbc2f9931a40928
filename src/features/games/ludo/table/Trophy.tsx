/*
 * Draws a trophy with the rank written over it: rank 1 has a picture of its own, and each other
 * rank shares the second one.
 */
import { StyleSheet, Text, View } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, fonts } from '@/ui/theme'
import { IMG, IMG_FILL } from '../ludoAssets'
import { SEAT_RING } from './seatSizes'

/** The place of who has finished. */
export function Trophy({ rank, scale }: { rank: number; scale: number }) {
  // As large as the seat's ring, 56 points at scale 1, so both fill the same space.
  const side = SEAT_RING * scale
  return (
    <View style={{ width: side, height: side }}>
      <FrescoImage source={rank === 1 ? IMG.trophy1 : IMG.trophy2} resizeMode="contain" style={IMG_FILL} />
      <Text allowFontScaling={false} style={[styles.rank, { top: 12 * scale, fontSize: 15 * scale }]}>
        {rank}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  rank: { fontFamily: fonts.sans, fontWeight: '800', textAlign: 'center', color: colors.white },
})
