import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { circle } from '@/ui/circle'
import { colors } from '@/ui/theme'

type BannerFaceProps = {
  uri: string | null | undefined
  name: string | undefined
  size: number
  left: number
  top: number
  /** Stands there without a picture. */
  sign?: string
  ring?: { color: string; width: number }
}

/** Whom a banner at the top of the room tells of. */
export function BannerFace({ uri, name, size, left, top, sign = '👤', ring }: BannerFaceProps) {
  const { color: borderColor, width: borderWidth } = ring ?? { color: colors.white, width: Math.max(1, size / 40) }
  return (
    <View style={[styles.face, circle(size), { left, top, borderColor, borderWidth }]}>
      {uri ? (
        <Avatar uri={uri} name={name} size={size} />
      ) : (
        <Text allowFontScaling={false} style={{ fontSize: size / 2 }}>
          {sign}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  face: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: 'rgba(4,16,26,0.6)',
  },
})
