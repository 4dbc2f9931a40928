import { StyleSheet, Text } from 'react-native'
import { getRoomEmoji, type RoomSummary } from '@/features/visit/roomSummary'
import { darken } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors } from '@/ui/theme'

type RoomCoverProps = { room: Pick<RoomSummary, 'image' | 'tag' | 'color'>; emojiSize: number }

/** Fills its box. Under every cover, and so until it has come, lies what the room is about on that tag's colour. */
export function RoomCover({ room: { image, tag, color }, emojiSize }: RoomCoverProps) {
  const base = color || colors.surfaceHigh
  return (
    <>
      <GradientBox colors={[base, darken(base, 0.6)]} style={[StyleSheet.absoluteFill, styles.plain]}>
        <Text style={{ fontSize: emojiSize, lineHeight: emojiSize * 1.3 }}>{getRoomEmoji(tag)}</Text>
      </GradientBox>
      {image && <FrescoImage source={image} style={StyleSheet.absoluteFill} />}
    </>
  )
}

const styles = StyleSheet.create({ plain: { alignItems: 'center', justifyContent: 'center' } })
