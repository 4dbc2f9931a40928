/*
 * Draws a row of coloured bars whose heights loop through random dances, with an optional title
 * beside them. Each mounted row makes its dances once, then hands their frames, length and wait to
 * the loop that isActive switches. A size picks the measures of the bars, and the title appears
 * only beside large ones.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { colors, palette, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'

type MusicEqualizerProps = { isActive: boolean; title?: string; size?: 'small' | 'large' }

const barColors = [palette.cyan.light, palette.cyan.base, palette.magenta.light, palette.magenta.base]
const looks = { small: { width: 3, height: 16, gap: 2 }, large: { width: 4, height: 24, gap: 3 } }

/** Four bars that dance while music plays, and stand still where they are when it pauses. */
export function MusicEqualizer({ isActive, title, size = 'small' }: MusicEqualizerProps) {
  const loop = useLoop(isActive)
  // Kept in state because the heights and times are random: made anew at each render, they would
  // change under a running animation. The waits are 0, 120, 240 and 360 ms, so the bars do not
  // move in step.
  const [dances] = useState(() => barColors.map((_, i) => createDance(120 * i)))
  const { width, height, gap } = looks[size]
  return (
    <View style={[styles.row, { gap }]}>
      {dances.map(({ frames, ms, waitMs }, i) => (
        <Animated.View
          key={i}
          style={[styles.bar, { width, height, backgroundColor: barColors[i] }, loop(frames, ms, waitMs)]}
        />
      ))}
      {title && size !== 'small' ? (
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      ) : null}
    </View>
  )
}

const between = (least: number, most: number) => least + (most - least) * Math.random()
const highAs = (scaleY: number) => ({ transform: [{ scaleY }] })

/** Rises, falls and waits, by heights and times of its own. */
function createDance(waitMs: number) {
  // The fall takes 0.8 of the rise. With a rise of 500 ms and a wait of 120 ms the round lasts
  // 1020 ms: the top comes at about 49%, the foot at about 88%, and the bar rests there until the
  // end.
  const [riseMs, top, foot] = [between(400, 700), between(0.2, 1), between(0.1, 0.5)]
  const ms = 1.8 * riseMs + waitMs
  const percent = (time: number) => `${(100 * time) / ms}%`
  const frames = {
    from: highAs(foot),
    [percent(riseMs)]: highAs(top),
    [percent(1.8 * riseMs)]: highAs(foot),
    to: highAs(foot),
  }
  return { frames, ms, waitMs }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  bar: { borderRadius: 2, transform: [{ scaleY: 0.3 }], transformOrigin: 'bottom' },
  title: { ...typography.caption, maxWidth: 150, marginLeft: 6, color: colors.text },
})
