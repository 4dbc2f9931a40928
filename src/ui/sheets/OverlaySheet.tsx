import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { KeyboardArea } from '@/platform/screen/keyboard'
import { useKeyboardAway } from '@/platform/screen/useKeyboardAway'
import { usePresence } from '../usePresence'
import { useIsAway, useOverlayLayer } from './OverlayHost'
import { useShieldWhenLeaving } from './pressShield'

type AnimationType = 'slide' | 'fade' | 'none'

export type OverlaySheetProps = {
  visible: boolean
  animationType?: AnimationType
  /** The user wants to go back while this is the top layer. */
  onRequestClose?: () => void
  /** A hide has run to its end. */
  onDismissed?: () => void
  children?: ReactNode
}

/**
 * The bare layer above the app. Brings its own backdrop; most screens want `Sheet`.
 * It draws nothing where it stands, and its children don't see the screen's context: hand them what they need.
 */
export function OverlaySheet({
  visible,
  animationType = 'slide',
  onRequestClose,
  onDismissed,
  children,
}: OverlaySheetProps) {
  const ms = animationType === 'none' ? 0 : 220
  const { mounted, progress } = usePresence(visible, { inMs: ms, outMs: ms, onGone: onDismissed })

  useShieldWhenLeaving(visible)
  // A late answer may open it on a page that people have left. They may be typing on the next one.
  useKeyboardAway(!useIsAway() && visible)

  useOverlayLayer(
    mounted && (
      <MovingLayer animationType={animationType} progress={progress}>
        {children}
      </MovingLayer>
    ),
    onRequestClose,
  )
  return null
}

type MovingLayerProps = { animationType: AnimationType; progress: SharedValue<number>; children: ReactNode }

function MovingLayer({ animationType, progress, children }: MovingLayerProps) {
  const { height } = useWindowDimensions()
  const look = useAnimatedStyle(() => {
    if (animationType === 'none') return {}
    if (animationType === 'fade') return { opacity: progress.get() }
    return { transform: [{ translateY: (1 - progress.get()) * height }] }
  })

  return (
    // As a style of an animated view "box-none" would get lost in a browser.
    <Animated.View pointerEvents="box-none" style={[styles.fill, look]}>
      <KeyboardArea style={[styles.fill, styles.open]}>{children}</KeyboardArea>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  open: { pointerEvents: 'box-none' },
})
