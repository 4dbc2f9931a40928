import { useQuery } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useState } from 'react'
import { type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { MovieStage } from './svga/MovieStage'
import type { Movie } from './svga/readMovie'

type Size = { width: number; height: number }

export type SVGAPlayerViewProps = {
  source: string
  /** 0: for ever. */
  loops?: number
  /** As far as it is known before the first drawing: with it, the movie is there at once. */
  size?: Size
  style?: StyleProp<ViewStyle>
  onDurationLoaded?: (event: { nativeEvent: { duration: number } }) => void
  onAnimationEnd?: () => void
}

/** Plays an SVGA animation. A file that can't be read draws nothing and raises neither event. */
export function SVGAPlayerView({ source, size, style, ...playing }: SVGAPlayerViewProps) {
  const [box, setBox] = useState(size)
  const { data: movie } = useQuery(movieQuery(source))

  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const { width, height } = layout
    // Browsers tell whole numbers only.
    const isKnown = box && Math.abs(width - box.width) < 1 && Math.abs(height - box.height) < 1
    if (!isKnown) setBox({ width, height })
  }
  return (
    <View style={[styles.box, style]} onLayout={measure}>
      {movie && box && <Stage key={source} movie={movie} box={box} {...playing} />}
    </View>
  )
}

type StageProps = Omit<SVGAPlayerViewProps, 'source' | 'size' | 'style'> & { movie: Movie; box: Size }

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
