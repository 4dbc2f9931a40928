import { useEffect, useLayoutEffect, useState } from 'react'
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { useTakesFocus } from '@/platform/screen/useTakesFocus'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { warmPicture } from '@/ui/pictures/warmPicture'
import { IMPATIENT_MS, shieldPresses } from '@/ui/sheets/pressShield'
import { useReady } from '@/ui/useReady'
import { ComboFace, faceArt } from './ComboFace'
import { ComboFlyers, type Flights, newFlights } from './ComboFlyers'
import { ComboRing } from './ComboRing'
import { ComboWords } from './ComboWords'
import { type ComboLook, comboLook } from './comboLooks'
import { useHeldPress } from './useHeldPress'
import { useMoment } from './useMoment'

export type GiftComboButtonProps = {
  count: number
  /** Coins, for each tap. */
  cost: number
  /** Another one: the ring is full again. */
  countdownToken: number
  giftImageUrl?: string
  /** Nothing flies or bursts. */
  lite: boolean
  /** False: the tap doesn't count, so nothing celebrates it. */
  onTap: () => boolean
}

type Wave = { id: number; flights: Flights }

const SIZE = 100
const BURST_MS = 1000

/** Sends the same gift once more, again and again while it is held. Stands at the bottom right of the box around it. */
export function GiftComboButton({ count, cost, countdownToken, giftImageUrl = '', lite, onTap }: GiftComboButtonProps) {
  const t = useText('liveRoom')
  const { bottom } = useSafeAreaInsets()
  const look = comboLook(count)
  const [taps, setTaps] = useState(0)
  const [burst, setBurst] = useMoment<{ level: ComboLook['level'] }>(BURST_MS)
  const [waves, setWaves] = useState<readonly Wave[]>([])
  // Until then, people still mean "Send", which stood in this place.
  const isSeen = useReady(IMPATIENT_MS)
  const press = useHeldPress(tap, isSeen)
  const focus = useTakesFocus(isSeen)

  useEffect(() => {
    // The next level's face too: the button mustn't be blank just when it gets more splendid.
    for (const picture of lite ? faces : [...faces, ...bursts.map(comboArt)]) warmPicture(picture)
  }, [lite])

  // The button for sending comes back in this place, and somebody may still be tapping.
  useLayoutEffect(() => shieldPresses, [])

  function tap(): boolean {
    if (!onTap()) return false
    setTaps((before) => before + 1)
    if (lite) return true
    setBurst((running) => running ?? { level: look.level })
    if (!giftImageUrl) return true
    const flights = newFlights()
    setWaves((flying) => [...flying, { id: (flying.at(-1)?.id ?? 0) + 1, flights }])
    return true
  }

  return (
    <View style={[styles.place, { bottom: bottom + 8 }]}>
      {waves.map((wave) => (
        <ComboFlyers
          key={wave.id}
          flights={wave.flights}
          picture={giftImageUrl}
          onDone={() => setWaves((flying) => flying.filter((other) => other !== wave))}
        />
      ))}
      {burst && <Burst file={`lv${burst.level}_bg`} />}
      <Pressable
        role="button"
        aria-label={t('giftPanel.priced', { name: t('giftPanel.combo'), count: cost, coins: grouped(cost) })}
        {...focus}
        {...press}
        style={[styles.button, steady]}
      >
        <Animated.View style={[styles.face, taps > 0 && (taps % 2 ? styles.bump : styles.bumpAgain)]}>
          <ComboFace level={look.level} />
          <ComboRing key={countdownToken} size={SIZE} color={look.ring} track={look.track} />
        </Animated.View>
      </Pressable>
      {burst && <Burst file={`lv${burst.level}_fg`} />}
      <View style={styles.words}>
        <ComboWords count={count} lite={lite} />
      </View>
    </View>
  )
}

/** Sparks behind and before the button. */
const Burst = ({ file }: { file: string }) => (
  <View style={styles.burst}>
    <FrescoImage fromStart source={comboArt(file)} resizeMode="contain" style={StyleSheet.absoluteFill} />
  </View>
)

const comboArt = (file: string) => bundledAssetUri(`assets/combo/${file}.webp`)

const faces = [2, 3].flatMap(faceArt)
const bursts = [1, 2, 3].flatMap((level) => [`lv${level}_bg`, `lv${level}_fg`, `lv${level}_firework`])

const bump = (scale: number) =>
  ({
    animationName: {
      '0%': { transform: [{ scale: 1 }] },
      '71%': { transform: [{ scale }] },
      '100%': { transform: [{ scale: 1 }] },
    },
    animationDuration: 280,
    animationTimingFunction: 'ease-in-out',
  }) as const

/** For browsers: no text is selected and nothing scrolls while a finger rests here. */
const steady = { cursor: 'pointer', userSelect: 'none', touchAction: 'none' } as ViewStyle

const styles = {
  ...StyleSheet.create({
    place: { position: 'absolute', right: 16, width: SIZE, height: SIZE, pointerEvents: 'box-none' },
    button: { width: SIZE, height: SIZE, borderRadius: SIZE / 2 },
    face: { width: SIZE, height: SIZE, pointerEvents: 'none' },
    burst: { position: 'absolute', left: -50, top: -50, width: 200, height: 200, pointerEvents: 'none' },
    words: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  }),
  // Two of them, not quite equal: only another animation starts from the beginning.
  ...css.create({ bump: bump(1.1), bumpAgain: bump(1.101) }),
}
