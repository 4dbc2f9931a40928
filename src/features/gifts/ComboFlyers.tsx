import { StyleSheet, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { useAfter } from '@/core/useAfter'
import { FrescoImage } from '@/ui/pictures/FrescoImage'

const FLIGHT_MS = 1500
const SIZE = 50
const REACH = 250

/** How far each copy flies, to the left and up. */
export type Flights = readonly { left: number; up: number }[]

export const newFlights = (random = Math.random): Flights =>
  Array.from({ length: 3 }, () => ({ left: REACH * (1 - 0.75 * random()), up: REACH * (1 - 0.7 * random()) }))

/** Little copies of a gift that leave the middle of their box. */
export function ComboFlyers({ flights, picture, onDone }: { flights: Flights; picture: string; onDone(): void }) {
  useAfter(FLIGHT_MS, onDone)

  return flights.map(({ left, up }, i) => (
    // Boxes as large as the way, moved by their own size: so all copies share two animations.
    <Animated.View key={i} style={[styles.middle, styles.aside, { width: left }]}>
      <Animated.View style={[styles.corner, styles.up, { height: up }]}>
        <View style={styles.gift}>
          <Animated.View style={styles.fade}>
            <FrescoImage source={picture} resizeMode="contain" style={styles.picture} />
          </Animated.View>
        </View>
      </Animated.View>
    </Animated.View>
  ))
}

const flight = { animationDuration: FLIGHT_MS, animationFillMode: 'both' } as const

const styles = {
  ...StyleSheet.create({
    middle: { position: 'absolute', left: '50%', top: '50%' },
    corner: { position: 'absolute', left: 0, top: 0 },
    gift: { position: 'absolute', left: -SIZE / 2, top: -SIZE / 2 },
    picture: { width: SIZE, height: SIZE },
  }),
  ...css.create({
    aside: {
      ...flight,
      animationName: { from: { transform: [{ translateX: '0%' }] }, to: { transform: [{ translateX: '-100%' }] } },
      animationTimingFunction: 'ease-out',
    },
    up: {
      ...flight,
      animationName: { from: { transform: [{ translateY: '0%' }] }, to: { transform: [{ translateY: '-100%' }] } },
      animationTimingFunction: 'ease-in',
    },
    fade: {
      ...flight,
      animationName: {
        '0%': { opacity: 1, transform: [{ scale: 1 }] },
        '75%': { opacity: 1, transform: [{ scale: 1 }] },
        '100%': { opacity: 0, transform: [{ scale: 0 }] },
      },
      animationTimingFunction: 'linear',
    },
  }),
}
