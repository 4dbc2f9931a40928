import { Image } from 'expo-image'
import { type RefObject, useEffect, useRef, useState } from 'react'
import type { PictureViewProps } from './PictureView.types'
import { useMoves } from './useMoves'

export function PictureView({
  address,
  fit,
  autoPlay,
  fromStart,
  tint,
  blur,
  style,
  onLoad,
  onError,
}: PictureViewProps) {
  const view = useRef<Image>(null)
  /** How often a moving one has loaded: in another size it does so again, and plays. */
  const [moving, setMoving] = useState(0)
  return (
    <>
      <Image
        // Whether to play is asked only when a picture loads.
        key={String(autoPlay)}
        ref={view}
        source={typeof address === 'string' ? { uri: address } : address}
        contentFit={fit}
        autoplay={autoPlay}
        tintColor={tint}
        blurRadius={blur}
        style={style}
        onLoad={({ source }) => source.isAnimated && setMoving((times) => times + 1)}
        onDisplay={onLoad}
        onError={onError}
      />
      {moving > 0 && autoPlay && !fromStart && <Rest key={moving} view={view} />}
    </>
  )
}

/** Halts a moving picture while it needn't move. */
function Rest({ view }: { view: RefObject<Image | null> }) {
  const moves = useMoves()

  useEffect(() => {
    if (moves) return
    // The next one in its place may have to stand still.
    const picture = view.current
    picture?.stopAnimating().catch(gone)
    return () => void picture?.startAnimating().catch(gone)
  }, [view, moves])

  return null
}

/** By then its view may have left the screen. */
const gone = () => {}
