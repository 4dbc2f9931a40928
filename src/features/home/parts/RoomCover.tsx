import { StyleSheet, Text } from 'react-native'
import { getRoomEmoji, type RoomSummary } from '@/features/room/session/roomSummary'
import { darken, lighten } from '@/ui/colorMath'
import { FrescoImage } from '@/ui/FrescoImage'
import { GradientBox } from '@/ui/GradientBox'
import { colors } from '@/ui/theme'

type RoomCoverProps = { room: Pick<RoomSummary, 'image' | 'tag' | 'color'>; emojiSize: number }

/** Fills its box: the cover, or what the room is about on that tag's colour. */
export function RoomCover({ room: { image, tag, color }, emojiSize }: RoomCoverProps) {
  if (image) return <FrescoImage source={image} style={StyleSheet.absoluteFill} />

  const base = color || colors.surfaceHigh
  return (
    <GradientBox colors={[lighten(base, 0.12), darken(base, 0.5)]} style={[StyleSheet.absoluteFill, styles.plain]}>
      <Text style={{ fontSize: emojiSize, lineHeight: emojiSize * 1.3 }}>{getRoomEmoji(tag)}</Text>
    </GradientBox>
  )
}

const styles = StyleSheet.create({ plain: { alignItems: 'center', justifyContent: 'center' } })
