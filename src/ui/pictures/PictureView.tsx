import { Image } from 'expo-image'
import type { PictureViewProps } from './PictureView.types'

export function PictureView({ address, fit, autoPlay, tint, blur, style, onLoad, onError }: PictureViewProps) {
  return (
    <Image
      // Whether to play is asked only when a picture loads.
      key={String(autoPlay)}
      source={typeof address === 'string' ? { uri: address } : address}
      contentFit={fit}
      autoplay={autoPlay}
      tintColor={tint}
      blurRadius={blur}
      style={style}
      onDisplay={onLoad}
      onError={onError}
    />
  )
}
