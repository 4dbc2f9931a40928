import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet } from 'react-native'
import { preCacheMedia } from '@/platform/mediaCache'
import { EffectMedia } from '@/ui/EffectMedia'
import { effectKind } from '@/ui/effectKind'
import type { EffectLimits } from '@/ui/effectLimits'
import { getWebpAnimationDuration } from './webpDuration'

type CarEntryAnimationProps = {
  visible: boolean
  carUrl?: string | null
  carAnimationUrl?: string | null
  muted?: boolean
  /** Comes once, also when nothing of it could be played. */
  onComplete: () => void
}

/** Whoever still loads then plays from the network. */
const PATIENCE_MS = 8000
const STILL_MS = 5000
/** Films and animations that never say how long they run, and those that say too much. */
const carLimits = { pictureMs: STILL_MS, startMs: 20_000, longestMs: 60_000 }

/** A vehicle drives through, once. Takes no touches. */
export function CarEntryAnimation({ visible, carUrl, carAnimationUrl, ...playing }: CarEntryAnimationProps) {
  const uri = carAnimationUrl || carUrl
  return visible && uri ? <Car key={uri} uri={uri} {...playing} /> : null
}

type CarProps = Pick<CarEntryAnimationProps, 'muted' | 'onComplete'> & { uri: string }

function Car({ uri, muted, onComplete }: CarProps) {
  const [limits, setLimits] = useState<EffectLimits | null>(null)
  const end = useEffectEvent(onComplete)

  useEffect(() => {
    let isCurrent = true
    async function prepare() {
      await Promise.race([preCacheMedia(uri), new Promise((resolve) => setTimeout(resolve, PATIENCE_MS))])
      const pictureMs = effectKind(uri) === 'picture' ? ((await getWebpAnimationDuration(uri)) ?? STILL_MS) : STILL_MS
      if (!isCurrent) return
      if (pictureMs > 0) setLimits({ ...carLimits, pictureMs })
      else end()
    }
    prepare()
    return () => {
      isCurrent = false
    }
  }, [uri])

  return (
    limits && <EffectMedia uri={uri} limits={limits} muted={muted} style={StyleSheet.absoluteFill} onEnd={onComplete} />
  )
}
