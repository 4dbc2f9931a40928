import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import Animated from 'react-native-reanimated'
import { useAfter } from '@/core/useAfter'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { IN_COLOUR } from '@/ui/text/inColour'
import { fonts } from '@/ui/theme'
import { EffectLayer, useEffectSpace } from './EffectLayer'
import { LIFE_MS, risingFrames } from './risingFrames'
import { useEffectsSeen } from './useEffectsSeen'
import { useRoomEffects } from './useRoomEffects'

roomLayers.add({ id: 'reactionBubbles', order: 45, when: () => true, Component: ReactionBubble })

type Bubble = { id: number; emoji: string; drift: number; endsAt: number }

const MOST = 24
/** Sideways, to either side, in so many steps. */
const DRIFT_STEP = 8
const DRIFT_STEPS = 5
const SIDE = 36

let count = 0

/** What people on the seats react with rises over the room. */
function ReactionBubble() {
  const isSeen = useEffectsSeen()
  return <EffectLayer>{isSeen && <Bubbles />}</EffectLayer>
}

function Bubbles() {
  const [bubbles, setBubbles] = useState<readonly Bubble[]>([])
  useRoomEffects('bubble', ({ emoji }) => useRoom.joinNext(() => setBubbles((all) => withNew(emoji, all))))

  // Each that leaves costs browsers as much as a new one. They go with the next one, or all together.
  useAfter(bubbles.length > 0 && LIFE_MS, () => setBubbles([]), bubbles)

  return bubbles.map((bubble) => <Rising key={bubble.id} bubble={bubble} />)
}

function withNew(emoji: string, bubbles: readonly Bubble[]): readonly Bubble[] {
  const now = performance.now()
  const rising = bubbles.filter(({ endsAt }) => endsAt > now)
  if (rising.length >= MOST) return rising
  const drift = DRIFT_STEP * Math.round((2 * Math.random() - 1) * DRIFT_STEPS)
  return [...rising, { id: ++count, emoji, drift, endsAt: now + LIFE_MS }]
}

function Rising({ bubble: { emoji, drift } }: { bubble: Bubble }) {
  const { width, height } = useEffectSpace()
  // Where it set out it goes on, whatever becomes of the window.
  const [flight] = useState(() => ({
    left: 0.85 * width - SIDE / 2,
    top: height - 160,
    ...risingFrames(drift, 0.45 * height),
  }))
  return (
    <Animated.View aria-hidden style={[styles.bubble, flight]}>
      <Text allowFontScaling={false} style={styles.emoji}>
        {emoji + IN_COLOUR}
      </Text>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  bubble: { position: 'absolute', width: SIDE, height: SIDE, pointerEvents: 'none' },
  emoji: { fontFamily: fonts.sans, fontSize: 28, lineHeight: SIDE, textAlign: 'center' },
})
