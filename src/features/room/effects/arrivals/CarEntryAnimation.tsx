import { StyleSheet } from 'react-native'
import { usePictureTime } from '@/features/gifts/usePictureTime'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { getWebpAnimationDuration } from '../webpDuration'

type CarEntryAnimationProps = {
  visible: boolean
  carUrl?: string | null
  carAnimationUrl?: string | null
  muted?: boolean
  /** Comes once, also when nothing of it could be played. */
  onComplete: () => void
}

const STILL_MS = 5000
/** Those that never come, and those that say too much. */
const limits = { startMs: 20_000, longestMs: 60_000 }

/** A vehicle drives through, once. Takes no touches. */
export function CarEntryAnimation({ visible, carUrl, carAnimationUrl, ...playing }: CarEntryAnimationProps) {
  const uri = carAnimationUrl || carUrl
  return visible && uri ? <Car key={uri} uri={uri} {...playing} /> : null
}

type CarProps = Pick<CarEntryAnimationProps, 'muted' | 'onComplete'> & { uri: string }

function Car({ uri, muted, onComplete }: CarProps) {
  const pictureMs = usePictureTime(uri, STILL_MS, getWebpAnimationDuration)
  return (
    <EffectMedia
      uri={uri}
      limits={{ ...limits, pictureMs }}
      muted={muted}
      style={StyleSheet.absoluteFill}
      onEnd={onComplete}
    />
  )
}
