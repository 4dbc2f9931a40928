import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useMoves } from './movingPictures.web'
import type { PictureViewProps } from './PictureView.types'
import { readPicture } from './warmPicture.web'

/** A plain element. The library for phones draws each picture three times here, which lists full of them feel. */
export function PictureView({
  address,
  fit,
  autoPlay,
  fromStart = false,
  tint,
  blur,
  style,
  onLoad,
  onError,
}: PictureViewProps) {
  const uri = useOwnAddress(String(address), fromStart)
  // Hundreds of canvases in a list are too much for a browser: only those that need one get it.
  const isStopped = useMoves(uri, !autoPlay)
  if (tint) return <View style={style}>{uri !== '' && <div style={{ ...filling, ...outline(uri, tint) }} />}</View>
  return (
    <View style={[style, styles.box, blur !== undefined && { filter: `blur(${blur}px)` }]}>
      {/* An empty one would be framed in white. */}
      {uri === '' ? null : isStopped ? (
        <FirstFrame uri={uri} fit={fit} onLoad={onLoad} onError={onError} />
      ) : (
        <img
          // Says nothing that the text beside it doesn't say.
          alt=""
          src={uri}
          loading="lazy"
          draggable={false}
          // Browsers would draw a torn sheet of paper in a frame.
          onError={({ currentTarget }) => {
            currentTarget.style.visibility = 'hidden'
            onError?.()
          }}
          onLoad={({ currentTarget }) => {
            // Only when it has failed before: each change of a style costs the page a look at all of them.
            if (currentTarget.style.visibility) currentTarget.style.visibility = ''
            // Loaded, it may still come a moment late onto the page.
            if (onLoad) currentTarget.decode().then(onLoad, onLoad)
          }}
          style={{ ...filling, objectFit: fit }}
        />
      )}
    </View>
  )
}

/** A picture that has played once stands on its last frame wherever the page shows it again, unless its address is new. */
function useOwnAddress(address: string, isWanted: boolean): string {
  const [own, setOwn] = useState('')

  useEffect(() => {
    if (!isWanted || !address) return
    let isCurrent = true
    let copy = ''
    readPicture(address).then(
      (bytes) => {
        if (!isCurrent) return
        copy = URL.createObjectURL(bytes)
        setOwn(copy)
      },
      // From there it may still load: not everybody lets pages read their pictures.
      () => isCurrent && setOwn(address),
    )
    return () => {
      isCurrent = false
      if (copy) URL.revokeObjectURL(copy)
    }
  }, [address, isWanted])

  return isWanted ? own : address
}

const outline = (uri: string, color: string) => ({
  backgroundColor: color,
  mask: `url("${uri}") center / contain no-repeat`,
})

const filling = { position: 'absolute', width: '100%', height: '100%' } as const

/** Browsers can't stop a picture, but on a canvas it arrives as its first frame. */
function FirstFrame({
  uri,
  fit,
  onLoad,
  onError,
}: { uri: string } & Pick<PictureViewProps, 'fit' | 'onLoad' | 'onError'>) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const fail = useEffectEvent(() => onError?.())
  const show = useEffectEvent((picture: HTMLImageElement) => {
    draw(canvas.current, picture)
    onLoad?.()
  })

  useEffect(() => {
    if (!uri) return
    const picture = new window.Image()
    picture.onload = () => show(picture)
    picture.onerror = () => fail()
    picture.src = uri
    return () => {
      picture.onload = null
      picture.onerror = null
    }
  }, [uri])

  return <canvas ref={canvas} style={{ ...filling, objectFit: fit }} />
}

function draw(canvas: HTMLCanvasElement | null, picture: HTMLImageElement) {
  if (!canvas) return
  canvas.width = picture.naturalWidth
  canvas.height = picture.naturalHeight
  canvas.getContext('2d')?.drawImage(picture, 0, 0)
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } })
