import type { AlphaSide } from '@protocol/gifts'
import { type ComponentType, useEffect, useEffectEvent, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { preCacheMedia, resolveMediaUrl } from '@/platform/mediaCache'
import { AlphaVideo } from './AlphaVideo'
import { type EffectKind, effectKind } from './effectKind'
import { type EffectLimits, effectLimit, usualLimits } from './effectLimits'
import { FrescoImage } from './FrescoImage'
import { LottiePlayerView } from './LottiePlayerView'
import { SVGAPlayerView, type SVGAPlayerViewProps } from './SVGAPlayerView'

export type EffectMediaProps = {
  uri: string
  /** How often it plays. 0: for ever, so that it has no end. */
  loops?: number
  /** Of films: where in each frame the mask lies. */
  alphaSide?: AlphaSide
  muted?: boolean
  limits?: EffectLimits
  style?: StyleProp<ViewStyle>
  onDuration?: (ms: number) => void
  /** Comes exactly once, also when the file can't be played. */
  onEnd?: () => void
}

/** Plays an effect, whatever form it comes in, from the copy on disk when there is one. It takes no touches. */
export function EffectMedia({ style, ...effect }: EffectMediaProps) {
  return (
    <View style={[styles.untouchable, style]}>
      <Effect key={effect.uri} {...effect} />
    </View>
  )
}

function Effect({ uri, loops = 1, limits = usualLimits, ...rest }: Omit<EffectMediaProps, 'style'>) {
  const { alphaSide, muted, onDuration, onEnd } = rest
  const kind = effectKind(uri)
  const [duration, setDuration] = useState<number | null>(null)
  const [isOver, setIsOver] = useState(false)
  const limit = effectLimit(kind, duration && duration * loops, limits)
  const end = useEffectEvent(() => onEnd?.())

  useEffect(() => {
    if (loops === 0) return
    const timer = setTimeout(() => setIsOver(true), limit)
    return () => clearTimeout(timer)
  }, [loops, limit])

  useEffect(() => {
    if (isOver) end()
  }, [isOver])

  const fail = loops === 0 ? undefined : () => setIsOver(true)
  if (kind === 'picture') {
    return (
      <FrescoImage
        source={uri}
        resizeMode="contain"
        fromStart={loops > 0}
        style={StyleSheet.absoluteFill}
        onFinalError={fail}
      />
    )
  }

  const playing: Omit<SVGAPlayerViewProps, 'source'> = {
    loops,
    style: StyleSheet.absoluteFill,
    onDurationLoaded({ nativeEvent }) {
      setDuration(nativeEvent.duration)
      onDuration?.(nativeEvent.duration)
    },
    onAnimationEnd: () => setIsOver(true),
  }
  // Its page keeps what it loads by itself, and could read no copy on the disk.
  if (kind === 'film') return <AlphaVideo source={uri} {...{ alphaSide, muted }} {...playing} onError={fail} />
  return <CachedPlayer Player={players[kind]} address={uri} {...playing} />
}

const players: Record<Exclude<EffectKind, 'picture' | 'film'>, ComponentType<SVGAPlayerViewProps>> = {
  svga: SVGAPlayerView,
  lottie: LottiePlayerView,
}

type CachedPlayerProps = Omit<SVGAPlayerViewProps, 'source'> & {
  Player: ComponentType<SVGAPlayerViewProps>
  address: string
}

function CachedPlayer({ Player, address, ...playing }: CachedPlayerProps) {
  const [source, setSource] = useState<string | null>(null)

  useEffect(() => {
    let isCurrent = true
    resolveMediaUrl(address).then((found) => {
      if (!isCurrent) return
      setSource(found)
      // No copy yet: this time it plays from the network, next time from the disk.
      if (found === address) preCacheMedia(address)
    })
    return () => {
      isCurrent = false
    }
  }, [address])

  return source && <Player source={source} {...playing} />
}

const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
})
