/*
 * Draws a small round button for a minimised room visit, with the cover or else a microphone icon,
 * a dot and the room's name. All it shows comes from the visit store by way of useLiveRoomContext,
 * and a tap only calls restoreRoom, after which the changed state makes the bubble vanish.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { FrescoImage } from '@/ui/FrescoImage'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'
import { useLiveRoomContext } from './LiveRoomProvider'

/** The minimised room, as a bubble above every page. A tap brings it back. */
export function FloatingRoomBubble() {
  const { isRoomActive, isMinimized, backgroundRoom, restoreRoom } = useLiveRoomContext()
  // minimizeRoom sets its flag without asking whether a visit is on, so isRoomActive has to be
  // checked as well.
  if (!isRoomActive || !isMinimized || !backgroundRoom) return null

  const { roomName, coverImage } = backgroundRoom
  // The dot stands beside the round view and not inside it, where overflow hidden would clip it at
  // the circle.
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={roomName} onPress={restoreRoom} style={styles.place}>
      <View style={styles.bubble}>
        {coverImage ? (
          <FrescoImage source={coverImage} style={StyleSheet.absoluteFill} />
        ) : (
          <Icon name="mic" size={26} color={colors.white} />
        )}
      </View>
      <View style={styles.live} />
      <Text numberOfLines={1} style={styles.name}>
        {roomName}
      </Text>
    </Pressable>
  )
}

/**
 * The shadow below repeats this colour as 0,255,157, so change both together.
 */
const green = '#00ff9d'

/**
 * 11 from the right plus a width of 88 puts the left edge 99 from the right, the number that
 * bubblePlace subtracts.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', right: 11, top: '60%', width: 88, alignItems: 'center', zIndex: 9999 },
  bubble: {
    width: 64,
    height: 64,
    borderRadius: 32,
    borderWidth: 3,
    borderColor: green,
    backgroundColor: '#1a1a2e',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    boxShadow: '0 0 16px rgba(0,255,157,0.45)',
  },
  live: {
    position: 'absolute',
    top: 50,
    right: 16,
    width: 10,
    height: 10,
    borderRadius: 5,
    borderWidth: 1.5,
    borderColor: colors.white,
    backgroundColor: green,
  },
  name: {
    ...typography.micro,
    textTransform: 'none',
    letterSpacing: 0,
    maxWidth: 80,
    color: colors.white,
    backgroundColor: colors.overlay,
    borderRadius: 6,
    overflow: 'hidden',
    paddingHorizontal: spacing.xs,
    paddingVertical: spacing.s2,
    marginTop: spacing.xs,
  },
})
