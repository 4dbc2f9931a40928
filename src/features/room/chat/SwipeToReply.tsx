import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { swallowClick } from '@/platform/screen/swallowClick'
import { tick } from '@/platform/tick'
import { Icon } from '@/ui/Icon'
import { colors, motion } from '@/ui/theme'
import { swipeTo, TRIGGER } from './swipe'

/** A finger that has gone this far means it. */
const START_PX = 12

type Props = { onReply: () => void; children: ReactNode }

/** Pulled to the right and let go, a line is answered. */
export function SwipeToReply({ onReply, children }: Props) {
  const offset = useSharedValue(0)

  const pan = Gesture.Pan()
    .activeOffsetX(START_PX)
    .failOffsetY([-START_PX, START_PX])
    .onUpdate(({ translationX }) => {
      const next = swipeTo(translationX, offset.get())
      if (next.isReadyNow) scheduleOnRN(tick)
      offset.set(next.offset)
    })
    .onEnd((_event, isDone) => {
      scheduleOnRN(swallowClick)
      if (isDone && offset.get() >= TRIGGER) scheduleOnRN(onReply)
    })
    .onFinalize(() => offset.set(withSpring(0, { ...motion.spring.soft, mass: 1 })))

  const line = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }))
  const sign = useAnimatedStyle(() => {
    const share = Math.min(1, offset.get() / TRIGGER)
    return { opacity: share, transform: [{ scale: 0.5 + share / 2 }] }
  })

  return (
    // Browsers would leave the scrolling of the list to the gesture.
    <GestureDetector gesture={pan} touchAction="pan-y">
      <View>
        <Animated.View style={[styles.sign, sign]}>
          <Icon name="arrow-undo" size={18} color={colors.primary} />
        </Animated.View>
        <Animated.View style={line}>{children}</Animated.View>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  sign: {
    position: 'absolute',
    left: 6,
    top: 0,
    bottom: 0,
    width: 40,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
})
