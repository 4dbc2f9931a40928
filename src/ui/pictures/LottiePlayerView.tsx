import { useQuery } from '@tanstack/react-query'
import { useContext, useEffect, useEffectEvent } from 'react'
import { View } from 'react-native'
import { useAfter } from '@/core/useAfter'
import { AtRest } from '../lists/AtRest'
import { useSeen } from '../useSeen'
import type { LottieMovie } from './lottie/LottieStage.types'
import type { SVGAPlayerViewProps } from './SVGAPlayerView'

/** Plays a Lottie animation, as `SVGAPlayerView` does its own kind. */
export function LottiePlayerView({ source, loops = 0, style, ...events }: SVGAPlayerViewProps) {
  const isAtRest = useContext(AtRest)
  const isPlaying = useSeen(loops > 0 || !isAtRest)
  const { data } = useQuery({
    queryKey: ['lottie', source],
    queryFn: ({ signal }) => load(source, signal),
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 60_000,
  })
  const duration = data ? ((data.movie.op - data.movie.ip) / data.movie.fr) * 1000 : 0
  const tellDuration = useEffectEvent(() => events.onDurationLoaded?.({ nativeEvent: { duration } }))

  useEffect(() => {
    if (duration) tellDuration()
  }, [duration])
  useAfter(loops > 0 && duration > 0 && duration * loops, () => events.onAnimationEnd?.())

  return <View style={style}>{data && <data.Stage movie={data.movie} loop={loops !== 1} play={isPlaying} />}</View>
}

/** The player comes with the first file that needs it. */
async function load(address: string, signal: AbortSignal) {
  const [response, { LottieStage: Stage }] = await Promise.all([
    fetch(address, { signal }),
    import('./lottie/LottieStage'),
  ])
  const movie: LottieMovie = await response.json()
  if (!(movie.op > movie.ip && movie.fr > 0)) throw new Error('Not a Lottie file')
  return { movie, Stage }
}
