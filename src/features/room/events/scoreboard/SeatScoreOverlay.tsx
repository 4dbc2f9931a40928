import { StyleSheet, View } from 'react-native'
import { short } from '@/core/numbers'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, fonts } from '@/ui/theme'
import { SCOREBOARD_LEVEL_BG } from './scoreboardLook'

type SeatScoreOverlayProps = {
  score: number
  /** From 1 to 6: the richer the plaque. */
  level?: number
  /** Diameter of the picture it lies on. */
  slotSize: number
}

/** Where the digits stand, as a share of the plaque's height. */
const LINE = 0.33

/** Somebody's points, on the lower edge of their picture. */
export function SeatScoreOverlay({ score, level = 1, slotSize }: SeatScoreOverlayProps) {
  // Drawn for seats of 56 points.
  const k = slotSize / 56
  const width = 70 * k
  const height = (width * 133) / 369
  const fontSize = 10 * k
  const place = { top: 51.7 * k - LINE * height, left: (slotSize - width) / 2, width, height }
  const line = {
    top: LINE * height - 0.575 * fontSize,
    width: 38 * k,
    fontSize,
    lineHeight: 1.15 * fontSize,
  }
  return (
    <View style={[styles.plaque, place]}>
      <FrescoImage
        source={SCOREBOARD_LEVEL_BG[Math.min(6, Math.max(1, Math.floor(level))) - 1]}
        resizeMode="stretch"
        style={StyleSheet.absoluteFill}
      />
      <FittingText minScale={0.6} style={[styles.score, line]}>
        {short(score, 'seatScore')}
      </FittingText>
    </View>
  )
}

const styles = StyleSheet.create({
  plaque: { position: 'absolute', alignItems: 'center', pointerEvents: 'none' },
  score: { position: 'absolute', fontFamily: fonts.sans, fontWeight: '700', textAlign: 'center', color: colors.white },
})
