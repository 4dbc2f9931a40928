import { type ReactNode, useSyncExternalStore } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { makeMutable, useAnimatedStyle, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { createValueStore } from '@/core/valueStore'
import type { UserLine } from '@/features/visit/chat/chatTypes'
import { swallowClick } from '@/platform/screen/swallowClick'
import { tick } from '@/platform/tick'
import { Icon } from '@/ui/Icon'
import { colors, motion } from '@/ui/theme'
import { swipeTo, TRIGGER } from './swipe'

/** A finger that has gone this far means it. */
const START_PX = 12

/** The line that a finger has come down on last, if it can be answered, and how far it is pulled. */
const held = createValueStore<UserLine | null>(null)
const offset = makeMutable(0)

/** For `onStartShouldSetResponderCapture`: the touch stays with whatever it meets. */
function hold(line: UserLine | null): false {
  offset.set(0)
  held.set(line?.messageId ? line : null)
  return false
}

const tickIfHeld = () => held.get() && tick()

type SwipeProps = { onReply: (line: UserLine) => void; children: ReactNode }

/**
 * Around a chat: pulled to the right and let go, a line is answered, also when others have pushed it out meanwhile.
 * One gesture for all of them, since each costs slow phones time.
 */
export function SwipeToReply({ onReply, children }: SwipeProps) {
  const reply = () => {
    const line = held.get()
    if (line) onReply(line)
  }
  const pan = Gesture.Pan()
    .activeOffsetX(START_PX)
    .failOffsetY([-START_PX, START_PX])
    .onUpdate(({ translationX }) => {
      const next = swipeTo(translationX, offset.get())
      if (next.isReadyNow) scheduleOnRN(tickIfHeld)
      offset.set(next.offset)
    })
    .onEnd((_event, isDone) => {
      scheduleOnRN(swallowClick)
      if (isDone && offset.get() >= TRIGGER) scheduleOnRN(reply)
    })
    .onFinalize(() => offset.set(withSpring(0, { ...motion.spring.soft, mass: 1 })))

  return (
    <GestureDetector gesture={pan}>
      <View onStartShouldSetResponderCapture={() => hold(null)} style={styles.area}>
        {children}
      </View>
    </GestureDetector>
  )
}

type LineProps = { line: UserLine; style?: StyleProp<ViewStyle>; children: ReactNode }

/** What somebody has said, and moves with the finger. */
export function PulledLine({ line, style, children }: LineProps) {
  const isHeld = useSyncExternalStore(held.subscribe, () => held.get()?.id === line.id)
  return (
    <View onStartShouldSetResponderCapture={() => hold(line)} style={styles.line}>
      {isHeld && <Sign />}
      <Animated.View style={[style, isHeld && { transform: [{ translateX: offset }] }]}>{children}</Animated.View>
    </View>
  )
}

function Sign() {
  const style = useAnimatedStyle(() => {
    const share = Math.min(1, offset.get() / TRIGGER)
    return { opacity: share, transform: [{ scale: 0.5 + share / 2 }] }
  })
  return (
    <Animated.View style={[styles.sign, style]}>
      <Icon name="arrow-undo" size={18} color={colors.primary} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  // Browsers would scroll to the side too. What stands around a list doesn't keep them from it.
  line: { touchAction: 'pan-y' } as ViewStyle,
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
