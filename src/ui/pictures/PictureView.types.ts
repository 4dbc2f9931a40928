import type { ImageContentFit, ImageStyle } from 'expo-image'
import type { StyleProp } from 'react-native'
import type { PictureAddress } from './shownPicture'

export type PictureViewProps = {
  address: PictureAddress
  fit: ImageContentFit
  /** False: moving pictures stand still on their first frame. */
  autoPlay: boolean
  /** Moving pictures begin again each time they are shown. Belongs to what plays once. */
  fromStart?: boolean
  /** Keeps the outline only, in this colour. */
  tint?: string
  /** How far its colours run into each other, in points. */
  blur?: number
  style?: StyleProp<ImageStyle>
  /** It is on show. */
  onLoad?: () => void
  onError?: () => void
}
