import { useQuery } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useState } from 'react'
import { type LayoutRectangle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { MovieStage } from './svga/MovieStage'
import type { Movie } from './svga/readMovie'

export type SVGAPlayerViewProps = {
  source: string
  /** 0: for ever. */
  loops?: number
  style?: StyleProp<ViewStyle>
  onDurationLoaded?: (event: { nativeEvent: { duration: number } }) => void
  onAnimationEnd?: () => void
}

/** Plays an SVGA animation. A file that can't be read draws nothing and raises neither event. */
export function SVGAPlayerView({ source, style, ...playing }: SVGAPlayerViewProps) {
  const [box, setBox] = useState<LayoutRectangle | null>(null)
  const { data: movie } = useQuery(movieQuery(source))

  return (
    <View style={[styles.box, style]} onLayout={(event) => setBox(event.nativeEvent.layout)}>
      {movie && box && <Stage key={source} movie={movie} box={box} {...playing} />}
    </View>
  )
}

type StageProps = Omit<SVGAPlayerViewProps, 'source' | 'style'> & { movie: Movie; box: LayoutRectangle }

/** The movie as large as fits, in the middle of its box. */
function Stage({ movie, box, loops = 0, onDurationLoaded, onAnimationEnd }: StageProps) {
  const tellDuration = useEffectEvent((duration: number) => onDurationLoaded?.({ nativeEvent: { duration } }))
  useEffect(() => {
    tellDuration((movie.frames / movie.rate) * 1000)
  }, [movie])

  const scale = Math.min(box.width / movie.width, box.height / movie.height)
  return <MovieStage movie={movie} scale={scale} loops={loops} onEnd={onAnimationEnd} />
}

/** Equal animations are read once, and those seen a moment ago start at once. */
export const movieQuery = (source: string) => ({
  queryKey: ['svga', source],
  queryFn: ({ signal }: { signal: AbortSignal }) => loadMovie(source, signal),
  staleTime: Number.POSITIVE_INFINITY,
  gcTime: 10_000,
})

async function loadMovie(address: string, signal: AbortSignal): Promise<Movie> {
  // Browsers load the reader with the first movie: it would be a third of what all pages share.
  const [response, { readMovie }] = await Promise.all([fetch(address, { signal }), import('./svga/readMovie')])
  return readMovie(new Uint8Array(await response.arrayBuffer()))
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
})
