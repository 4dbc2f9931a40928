/*
 * Keeps zoom and pan as shared values that drag, pinch and wheel all change through `move`, which
 * holds them within limits. The style draws them and `chosen` turns them into the crop.
 */
import type { CropRect } from '@protocol/rooms'
import { Gesture } from 'react-native-gesture-handler'
import { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import { cropRect, heldPan, heldZoom, type Size } from './cropRect'

/** How the media behind the frame follows fingers, mouse and wheel. `media` is its size at zoom 1. */
export function useCropping(media: Size | null, frame: Size) {
  const zoom = useSharedValue(1)
  const pan = useSharedValue({ x: 0, y: 0 })
  // Values at the start of a gesture, since its updates report the whole way since then.
  const zoomBefore = useSharedValue(1)
  const panBefore = useSharedValue({ x: 0, y: 0 })
  // Stands in until the size of the media is known.
  const base = media ?? frame

  const move = (to: { x: number; y: number }, nextZoom: number) => {
    'worklet'
    // The pan is limited by the held zoom, not the wished one.
    const held = heldZoom(nextZoom)
    zoom.set(held)
    pan.set(heldPan(to, held, base, frame))
  }

  const drag = Gesture.Pan()
    .minDistance(1)
    .onStart(() => panBefore.set(pan.get()))
    .onUpdate(({ translationX, translationY }) => {
      const { x, y } = panBefore.get()
      move({ x: x + translationX, y: y + translationY }, zoom.get())
    })
  const pinch = Gesture.Pinch()
    .onStart(() => zoomBefore.set(zoom.get()))
    .onUpdate(({ scale }) => move(pan.get(), zoomBefore.get() * scale))

  const style = useAnimatedStyle(() => {
    const { x, y } = pan.get()
    return { transform: [{ translateX: x }, { translateY: y }, { scale: zoom.get() }] }
  })

  return {
    style,
    gesture: Gesture.Simultaneous(drag, pinch),
    // The exponential makes opposite turns cancel out: 500 up is about 2.72 times, 500 down the
    // inverse.
    onWheel: ({ deltaY }: { deltaY: number }) => move(pan.get(), zoom.get() * Math.exp(-deltaY / 500)),
    chosen: (): CropRect | null => media && cropRect(pan.get(), zoom.get(), media, frame),
  }
}
