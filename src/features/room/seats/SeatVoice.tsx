import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { withAlpha } from '@/ui/colorMath'
import { EffectMedia } from '@/ui/EffectMedia'
import { effectKind } from '@/ui/effectKind'
import { useIsSpeaking } from '../state/speaking'
import { AudioWave } from './AudioWave'
import { circle } from './seatShapes'

/** People pause between words: their wave goes on meanwhile. */
const WAVE_MS = 1200

type SeatVoiceProps = { userId: string; waveUrl: string | null; size: number; color: string }

/** What shows that somebody speaks: the wave they wear, else a ring and bars. Draws by itself, without the seat. */
export function SeatVoice({ userId, waveUrl, size, color }: SeatVoiceProps) {
  const isSpeaking = useIsSpeaking(userId)
  const isWaving = useLingering(isSpeaking && waveUrl !== null, WAVE_MS)
  const [loadedWave, setLoadedWave] = useState<string | null>(null)
  const isWaveDrawn = waveUrl !== null && (effectKind(waveUrl) === 'picture' || loadedWave === waveUrl)

  return (
    <>
      {isSpeaking && !isWaveDrawn && <SpeakingRing size={size} color={color} />}
      <AudioWave isSpeaking={isSpeaking && !isWaveDrawn} />
      {waveUrl && isWaving && (
        <EffectMedia
          uri={waveUrl}
          loops={0}
          onDuration={() => setLoadedWave(waveUrl)}
          style={[styles.layer, circle(size * 1.86)]}
        />
      )}
    </>
  )
}

function SpeakingRing({ size, color }: { size: number; color: string }) {
  const glow = { borderColor: color, boxShadow: `0 0 10px 2px ${withAlpha(color, 0.6)}` }
  return <View style={[styles.layer, styles.ring, circle(size + 4), glow]} />
}

/** True for `ms` longer than `isOn`. */
function useLingering(isOn: boolean, ms: number): boolean {
  const [lingers, setLingers] = useState(isOn)
  if (isOn && !lingers) setLingers(true)
  useEffect(() => {
    if (isOn || !lingers) return
    const timer = setTimeout(() => setLingers(false), ms)
    return () => clearTimeout(timer)
  }, [isOn, lingers, ms])
  return isOn || lingers
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', pointerEvents: 'none' },
  ring: { borderWidth: 2 },
})
