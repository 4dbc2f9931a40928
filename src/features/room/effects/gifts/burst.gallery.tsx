/*
 * A page to try gift bursts by hand, with buttons for different counts, receivers and pictures. A
 * press measures the stage, turns places given as fractions into window points and appends a burst
 * to the list. Several bursts can fly at once, and each takes itself off the list when it is done.
 * When the list is empty, the effect layer is unmounted as well.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { palette, spacing } from '@/ui/theme'
import { EffectLayer } from '../EffectLayer'
import { GiftBurst } from './GiftBurst'
import type { Burst, Point } from './giftShow'

/**
 * One count for each tier of `burstPlan`, apart from 1000 and above, which flies as 3 does.
 */
const sizes = [1, 3, 7, 17, 77, 555, 777]
/**
 * `Gallery` looks up the last two by name and uses the names as button labels, so both places must
 * agree.
 */
const looks: Record<string, string> = {
  '': art('emoji/1f339.webp'),
  'moving picture': art('cover/moving-music-0.webp'),
  'no picture': '',
}

/** As parts of the screen. */
type Place = readonly [x: number, y: number]
/**
 * The order matters: a burst to a single receiver takes the second seat, the one in the middle.
 */
const seats: readonly Place[] = [
  [0.15, 0.1],
  [0.5, 0.2],
  [0.85, 0.1],
]
/**
 * On a stage 360 wide this is x = 154.8, about where a tray row has its gift.
 */
const row: Place = [0.43, 0.6]

export function Gallery() {
  const stage = useRef<View>(null)
  const [bursts, setBursts] = useState<Burst[]>([])

  function start(count: number, receivers: number, giftImageUrl: string) {
    // Points must be in window coordinates, because `plan` converts them with `toLayer`. For a
    // stage at left 0 and top 100, 360 by 730, the row's point is 154.8 and 100 + 438 = 538.
    stage.current?.measureInWindow((left, top, width, height) => {
      const at = ([x, y]: Place): Point => ({ x: left + x * width, y: top + y * height })
      const targets = (receivers === 1 ? seats.slice(1, 2) : seats).map(at)
      const id = `${performance.now()}`
      // The measurement answers later, so the burst is added to the list as it is by then.
      setBursts((others) => [...others, { id, giftImageUrl, count, targets, start: at(row) }])
    })
  }

  return (
    <View ref={stage} style={styles.stage}>
      {seats.map((place) => (
        <View key={place.join()} style={[styles.seat, placeOf(place)]} />
      ))}
      {[1, 3].map((receivers) => (
        <Example key={receivers} name={receivers === 1 ? 'To one seat' : 'To three'} row>
          {sizes.map((count) => (
            <Button
              key={count}
              kind="quiet"
              label={`${count} to ${receivers}`}
              onPress={() => start(count, receivers, looks[''] ?? '')}
            />
          ))}
        </Example>
      ))}
      <Example name="Gifts with a moving picture, and without any" row>
        {['moving picture', 'no picture'].map((name) => (
          <Button key={name} kind="quiet" label={name} onPress={() => start(17, 1, looks[name] ?? '')} />
        ))}
      </Example>
      {/* Not before the page has slid to its place: the layer looks only once where it lies. */}
      {bursts.length > 0 && (
        <EffectLayer>
          {bursts.map((burst) => (
            <GiftBurst
              key={burst.id}
              burst={burst}
              onDone={() => setBursts((others) => others.filter((other) => other !== burst))}
            />
          ))}
        </EffectLayer>
      )}
    </View>
  )
}

const SEAT = 56
/**
 * The same fractions as in `start`, here as percentages. The negative margin of half a seat puts
 * its centre on the point.
 */
const placeOf = ([x, y]: Place) => ({ left: `${100 * x}%`, top: `${100 * y}%` }) as const

const styles = StyleSheet.create({
  // Fills the page, as in a room.
  stage: { height: 730, margin: -spacing.lg, padding: spacing.lg, justifyContent: 'flex-end' },
  seat: {
    position: 'absolute',
    width: SEAT,
    height: SEAT,
    margin: -SEAT / 2,
    borderRadius: SEAT / 2,
    backgroundColor: palette.glass.base,
  },
})
