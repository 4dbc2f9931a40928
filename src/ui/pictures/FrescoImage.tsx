import type { ImageContentFit, ImageStyle } from 'expo-image'
import type { ReactElement } from 'react'
import type { StyleProp } from 'react-native'
import { PictureView } from './PictureView'
import { type PictureAddress, shownPicture } from './shownPicture'
import { usePictureFailure } from './usePictureFailure'

type Source = string | number | { uri?: string | null } | null | undefined

export type FrescoImageProps = {
  source?: Source
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center'
  style?: StyleProp<ImageStyle>
  /** False: moving pictures stand still. */
  autoPlay?: boolean
  /** A moving picture that plays once begins again each time it is shown. */
  fromStart?: boolean
  /** How far its colours run into each other, in points. */
  blur?: number
  /** For picture views that can decode smaller than they draw. Ours picks the size by itself. */
  decodeScale?: number
  /** Shown when `source` is missing or doesn't load. */
  fallbackSource?: Source
  /** The same for what is no picture. */
  instead?: ReactElement
  /** It is on show. */
  onLoad?: () => void
  /** `source` didn't load. Comes again when it fails anew after a gap in the line. */
  onFinalError?: () => void
}

const fits: Record<string, ImageContentFit> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
}

/** A picture from the network or from the app, clipped to its box. */
export function FrescoImage({ source, ...rest }: FrescoImageProps) {
  const address = addressOf(source)
  // Another address is another picture: nothing of the last one, its failure included, may stay.
  return <Picture key={address} address={address} {...rest} />
}

type PictureProps = Omit<FrescoImageProps, 'source'> & { address: PictureAddress }

function Picture(props: PictureProps) {
  const { address, resizeMode, style, autoPlay = true, fromStart, blur, fallbackSource, instead, ...on } = props
  const { hasFailed, reloads, fail } = usePictureFailure()
  const fallback = addressOf(fallbackSource)
  // Where nobody minds a failure, nothing loads twice.
  const isMinded = Boolean(fallback || on.onFinalError)

  function onError() {
    if (hasFailed) return
    fail()
    on.onFinalError?.()
  }

  if (instead && (hasFailed || !address)) return instead
  return (
    <PictureView
      key={reloads}
      address={shownPicture(address, fallback, hasFailed && isMinded)}
      fit={fits[resizeMode ?? 'cover'] ?? 'cover'}
      autoPlay={autoPlay}
      fromStart={fromStart}
      blur={blur}
      style={style}
      onLoad={on.onLoad}
      onError={onError}
    />
  )
}

function addressOf(source: Source): PictureAddress {
  return (typeof source === 'object' ? source?.uri : source) ?? ''
}
