import { type Dispatch, memo, type SetStateAction, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useAfter } from '@/core/useAfter'
import { type BarrageCard, emptyLane, endEntering, endFlight, type Lane, startFlights } from './barrage'
import { useEffectSpace } from './EffectLayer'
import { FLYING_CARD_HEIGHT, FlyingCard } from './FlyingCard'

const HEIGHT = 66
/** Points in a second: slow enough to read sixty letters. */
const SPEED = 105
const GAP = 12
/** No card is as wide. Texts get the width they need only where there is more of it. */
const MOST_WIDE = 1200

/** Cards cross the middle of the room from right to left. New ones are told by their `id`. */
export function BarrageLane({ cards }: { cards: readonly BarrageCard[] }) {
  const { toLayer } = useEffectSpace()
  const { height } = useWindowDimensions()
  const [lane, setLane] = useState(emptyLane)
  const next = startFlights(lane, cards)
  if (next !== lane) setLane(next)

  const { y: top } = toLayer({ x: 0, y: Math.round(height / 2 - HEIGHT / 2) })
  return (
    <View aria-hidden style={[styles.lane, { top }]}>
      {lane.flights.map(({ card, row, isFast }) => (
        <Flight
          key={card.id}
          // Its sender may have begun to hide.
          card={cards.find(({ id }) => id === card.id) ?? card}
          row={row}
          speed={isFast ? 2 * SPEED : SPEED}
          setLane={setLane}
        />
      ))}
    </View>
  )
}

type FlightProps = { card: BarrageCard; row: number; speed: number; setLane: Dispatch<SetStateAction<Lane>> }

/** Others come in dozens while it flies: it isn't drawn again for them. */
const Flight = memo(function Flight({ card, row, speed, setLane }: FlightProps) {
  const space = useEffectSpace()
  // Where it set out it goes on, whatever becomes of the window.
  const [start] = useState(space.width)
  const [length, setLength] = useState(0)
  const way = start + length
  const { id } = card
  const msFor = (points: number) => Math.round((points / speed) * 1000)
  const [entersMs, takesMs] = [msFor(length + GAP), msFor(way)]

  useAfter(length > 0 && entersMs, () => setLane((lane) => endEntering(lane, id)))
  useAfter(length > 0 && takesMs, () => setLane((lane) => endFlight(lane, id)))

  return (
    <Animated.View
      style={[
        styles.flight,
        { left: start, top: (row * HEIGHT) / 2 },
        length > 0 && [
          flying,
          { animationDuration: takesMs, animationName: { to: { transform: [{ translateX: -way }] } } },
        ],
      ]}
    >
      {/* What it measures first counts: a name that changes on the way changes no course. */}
      <View onLayout={({ nativeEvent }) => setLength((known) => known || nativeEvent.layout.width)}>
        <FlyingCard card={card} />
      </View>
    </Animated.View>
  )
})

const flying = { animationFillMode: 'forwards', animationTimingFunction: 'linear' } as const

const styles = StyleSheet.create({
  lane: { position: 'absolute', left: 0, right: 0, height: HEIGHT, overflow: 'hidden', pointerEvents: 'none' },
  flight: { position: 'absolute', width: MOST_WIDE, height: FLYING_CARD_HEIGHT, flexDirection: 'row' },
})
