import { useEffect, useEffectEvent, useRef } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import type { MovieStageProps } from './MovieStage.types'
import { POSE_SIZE } from './pose'
import type { Movie, Sprite } from './readMovie'

/**
 * Plays a movie. The browser gets all frames at once and moves the pictures beside the page's own thread, which
 * would otherwise wake for every frame of every seat.
 */
export function MovieStage({ movie, scale, loops, onEnd }: MovieStageProps) {
  const stage = useRef<View>(null)
  const end = useEffectEvent(() => onEnd?.())

  useEffect(() => {
    const element = stage.current as unknown as HTMLElement | null
    return element ? play(element, movie, scale, loops, () => end()) : undefined
  }, [movie, scale, loops])

  return (
    <View ref={stage} style={[styles.stage, { width: movie.width * scale, height: movie.height * scale }]}>
      {movie.sprites.map(({ uri, width, height }, i) => (
        <Image
          key={i}
          source={{ uri }}
          resizeMode="stretch"
          style={[styles.sprite, { width: width * scale, height: height * scale }]}
        />
      ))}
    </View>
  )
}

function play(stage: HTMLElement, movie: Movie, scale: number, loops: number, end: () => void): () => void {
  const { frames, rate, sprites } = movie
  const timing = {
    duration: (frames / rate) * 1000,
    iterations: loops || Number.POSITIVE_INFINITY,
    fill: 'forwards',
  } as const
  const running = sprites.flatMap(
    (sprite, i) => stage.children[i]?.animate(posesOf(sprite, frames, scale), timing) ?? [],
  )
  const stop = () => {
    for (const animation of running) animation.cancel()
  }

  if (loops > 0) {
    // Movies without pictures end too.
    const clock = stage.animate(null, timing)
    clock.onfinish = end
    running.push(clock)
    return stop
  }
  // Browsers reckon on with whatever can't be seen.
  const watcher = new IntersectionObserver((entries) => {
    const isSeen = entries.at(-1)?.isIntersecting
    for (const animation of running) isSeen ? animation.play() : animation.pause()
  })
  watcher.observe(stage)
  return () => {
    watcher.disconnect()
    stop()
  }
}

/** Each pose holds until the next one. */
function posesOf({ poses }: Sprite, frames: number, scale: number): Keyframe[] {
  const keyframes = Array.from({ length: frames }, (_, frame): Keyframe => {
    const pose = poses.subarray(frame * POSE_SIZE, (frame + 1) * POSE_SIZE)
    const [opacity = 0, x = 0, y = 0, turn = 0, width = 0, height = 0, lean = 0] = pose
    const place = `translate(${x * scale}px, ${y * scale}px)`
    const transform = `${place} rotate(${turn}rad) scale(${width}, ${height}) rotate(${lean}rad)`
    return { offset: frame / frames, easing: 'step-end', opacity, transform }
  })
  return [...keyframes, { ...keyframes.at(-1), offset: 1 }]
}

const styles = StyleSheet.create({
  stage: { overflow: 'hidden', pointerEvents: 'none' },
  sprite: { position: 'absolute', left: 0, top: 0, opacity: 0 },
})
