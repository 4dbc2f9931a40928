/*
 * Draws a microphone icon and, while that microphone is on, a column of five bars above it. The
 * bars compare themselves with one random level, which a timer changes as long as the person
 * speaks.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { IMG } from '../ludoAssets'
import { SEAT_RING, SEAT_VOICE_W } from './seatSizes'

export type VoiceState = { micOn: boolean; speaking: boolean }

/**
 * From top to bottom, the level from which each bar is filled: 0.6 fills the lower three. They are
 * also the keys, so no value may occur twice.
 */
const BARS = [0.9, 0.7, 0.5, 0.3, 0.1]
const TICK_MS = 160

/** Five bars that dance while somebody speaks, above their microphone. `null`: theirs is closed. */
export function VoiceMeter({ voice, scale }: { voice: VoiceState | null; scale: number }) {
  const level = useDancingLevel(Boolean(voice?.micOn && voice.speaking))
  const icon = SEAT_VOICE_W * scale
  const bar = { width: 8 * scale, height: 4 * scale, marginBottom: scale }
  return (
    <View style={[styles.column, { width: icon, height: SEAT_RING * scale, paddingBottom: 2 * scale }]}>
      {voice?.micOn &&
        BARS.map((from) => (
          <FrescoImage
            key={from}
            source={level >= from ? IMG.volFill : IMG.volEmpty}
            resizeMode="stretch"
            style={bar}
          />
        ))}
      <FrescoImage
        source={voice?.micOn ? IMG.micOn : IMG.micOff}
        style={{ width: icon, height: icon, marginTop: scale }}
      />
    </View>
  )
}

function useDancingLevel(isLive: boolean): number {
  const [level, setLevel] = useState(0)
  useEffect(() => {
    if (!isLive) return
    setLevel(0.6)
    // From 0.3 to just under 1, so the two lowest bars stay filled during speech.
    const timer = setInterval(() => setLevel(0.3 + 0.7 * Math.random()), TICK_MS)
    // Without the reset the bars would freeze at their last level when speech ends. At 0 none is
    // filled.
    return () => {
      clearInterval(timer)
      setLevel(0)
    }
  }, [isLive])
  return level
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'flex-end', pointerEvents: 'none' },
})
