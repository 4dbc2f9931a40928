import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { POSE_SIZE } from './pose'
import type { Sprite } from './readMovie'

type SpriteViewProps = { sprite: Sprite; frame: SharedValue<number>; scale: number }

/** One picture of a movie, moved on the drawing thread. */
export function SpriteView({ sprite, frame, scale }: SpriteViewProps) {
  // Only what the animated style names travels to the drawing thread, so it must not name the whole sprite.
  const { poses } = sprite
  const pose = useAnimatedStyle(() => {
    const at = frame.get() * POSE_SIZE
    const opacity = poses[at] ?? 0
    // Many sprites are hidden most of the time. The same plain style again costs nothing.
    if (opacity === 0) return { opacity }
    return {
      opacity,
      transform: [
        { translateX: (poses[at + 1] ?? 0) * scale },
        { translateY: (poses[at + 2] ?? 0) * scale },
        { rotate: `${poses[at + 3]}rad` },
        { scaleX: poses[at + 4] ?? 0 },
        { scaleY: poses[at + 5] ?? 0 },
      ],
    }
  })

  const style = [styles.sprite, { width: sprite.width * scale, height: sprite.height * scale }, pose]
  if (!sprite.leans) return <Picture uri={sprite.uri} style={style} />
  return (
    <Animated.View style={style}>
      <LeaningPicture sprite={sprite} frame={frame} />
    </Animated.View>
  )
}

function LeaningPicture({ sprite, frame }: Pick<SpriteViewProps, 'sprite' | 'frame'>) {
  const { poses } = sprite
  const lean = useAnimatedStyle(() => ({
    transform: [{ rotate: `${poses[(frame.get() + 1) * POSE_SIZE - 1] ?? 0}rad` }],
  }))
  return <Picture uri={sprite.uri} style={[styles.whole, lean]} />
}

const Picture = ({ uri, style }: { uri: string; style: ComponentProps<typeof Animated.Image>['style'] }) => (
  <Animated.Image source={{ uri }} resizeMode="stretch" fadeDuration={0} style={style} />
)

const styles = StyleSheet.create({
  sprite: { position: 'absolute', left: 0, top: 0 },
  whole: { width: '100%', height: '100%' },
})
