import { useEffect, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { fonts } from '@/ui/theme'
import { roomLayers } from '../session/roomLayers'
import { EffectLayer, useEffectSpace } from './EffectLayer'
import { easeOut } from './easings'
import { takeNew } from './takeNew'
import { useEffectsSeen } from './useEffectsSeen'

roomLayers.add({ id: 'reactionBubbles', order: 45, when: () => true, Component: ReactionBubble })

type Bubble = { id: number; emoji: string; drift: number }

const MOST = 24
const LIFE_MS = 2400
/** Sideways, to either side. */
const MAX_DRIFT = 40
const SIDE = 36

let count = 0
const nextId = () => ++count

/** What people on the seats react with rises over the room. */
function ReactionBubble() {
  const isSeen = useEffectsSeen()
  return <EffectLayer>{isSeen && <Bubbles />}</EffectLayer>
}

function Bubbles() {
  const [bubbles, setBubbles] = useState<readonly Bubble[]>([])
  useEffect(
    () =>
      takeNew('bubble', ({ emoji }) => {
        const bubble = { id: nextId(), emoji, drift: (2 * Math.random() - 1) * MAX_DRIFT }
        setBubbles((all) => (all.length < MOST ? [...all, bubble] : all))
      }),
    [],
  )
  const remove = (id: number) => setBubbles((all) => all.filter((bubble) => bubble.id !== id))
  return bubbles.map((bubble) => <Rising key={bubble.id} bubble={bubble} onDone={remove} />)
}

function Rising({ bubble: { id, emoji, drift }, onDone }: { bubble: Bubble; onDone: (id: number) => void }) {
  const { width, height } = useEffectSpace()
  // Where it set out it goes on, whatever becomes of the window.
  const [flight] = useState(() => ({
    left: 0.85 * width - SIDE / 2,
    top: height - 160,
    animationName: {
      from: { transform: [{ translateX: 0 }, { translateY: 0 }] },
      to: { transform: [{ translateX: drift }, { translateY: -0.45 * height }] },
    },
  }))
  useEffect(() => {
    const timer = setTimeout(() => onDone(id), LIFE_MS)
    return () => clearTimeout(timer)
  }, [id, onDone])

  return (
    <Animated.View aria-hidden style={[styles.bubble, flight]}>
      <Animated.View style={[styles.glowing, styles.growing]}>
        <Text allowFontScaling={false} style={styles.emoji}>
          {emoji}
        </Text>
      </Animated.View>
    </Animated.View>
  )
}

const styles = {
  ...StyleSheet.create({
    emoji: { fontFamily: fonts.sans, fontSize: 28, lineHeight: SIDE, textAlign: 'center' },
  }),
  ...css.create({
    bubble: {
      position: 'absolute',
      width: SIDE,
      height: SIDE,
      pointerEvents: 'none',
      animationDuration: LIFE_MS,
      animationFillMode: 'both',
      animationTimingFunction: easeOut,
    },
    glowing: { width: SIDE, height: SIDE },
    growing: {
      animationName: {
        from: { opacity: 0, transform: [{ scale: 0.7 }] },
        '7.5%': { opacity: 1, transform: [{ scale: 0.9 }] },
        '18%': { opacity: 1, transform: [{ scale: 1.2 }] },
        '82.5%': { opacity: 1, transform: [{ scale: 1.2 }] },
        to: { opacity: 0, transform: [{ scale: 1.2 }] },
      },
      animationDuration: LIFE_MS,
      animationFillMode: 'both',
      animationTimingFunction: 'ease-in-out',
    },
  }),
}
