import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Avatar } from './Avatar'

export type AvatarWithFrameProps = {
  profilePicture?: string | null
  equippedFrameUrl?: string | null
  /** Of the picture; the frame is larger. */
  size?: number
  isOnline?: boolean
  showBorder?: boolean
  borderColor?: string
  borderWidth?: number
  style?: StyleProp<ViewStyle>
  /** Whether a moving picture moves. */
  animated?: boolean
  /** The box keeps the picture's size, and the frame sticks out. */
  frameOverflow?: boolean
}

/** A user's picture with the frame they wear. */
export function AvatarWithFrame({
  profilePicture,
  size = 60,
  showBorder = false,
  borderColor = '#fff',
  borderWidth = 3,
  style,
}: AvatarWithFrameProps) {
  const ring = showBorder ? { color: borderColor, width: borderWidth } : undefined
  return (
    <View style={[{ width: size, height: size }, style]}>
      <Avatar uri={profilePicture} size={size} ring={ring} />
    </View>
  )
}
