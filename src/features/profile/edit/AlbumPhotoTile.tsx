import type { AlbumPhoto } from '@protocol/album'
import { useEffect } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useText } from '@/i18n/useText'
import { tick } from '@/platform/tick'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, motion, radius } from '@/ui/theme'
import { PITCH, placeAfterDrag, TILE } from './albumOrder'

/** Held this long, a photo follows the finger. */
const HOLD_MS = 400
/** Who has moved this far by then means to scroll. */
const MOVE_PX = 6
/** Whoever touches it longer doesn't mean to open it. */
const TAP_MS = 250

type AlbumPhotoTileProps = {
  photo: AlbumPhoto
  /** Its place, and how many there are. */
  index: number
  count: number
  /** It is being dragged, and lies above the others. */
  isDragActive: boolean
  onLongPressStart: () => void
  /** Also when it stays where it was. */
  onDragRelease: (place: number) => void
  onPress: () => void
  onDelete: () => void
}

/** A photo in the row: a tap opens it, held it can be dragged to another place. */
export function AlbumPhotoTile({ photo, index, count, isDragActive, ...on }: AlbumPhotoTileProps) {
  const t = useText('components')
  const { onLongPressStart, onDragRelease, onPress, onDelete } = on
  const { style, drag } = usePlace({ index, count, onLongPressStart, onDragRelease })

  return (
    <Animated.View style={[styles.tile, isDragActive && styles.above, style]}>
      {/* Otherwise a finger that begins here could scroll neither row nor page. */}
      <GestureDetector gesture={drag} touchAction="manipulation">
        <View>
          <Pressable
            role="button"
            aria-label={`${t('album.title')} ${index + 1} / ${count}`}
            delayLongPress={TAP_MS}
            onLongPress={doNothing}
            onPress={onPress}
            style={({ pressed }) => pressed && styles.pressed}
          >
            <FrescoImage source={photo.url} style={styles.photo} />
          </Pressable>
        </View>
      </GestureDetector>
      <View style={styles.handle}>
        <Icon name="reorder-three-outline" size={16} color={colors.white} />
      </View>
      <Pressable
        role="button"
        aria-label={`${t('album.removePhotoTitle')} ${index + 1}`}
        onPress={onDelete}
        style={({ pressed }) => [styles.corner, pressed && styles.pressed]}
      >
        <View style={styles.badge}>
          <Icon name="close" size={12} color={colors.white} />
        </View>
      </Pressable>
    </Animated.View>
  )
}

/** With it, a long touch is no press. */
const doNothing = () => {}

type Place = Pick<AlbumPhotoTileProps, 'index' | 'count' | 'onLongPressStart' | 'onDragRelease'>

const glide = { ...motion.spring.soft, mass: 1 }

/** Glides to the photo's place, and follows the finger that holds it. */
function usePlace({ index, count, onLongPressStart, onDragRelease }: Place) {
  const x = useSharedValue(index * PITCH)
  const scale = useSharedValue(1)

  useEffect(() => {
    x.set(withSpring(index * PITCH, glide))
  }, [index, x])

  const hold = () => {
    tick()
    onLongPressStart()
  }

  const drag = Gesture.Pan()
    .activateAfterLongPress(HOLD_MS)
    .failOffsetX([-MOVE_PX, MOVE_PX])
    .failOffsetY([-MOVE_PX, MOVE_PX])
    .onStart(() => {
      scale.set(withSpring(1.08, glide))
      scheduleOnRN(hold)
    })
    .onUpdate(({ translationX }) => x.set(index * PITCH + translationX))
    .onEnd(({ translationX }, isDone) => {
      // A touch that the system takes away moves nothing.
      const place = isDone ? placeAfterDrag(index, translationX, count) : index
      x.set(withSpring(place * PITCH, glide))
      scale.set(withSpring(1, glide))
      scheduleOnRN(onDragRelease, place)
    })

  const style = useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }, { scale: scale.get() }] }))
  return { style, drag }
}

/** The mark itself, and how far around it a finger still hits. */
const BADGE = 18
const AROUND = 6

const styles = StyleSheet.create({
  tile: { position: 'absolute', top: 0, left: 0, width: TILE, height: TILE },
  above: { zIndex: 1 },
  photo: { width: TILE, height: TILE, borderRadius: radius.md, backgroundColor: colors.surfaceHigh },
  pressed: { opacity: 0.8 },
  corner: { position: 'absolute', top: -AROUND / 2, right: -AROUND / 2, padding: AROUND },
  badge: {
    width: BADGE,
    height: BADGE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BADGE / 2,
    backgroundColor: colors.error,
  },
  handle: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    borderRadius: radius.xs,
    backgroundColor: colors.overlayMedium,
    pointerEvents: 'none',
  },
})
