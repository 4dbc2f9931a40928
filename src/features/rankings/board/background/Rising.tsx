/*
 * Sends small things from below the page to above it, again and again, each at its own speed,
 * delay and place. Both scenes draw their chances once, when mounted, and hand every thing to
 * `Riser`, which moves a tall box with the thing at its top. The ways up are made once for the
 * module, and `sway` is an index into them.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { circle } from '@/ui/circle'
import { palette } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { between, many } from './chance'

/** How far beyond the page things begin and end, together. */
const BEYOND = 140

type Rising = { left: `${number}%`; size: number; ms: number; delayMs: number; sway: number }

/** Up by its own height, which is that of its way, and to one side and back. */
const riseBy = (drift: number) => {
  // With a drift of 25, the shift to the side is 6 at a share of 0.12, 25 at 0.5, 7.5 at 0.85 and
  // 0 at both ends.
  const at = (share: number, opacity: number) => ({
    opacity,
    transform: [{ translateY: `${-100 * share}%` as const }, { translateX: drift * (1 - Math.abs(2 * share - 1)) }],
  })
  // Opacity is 0 at both ends, so the leap back to the start of the next round is not seen.
  return { from: at(0, 0), '12%': at(0.12, 1), '50%': at(0.5, 0.92), '85%': at(0.85, 0.85), to: at(1, 0) }
}

/** Browsers prepare each of these once, however many things share it. */
const rises = [-25, -17, -8, 8, 17, 25].map(riseBy)

/**
 * `Math.random` stays below 1, so rounding down gives a whole number from 0 to 5, which fits the
 * six ways.
 */
const anyRise = () => Math.floor(between(0, rises.length))
const anyLeft = () => `${between(0, 100)}%` as const

/** Gold dust. */
export function RisingSparks() {
  // Kept in state, because new chances at each redraw would change the keys and start every spark
  // afresh.
  const [sparks] = useState(() =>
    many(
      20,
      (): Rising => ({
        left: anyLeft(),
        size: between(3, 6),
        ms: between(7000, 12_000),
        delayMs: between(0, 11_000),
        sway: anyRise(),
      }),
    ),
  )
  return sparks.map((spark) => (
    <Riser key={spark.left} {...spark}>
      <View style={[styles.spark, circle(spark.size)]} />
    </Riser>
  ))
}

/** Of every five, one is money. */
const gemAt = (i: number) => (i % 5 === 0 ? '💰' : i % 7 === 0 ? '✨' : '💎')

/** Gems, with some money among them. */
export function RisingGems() {
  const loop = useLoop()
  // Of these 16, numbers 0, 5, 10 and 15 are money, 7 and 14 are sparkles, and the other ten are
  // gems.
  const [gems] = useState(() =>
    many(16, (i): Rising & { glyph: string } => ({
      left: anyLeft(),
      size: between(16, 30),
      ms: between(8000, 13_000),
      delayMs: between(0, 12_000),
      sway: anyRise(),
      glyph: gemAt(i),
    })),
  )
  // The gem turns with the same time and delay as its rise, so the leap from 210 degrees back to 0
  // falls where it is unseen.
  return gems.map(({ glyph, ...gem }) => (
    <Riser key={gem.left} {...gem}>
      <Animated.View style={[styles.gem, loop(turning, gem.ms, gem.delayMs, 'linear')]}>
        <Text allowFontScaling={false} style={{ fontSize: gem.size, lineHeight: gem.size * 1.3 }}>
          {glyph}
        </Text>
      </Animated.View>
    </Riser>
  ))
}

const turning = { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '210deg' }] } }

function Riser({ left, ms, delayMs, sway, children }: Rising & { children: ReactNode }) {
  const loop = useLoop()
  const { height } = useWindowDimensions()
  const rise = rises[sway] ?? riseBy(0)
  // The box begins at the foot of the page and climbs by its own height. On a page and window 800
  // high it is 940 high, so its top goes from 800 to -140.
  return (
    <Animated.View style={[styles.way, { left, height: height + BEYOND }, loop(rise, ms, delayMs, 'linear')]}>
      {children}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  // Unseen until its turn comes.
  way: { position: 'absolute', top: '100%', opacity: 0 },
  spark: {
    marginTop: 20,
    backgroundColor: palette.gold.base,
    boxShadow: `0 0 6px ${palette.gold.base}`,
  },
  gem: { marginTop: 40 },
})
