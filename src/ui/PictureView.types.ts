import type { ImageContentFit, ImageStyle } from 'expo-image'
import type { StyleProp } from 'react-native'
import type { PictureAddress } from './shownPicture'

export type PictureViewProps = {
  address: PictureAddress
  fit: ImageContentFit
  /** False: moving pictures stand still on their first frame. */
  autoPlay: boolean
  style?: StyleProp<ImageStyle>
  onError?: () => void
}
