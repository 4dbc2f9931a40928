import { Image, type ImageContentFit, type ImageStyle } from 'expo-image'
import type { StyleProp } from 'react-native'

export type FrescoImageProps = {
  source: string | number | { uri: string } | null | undefined
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center'
  style?: StyleProp<ImageStyle>
}

const fit: Record<NonNullable<FrescoImageProps['resizeMode']>, ImageContentFit> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
}

/** A picture from the network or from the app. */
export function FrescoImage({ source, resizeMode = 'cover', style }: FrescoImageProps) {
  return <Image source={source} contentFit={fit[resizeMode]} style={style} />
}
