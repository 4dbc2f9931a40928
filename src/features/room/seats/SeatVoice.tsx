import { useContext, useState } from 'react'
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { useAfterInRoom } from '@/features/visit/useAfterInRoom'
import { useIsSpeaking } from '@/features/visit/voice/speaking'
import { circle } from '@/ui/circle'
import { withAlpha } from '@/ui/colorMath'
import { AtRest } from '@/ui/lists/AtRest'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { useLoop } from '@/ui/useLoop'

/** People pause between words: their wave goes on meanwhile. */
const WAVE_MS = 1200

type SeatVoiceProps = {
  userId: string
  waveUrl: string | null
  /** Of the picture. */
  size: number
  /** Of the frame around it, or of the picture. */
  frameSize: number
  color: string
}

/** What shows that somebody speaks: the wave they wear, else a glow. Draws by itself, without the seat. */
export function SeatVoice({ userId, waveUrl, size, frameSize, color }: SeatVoiceProps) {
  const isSpeaking = useIsSpeaking(userId)
  const isWaving = useLingering(isSpeaking && waveUrl !== null, WAVE_MS)
  const isAtRest = useContext(AtRest)
  const [isCalm, setCalm] = useState(isAtRest)
  // A full room calms everybody who falls silent, and the wave would halt between two words.
  if (isSpeaking && isCalm !== isAtRest) setCalm(isAtRest)
  const [loadedWave, setLoadedWave] = useState<string | null>(null)
  const isWaveDrawn = waveUrl !== null && loadedWave === waveUrl

  return (
    <>
      {isSpeaking && !isWaveDrawn && <Glow size={Math.min(frameSize, MOST * size)} color={color} />}
      {waveUrl && isWaving && (
        <AtRest value={isCalm}>
          <EffectMedia
            uri={waveUrl}
            loops={0}
            onStart={() => setLoadedWave(waveUrl)}
            style={[styles.layer, circle(size * 1.86)]}
          />
        </AtRest>
      )}
    </>
  )
}

/** Some frames reach far over the neighbours. */
const MOST = 1.4

/** Around the frame, so that it shows on the richly dressed too. */
function Glow({ size, color }: { size: number; color: string }) {
  const loop = useLoop()
  const light = { borderColor: color, boxShadow: `0 0 14px 4px ${withAlpha(color, 0.7)}` }
  return (
    <Animated.View testID="speaking" style={[styles.layer, styles.glow, circle(size + 4), light, loop(breathe, 900)]} />
  )
}

const breathe = {
  from: { opacity: 0.65, transform: [{ scale: 1 }] },
  '50%': { opacity: 1, transform: [{ scale: 1.05 }] },
  to: { opacity: 0.65, transform: [{ scale: 1 }] },
}

/** True for `ms` longer than `isOn`. */
function useLingering(isOn: boolean, ms: number): boolean {
  const [lingers, setLingers] = useState(isOn)
  if (isOn && !lingers) setLingers(true)
  useAfterInRoom(lingers && !isOn && ms, () => setLingers(false))
  return isOn || lingers
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', pointerEvents: 'none' },
  glow: { borderWidth: 2 },
})
