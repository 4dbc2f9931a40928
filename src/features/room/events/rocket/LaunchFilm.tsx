import { StyleSheet } from 'react-native'
import { usePreference } from '@/core/preferences'
import { roomSettings } from '@/features/visit/roomSettings'
import { useRoom } from '@/features/visit/useRoom'
import { AlphaVideo } from '@/ui/pictures/AlphaVideo'
import { EffectLayer } from '../../effects/EffectLayer'
import { useEffectsSeen } from '../../effects/useEffectsSeen'
import { endFilm } from './rocketRequests'

/** A rocket takes off, all over the room. */
export function LaunchFilm() {
  const isSeen = useEffectsSeen()
  const shown = useRoom(({ launches }) => launches[0])
  const isSoundOff = useRoom(({ voice }) => voice.isSoundOff)
  const [hasSound] = usePreference(roomSettings.rocketSound)
  const isOn = isSeen && shown?.step === 'film'
  if (!isOn || !shown.film) return null
  const { key } = shown.launch
  const end = () => endFilm(key)
  return (
    <EffectLayer>
      <AlphaVideo
        key={key}
        source={shown.film}
        alphaSide="left"
        loops={1}
        muted={isSoundOff || !hasSound}
        onAnimationEnd={end}
        onError={end}
        style={styles.film}
      />
    </EffectLayer>
  )
}

const styles = StyleSheet.create({
  film: { position: 'absolute', right: 0, bottom: 0, left: 0, aspectRatio: 750 / 1334, pointerEvents: 'none' },
})
