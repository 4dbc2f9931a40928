import { StyleSheet, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { circle } from '@/ui/circle'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { palette } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { DICE_ROLL_MS } from '../state/diceTimes'

/** By the number of dots; there is no face 0. */
export const DICE_FACE_IMAGES = [0, 1, 2, 3, 4, 5, 6].map((dots) =>
  bundledAssetUri(`assets/images/ic_ludo_dice_${dots}.png`),
)

/** A thrown dice: rolls, then shows its face. Each throw needs a widget of its own. */
export function SeatDice({ face, size }: { face: number; size: number }) {
  const isRolling = !useReady(DICE_ROLL_MS)
  return (
    <View style={[styles.layer, square(1.3 * size)]}>
      <View style={[styles.layer, styles.disc, circle(size)]} />
      {isRolling && (
        <FrescoImage
          source={bundledAssetUri('assets/images/rolling_dice.webp')}
          resizeMode="contain"
          style={[styles.picture, square(1.3 * size)]}
        />
      )}
      {/* Loads while the dice rolls. */}
      <FrescoImage
        source={DICE_FACE_IMAGES[face] || DICE_FACE_IMAGES[1]}
        resizeMode="contain"
        style={[styles.picture, square(1.05 * size), isRolling && styles.waiting]}
      />
    </View>
  )
}

const square = (size: number) => ({ width: size, height: size })

const styles = StyleSheet.create({
  layer: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  disc: { backgroundColor: palette.overlay.dimmer },
  picture: { position: 'absolute' },
  waiting: { opacity: 0 },
})
