import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { colors } from '@/ui/theme'
import { Avatar } from './Avatar'
import { frameScaleFromUrl } from './frameScaleFromUrl'

export type AvatarWithFrameProps = {
  profilePicture?: string | null
  /** Its initial stands there without a picture. */
  name?: string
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
  name,
  equippedFrameUrl,
  size = 60,
  isOnline = false,
  showBorder = false,
  borderColor = colors.white,
  borderWidth = 3,
  style,
  animated = true,
  frameOverflow = false,
}: AvatarWithFrameProps) {
  const frame = equippedFrameUrl ? size * frameScaleFromUrl(equippedFrameUrl) : size
  const box = frameOverflow ? size : frame
  const ring = showBorder ? { color: borderColor, width: borderWidth } : undefined

  return (
    <View style={[{ width: box, height: box }, styles.box, style]}>
      <Avatar uri={profilePicture} name={name} size={size} ring={ring} animated={animated} />
      {equippedFrameUrl && (
        <EffectMedia uri={equippedFrameUrl} loops={0} style={[styles.frame, { width: frame, height: frame }]} />
      )}
      {isOnline && <OnlineDot size={size} inset={(box - size) / 2} />}
    </View>
  )
}

function OnlineDot({ size, inset }: { size: number; inset: number }) {
  const diameter = Math.max(10, size * 0.22)
  const edge = inset - diameter * 0.3
  const place = { width: diameter, height: diameter, borderRadius: diameter / 2, right: edge, bottom: edge }
  return <View style={[styles.dot, place]} />
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  // Without a place of its own, it lies in the middle of the box, even when it is larger.
  frame: { position: 'absolute' },
  dot: { position: 'absolute', backgroundColor: '#4CAF50', borderWidth: 2, borderColor: colors.white },
})
