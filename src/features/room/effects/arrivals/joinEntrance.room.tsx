import { StyleSheet, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { useAfter } from '@/core/useAfter'
import { useStoreValue } from '@/core/valueStore'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { EffectLayer, useEffectSpace } from '../EffectLayer'
import { shownTrayHeight } from '../gifts/GiftTray'
import { useShowQueue } from '../showQueue'
import { useEffectsSeen } from '../useEffectsSeen'
import { useRoomEffects } from '../useRoomEffects'
import { EntranceBanner } from './EntranceBanner'
import { JoinNotification } from './JoinNotification'
import { hasLeft, type Newcomer } from './newcomer'

/** "compact" would show small pills instead. */
const JOIN_STYLE: 'entrance' | 'compact' = 'entrance'

const MOST_WAITING = 300
const PILL_MS = 3000

roomLayers.add({ id: 'joinEntrance', order: 70, when: () => true, Component: Entrances })

/** Greets everybody who comes in, one after the other. */
function Entrances() {
  const isSeen = useEffectsSeen()
  return <EffectLayer>{isSeen && (JOIN_STYLE === 'entrance' ? <JoinEntrance /> : <JoinPills />)}</EffectLayer>
}

function useNewcomers() {
  const queue = useShowQueue<Newcomer>(true, { cap: MOST_WAITING, gapMs: 0, isOver: hasLeft })
  useRoomEffects('joined', (newcomer) => {
    if (newcomer.username || newcomer.anonymous) queue.enqueue(newcomer)
  })
  return queue
}

function JoinEntrance() {
  const { current, onDone } = useNewcomers()
  const { toLayer } = useEffectSpace()
  const seatBottom = useRoom((room) => room.seatBottom)
  const trayHeight = useStoreValue(shownTrayHeight)
  if (!current) return null
  const top = (seatBottom === null ? 0 : toLayer({ x: 0, y: seatBottom }).y) + 12
  return (
    // Gifts keep coming in a busy room: the ribbon makes way for them in the middle of its own.
    // As a style of an animated view "box-none" would get lost in a browser.
    <Animated.View
      pointerEvents="box-none"
      style={[styles.ribbon, styles.gliding, { top, transform: [{ translateY: trayHeight }] }]}
    >
      <EntranceBanner key={current.key} newcomer={current} top={0} onDone={onDone} />
    </Animated.View>
  )
}

function JoinPills() {
  const { current, onDone } = useNewcomers()
  const { width, height } = useEffectSpace()
  const key = current?.key
  useAfter(key !== undefined && PILL_MS, onDone, key)
  return (
    current && (
      <View style={[styles.pill, { top: 0.58 * height, maxWidth: 0.72 * width }]}>
        <JoinNotification key={key} newcomer={current} />
      </View>
    )
  )
}

const styles = {
  ...StyleSheet.create({
    pill: { position: 'absolute', left: 12, pointerEvents: 'box-none' },
    ribbon: { position: 'absolute', left: 0, right: 0, height: 48 },
  }),
  ...css.create({ gliding: { transitionProperty: 'transform', transitionDuration: 250 } }),
}
