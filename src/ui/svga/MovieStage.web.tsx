import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import type { MovieStageProps } from './MovieStage.types'
import { POSE_SIZE } from './pose'
import type { Movie, Sprite } from './readMovie'
import { stillOf } from './stillOf.web'

/**
 * Plays a movie. The browser gets all frames at once and moves the pictures beside the page's own thread, which
 * would otherwise wake for every frame of every seat.
 */
export function MovieStage({ movie, scale, loops, onEnd }: MovieStageProps) {
  const stage = useRef<View>(null)
  const isSeen = useSeenAtRest(stage)
  // One that ends has to end, whoever looks on.
  const isPlaying = isSeen || loops > 0
  const end = useEffectEvent(() => onEnd?.())

  useEffect(() => {
    const element = stage.current as unknown as HTMLElement | null
    return element && isPlaying ? play(element, movie, scale, loops, () => end()) : undefined
  }, [movie, scale, loops, isPlaying])

  return (
    <View ref={stage} style={[styles.stage, { width: movie.width * scale, height: movie.height * scale }]}>
      {isPlaying
        ? movie.sprites.map(({ uri, width, height }, i) => (
            <Image
              key={i}
              source={{ uri }}
              resizeMode="stretch"
              style={[styles.sprite, { width: width * scale, height: height * scale }]}
            />
          ))
        : isSeen === false && <Still movie={movie} />}
    </View>
  )
}

/** One picture in place of dozens: a long list would stutter. */
function Still({ movie }: { movie: Movie }) {
  const [uri, setUri] = useState('')
  useEffect(() => {
    let isCurrent = true
    stillOf(movie).then(
      (still) => isCurrent && setUri(still),
      // Without it, there is nothing until the movie plays.
      () => {},
    )
    return () => {
      isCurrent = false
    }
  }, [movie])
  return uri && <Image source={{ uri }} resizeMode="stretch" style={StyleSheet.absoluteFill} />
}

/** So long it has to stay in its place. */
const REST_MS = 200

/**
 * Browsers reckon on with whatever can't be seen, and a list that races by would start and stop all its movies: those
 * that come into view play once the list rests. Undefined until it is known.
 */
function useSeenAtRest(stage: RefObject<View | null>): boolean | undefined {
  const [isSeen, setSeen] = useState<boolean>()
  useEffect(() => {
    const element = stage.current as unknown as Element
    let isNew = true
    let timer: ReturnType<typeof setTimeout> | undefined
    const waitForRest = () => {
      const { top } = element.getBoundingClientRect()
      timer = setTimeout(() => (element.getBoundingClientRect().top === top ? setSeen(true) : waitForRest()), REST_MS)
    }
    const watcher = new IntersectionObserver((entries) => {
      const isInView = entries.at(-1)?.isIntersecting ?? false
      clearTimeout(timer)
      if (isNew || !isInView) setSeen(isInView)
      else waitForRest()
      isNew = false
    })
    watcher.observe(element)
    return () => {
      clearTimeout(timer)
      watcher.disconnect()
    }
  }, [stage])
  return isSeen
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
  if (loops > 0) {
    // Movies without pictures end too.
    const clock = stage.animate(null, timing)
    clock.onfinish = end
    running.push(clock)
  }
  return () => {
    for (const animation of running) animation.cancel()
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
