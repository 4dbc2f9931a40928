/*
 * Draws each sprite as a view of its own, all of them following one shared frame number.
 */
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import type { MovieStageProps } from './MovieStage.types'
import { SpriteView } from './SpriteView'
import { useMovieFrame } from './useMovieFrame'

/** Plays a movie. It rests while nobody can see it. */
export function MovieStage({ movie, scale, loops, onEnd }: MovieStageProps) {
  // `view` belongs on the outer box: the hook measures it to learn whether the movie is on the
  // screen.
  const { frame, view } = useMovieFrame(movie, loops, onEnd)
  return (
    <Animated.View ref={view} style={[styles.stage, { width: movie.width * scale, height: movie.height * scale }]}>
      {movie.sprites.map((sprite, i) => (
        <SpriteView key={i} sprite={sprite} frame={frame} scale={scale} />
      ))}
    </Animated.View>
  )
}

const styles = StyleSheet.create({ stage: { overflow: 'hidden', pointerEvents: 'none' } })
