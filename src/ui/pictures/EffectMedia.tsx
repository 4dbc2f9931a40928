import type { AlphaSide } from '@protocol/gifts'
import { type ComponentType, useEffect, useEffectEvent, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { keepsMedia, preCacheMedia } from '@/platform/storage/mediaCache'
import { AlphaVideo } from './AlphaVideo'
import { type EffectKind, effectKind } from './effectKind'
import { type EffectLimits, effectLimit, usualLimits } from './effectLimits'
import { effectSource } from './effectSource'
import { FrescoImage } from './FrescoImage'
import { LottiePlayerView } from './LottiePlayerView'
import { SVGAPlayerView, type SVGAPlayerViewProps } from './SVGAPlayerView'
import { usePictureFailure } from './usePictureFailure'

export type EffectMediaProps = {
  uri: string
  /** How often it plays. 0: for ever, so that it has no end. */
  loops?: number
  /** Of films: where in each frame the mask lies. */
  alphaSide?: AlphaSide
  /** Films alone sound. Those that play for ever do it only with `muted={false}`. */
  muted?: boolean
  limits?: EffectLimits
  style?: StyleProp<ViewStyle>
  /** Its first picture shows. */
  onStart?: () => void
  /** Comes exactly once, also when the file can't be played. */
  onEnd?: () => void
}

/** Plays an effect, whatever form it comes in, from the copy on disk when there is one. It takes no touches. */
export function EffectMedia({ style, ...effect }: EffectMediaProps) {
  const { width, height } = StyleSheet.flatten(style) ?? {}
  const size = typeof width === 'number' && typeof height === 'number' ? { width, height } : undefined
  return (
    <View style={[styles.untouchable, style]}>
      <Effect key={effect.uri} size={size} {...effect} />
    </View>
  )
}

type EffectProps = Omit<EffectMediaProps, 'style'> & Pick<SVGAPlayerViewProps, 'size'>

function Effect({ uri, size, loops = 1, limits = usualLimits, ...rest }: EffectProps) {
  const { alphaSide, onStart, onEnd } = rest
  const muted = rest.muted ?? loops === 0
  const kind = effectKind(uri)
  const source = useSource(uri, !keepsMedia || (kind === 'picture' && loops === 0))
  // Its time counts from the first picture: on a slow line, it would else be over before anybody saw it.
  const [play, setPlay] = useState<{ from: number; ms: number | null }>(() => ({ from: performance.now(), ms: null }))
  const [isOver, setIsOver] = useState(false)
  const film = usePictureFailure()
  const limit = effectLimit(kind, play.ms && play.ms * loops, limits)
  const end = useEffectEvent(() => onEnd?.())

  useEffect(() => {
    if (loops === 0) return
    const timer = setTimeout(() => setIsOver(true), play.from + limit - performance.now())
    return () => clearTimeout(timer)
  }, [loops, limit, play])

  useEffect(() => {
    if (isOver) end()
  }, [isOver])

  const hasBegun = play.ms !== null
  useEffect(() => {
    if (kind !== 'film' || !hasBegun) return
    // Before it has gone, both would share the line.
    return () => {
      preCacheMedia(uri)
    }
  }, [kind, hasBegun, uri])

  function start(ms: number) {
    // What goes on for ever has no time to count, but a film is kept once it has begun.
    if (loops > 0 || kind === 'film') setPlay({ from: performance.now(), ms })
    onStart?.()
  }

  if (source === null) return null
  const fail = loops === 0 ? undefined : () => setIsOver(true)
  if (kind === 'picture') {
    return (
      <FrescoImage
        source={source}
        resizeMode="contain"
        fromStart={loops > 0}
        style={StyleSheet.absoluteFill}
        // Those that stay say it to whoever asks only: lists are full of them.
        onLoad={!hasBegun && (loops > 0 || onStart) ? () => start(0) : undefined}
        onFinalError={fail}
      />
    )
  }

  const playing: SVGAPlayerViewProps = {
    source,
    loops,
    size,
    style: StyleSheet.absoluteFill,
    onDurationLoaded: ({ nativeEvent }) => start(nativeEvent.duration),
    onAnimationEnd: () => setIsOver(true),
  }
  if (kind === 'film') {
    return <AlphaVideo key={film.reloads} {...{ alphaSide, muted }} {...playing} onError={fail ?? film.fail} />
  }
  const Player = players[kind]
  return <Player {...playing} />
}

const players: Record<Exclude<EffectKind, 'picture' | 'film'>, ComponentType<SVGAPlayerViewProps>> = {
  svga: SVGAPlayerView,
  lottie: LottiePlayerView,
}

/** Null until it is known. Pictures that stay are kept by what draws them, and browsers keep everything. */
function useSource(address: string, isKept: boolean): string | null {
  const [source, setSource] = useState(isKept ? address : null)

  useEffect(() => {
    if (isKept) return
    let isCurrent = true
    effectSource(address).then((found) => isCurrent && setSource(found))
    return () => {
      isCurrent = false
    }
  }, [address, isKept])

  return source
}

const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
})
