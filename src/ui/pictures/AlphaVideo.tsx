import type { AlphaSide } from '@protocol/gifts'
import { useContext, useEffect, useRef, useState } from 'react'
import { useStoreValue } from '@/core/valueStore'
import { recoverIosRoomAudioAfterInAppMedia } from '@/platform/voice/interruptions'
import { WebPage } from '@/platform/WebPage'
import type { WebPageHandle } from '@/platform/WebPage.types'
import { AreLayersAway } from '../sheets/OverlayHost'
import { useSeen } from '../useSeen'
import { alphaFilmPage } from './alphaFilmPage'
import { areFilmsSilent } from './filmSound'
import type { SVGAPlayerViewProps } from './SVGAPlayerView'

export type AlphaVideoProps = SVGAPlayerViewProps & {
  /** Where in each frame the mask lies. */
  alphaSide?: AlphaSide
  muted?: boolean
  /** The film can't be played. Comes instead of its end. */
  onError?: () => void
}

/** By then a page's sound has begun. */
const RECOVER_MS = 600

/** A film that what lies behind it shows through. It fills its box, cut rather than stretched. */
export function AlphaVideo({
  source,
  alphaSide = 'right',
  loops = 0,
  muted = false,
  style,
  ...events
}: AlphaVideoProps) {
  const page = useRef<WebPageHandle>(null)
  const [readyPages, setReadyPages] = useState(0)
  // A preview stays open below the room that a notice has led to.
  const isSeen = useSeen(!useContext(AreLayersAway))
  const isSilent = useStoreValue(areFilmsSilent) || muted

  useEffect(() => {
    if (readyPages > 0) page.current?.call('play', isSeen, isSilent)
  }, [readyPages, isSeen, isSilent])

  return (
    <WebPage
      ref={page}
      html={alphaFilmPage({ source, alphaSide, loops })}
      // Pages may read the pixels of films from their own address only.
      base={source.startsWith('data:') ? undefined : source}
      onMessage={({ type, ms }) => {
        if (type === 'ready') setReadyPages((pages) => pages + 1)
        if (type === 'start') {
          // On iPhones, the sound of a page takes that of a room away, and the microphone.
          if (!muted) setTimeout(recoverIosRoomAudioAfterInAppMedia, RECOVER_MS)
          events.onDurationLoaded?.({ nativeEvent: { duration: Number(ms) } })
        }
        if (type === 'end') events.onAnimationEnd?.()
        if (type === 'fail') events.onError?.()
      }}
      style={style}
    />
  )
}
