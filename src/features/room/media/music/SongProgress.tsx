/*
 * Shows the position and length of the own song around a slider that can seek. The position comes
 * from its own store and the length from the player, while a held value covers the position during
 * a drag. Both layouts use the same slider and texts and differ in arrangement and in how they
 * write times.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { clock } from '@/core/times'
import { useStoreValue } from '@/core/valueStore'
import { useText } from '@/i18n/useText'
import { SlideBar } from '@/ui/forms/SlideBar'
import { colors, spacing, typography } from '@/ui/theme'
import { musicPosition } from './musicPlayer'
import { roomMusic } from './roomMusic'
import { formatDuration } from './songTime'
import { usePlayer } from './usePlayer'

/** The place in the own song, to read and to choose. Nothing around it redraws while the song plays. */
export function SongProgress({ areTimesBelow = false }: { areTimesBelow?: boolean }) {
  const t = useText('liveRoom')
  const position = useStoreValue(musicPosition)
  const duration = usePlayer((player) => player.duration)
  /** Where a finger holds the bar, until the song has gone there. */
  const [held, setHeld] = useState<number | null>(null)
  // Only null lets the position through. A finger at the very start holds 0, which has to count as
  // a held place.
  const shown = held ?? position
  // Lets go only after the seek is done. Released earlier, the bar would jump back to the old
  // position until the song arrived.
  const seek = async (seconds: number) => {
    setHeld(seconds)
    await roomMusic.seek(seconds)
    setHeld(null)
  }

  const inWords = areTimesBelow ? formatDuration : inDigits
  // The first text follows shown, so it tells the time under the finger during a drag; the second
  // is the whole length.
  const [start, end] = [shown, duration].map((seconds, i) => (
    <Text key={i} allowFontScaling={false} style={styles.time}>
      {inWords(seconds)}
    </Text>
  ))
  // A length of 0 or less leaves nothing to seek in, so the slider is disabled.
  const bar = (
    <View style={styles.bar}>
      <SlideBar
        name={t('music.position')}
        value={shown}
        max={duration}
        disabled={duration <= 0}
        onSlide={setHeld}
        onDone={seek}
      />
    </View>
  )

  if (!areTimesBelow) {
    return (
      <View style={styles.row}>
        {start}
        {bar}
        {end}
      </View>
    )
  }
  return (
    <View style={styles.wide}>
      <View style={styles.row}>{bar}</View>
      <View style={styles.times}>
        {start}
        {end}
      </View>
    </View>
  )
}

const inDigits = (seconds: number) => clock(seconds, 'mm:ss')

/**
 * Tabular digits share one width, so the running time does not shift the bar beside it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  wide: { alignSelf: 'stretch' },
  bar: { flex: 1 },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  time: { ...typography.xs, color: colors.textSecondary, fontVariant: ['tabular-nums'] },
})
