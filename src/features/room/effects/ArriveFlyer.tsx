import { StyleSheet } from 'react-native'
import Animated, { css, cubicBezier } from 'react-native-reanimated'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import type { Point } from './gifts/giftShow'
import { FLYER_MS } from './gifts/trayRows'

const SIDE = 72

type ArriveFlyerProps = {
  imageUrl: string
  from: Point
  to: Point
  /** Two in a row take different ways. */
  alt: boolean
}

/** An own gift on its way from the gift button into the list. */
export function ArriveFlyer({ imageUrl, from, to, alt }: ArriveFlyerProps) {
  const [left, top] = [from.x - SIDE / 2, from.y - SIDE / 2]
  const across = { from: { transform: [{ translateX: left }] }, to: { transform: [{ translateX: to.x - 26 }] } }
  const up = {
    from: { transform: [{ translateY: top }, { scale: 1 }] },
    to: { transform: [{ translateY: to.y - 26 }, { scale: 0.44 }] },
  }
  return (
    <Animated.View style={[styles.flyer, alt ? styles.early : styles.late, { animationName: across }]}>
      <Animated.View style={[styles.up, { animationName: up }]}>
        {imageUrl !== '' && (
          <FrescoImage source={imageUrl} autoPlay={false} resizeMode="contain" style={styles.picture} />
        )}
      </Animated.View>
    </Animated.View>
  )
}

const flight = { animationDuration: FLYER_MS, animationFillMode: 'both' } as const

const styles = {
  ...StyleSheet.create({
    flyer: { position: 'absolute', left: 0, top: 0 },
    picture: { width: SIDE, height: SIDE },
  }),
  ...css.create({
    early: { ...flight, animationTimingFunction: cubicBezier(0.15, 0.39, 0.63, 0.9) },
    late: { ...flight, animationTimingFunction: cubicBezier(0.34, 0.11, 0.9, 0.67) },
    up: { ...flight, animationTimingFunction: cubicBezier(0.37, 0, 0.63, 1) },
  }),
}
