import { Pressable, StyleSheet, useWindowDimensions } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'
import { useText } from '@/i18n/useText'
import { swallowClick } from '@/platform/screen/swallowClick'
import { Icon } from '@/ui/Icon'
import { colors, palette, shadows } from '@/ui/theme'

const SIZE = 60
/** A touch that moves no farther than this is a tap. */
const TAP_PX = 4

type GameBubbleProps = { isShown: boolean; title: string; onOpen: () => void; onClose: () => void }

/** A game that is put away. It stays where it was dropped last. */
export function GameBubble({ isShown, title, onOpen, onClose }: GameBubbleProps) {
  const t = useText('screens')
  const { width, height } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  // It counts from below the status bar, where the room begins.
  const lowest = height - top - bottom - SIZE
  const x = useSharedValue(width - 74)
  const y = useSharedValue(0.35 * height)
  const from = useSharedValue({ x: 0, y: 0 })

  const drag = Gesture.Pan()
    .activeOffsetX([-TAP_PX, TAP_PX])
    .activeOffsetY([-TAP_PX, TAP_PX])
    .onStart(() => from.set({ x: x.get(), y: y.get() }))
    .onUpdate(({ translationX, translationY }) => {
      x.set(Math.min(Math.max(from.get().x + translationX, 0), width - SIZE))
      y.set(Math.min(Math.max(from.get().y + translationY, 0), lowest))
    })
    .onEnd(() => scheduleOnRN(swallowClick))
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }, { translateY: y.get() }] }))

  if (!isShown) return null
  return (
    <Animated.View style={[styles.place, place]}>
      <GestureDetector gesture={drag}>
        <Pressable role="button" aria-label={title} onPress={onOpen} style={styles.bubble}>
          <Icon name="game-controller" size={28} color={colors.white} />
        </Pressable>
      </GestureDetector>
      <Pressable role="button" aria-label={t('game.close')} hitSlop={8} onPress={onClose} style={styles.close}>
        <Icon name="close" size={14} color={colors.white} />
      </Pressable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 0, left: 0, width: SIZE, height: SIZE },
  bubble: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.primary,
    backgroundColor: colors.surfaceHigh,
    ...shadows.lg,
  },
  close: {
    position: 'absolute',
    top: -6,
    right: -6,
    width: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.ruby.base,
    // Android would draw it below the bubble.
    elevation: shadows.lg.elevation,
  },
})
