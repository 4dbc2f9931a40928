import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { sharedKeyframes } from '@/ui/sharedKeyframes'
import { useNewsReady } from '@/ui/useNewsReady'
import { useEffectSpace } from './EffectLayer'
import { useCourse } from './useCourse'

const FADE_MS = 1000

type TopBannerProps = {
  /** Three times as wide as high. */
  art: string
  /** In the middle. Without it, all of the room's width. */
  width?: number
  holdMs: number
  /** It has faded out. */
  onDone(): void
  /** For a press on its middle. Everything else lets touches through. */
  onPress?: () => void
  /** Where a press leads. */
  label?: string
  children: ReactNode
}

/** News at the top of the room. They come and go softly. */
export function TopBanner({ art, width: ownWidth, holdMs, onDone, onPress, label, children }: TopBannerProps) {
  const space = useEffectSpace()
  const width = ownWidth ?? space.width
  const isLeaving = useCourse(bannerShownMs(holdMs), FADE_MS, onDone)
  const isReady = useNewsReady() && !isLeaving
  return (
    <View style={[styles.banner, { top: 0.025 * space.height, width, height: width / 3 }]}>
      <Animated.View style={[styles.content, isLeaving ? styles.leaving : styles.coming]}>
        {/* `fromStart` takes it from memory: no words may show before what they stand on. */}
        <FrescoImage source={art} fromStart resizeMode="stretch" style={StyleSheet.absoluteFill} />
        {children}
      </Animated.View>
      {onPress && isReady && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={label}
          onPress={onPress}
          style={[styles.strip, bannerHitArea(width)]}
        />
      )}
    </View>
  )
}

/** How long a banner is there before it begins to fade out. */
export const bannerShownMs = (holdMs: number): number => FADE_MS + holdMs

/** The ribbon of a banner as wide as this. */
function bannerHitArea(width: number) {
  const scale = width / 360
  return { left: 50 * scale, top: 38 * scale, width: 260 * scale, height: 44 * scale }
}

/** Keeps every text on a banner readable, whatever lies behind it. */
export const BANNER_TEXT_HALO = {
  textShadowColor: 'rgba(14,6,32,0.95)',
  textShadowOffset: { width: 0, height: 0 },
  textShadowRadius: 4,
} as const

const fade = { animationDuration: FADE_MS, animationFillMode: 'both' } as const

const styles = {
  ...StyleSheet.create({
    banner: { position: 'absolute', alignSelf: 'center', pointerEvents: 'box-none' },
    content: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
    strip: { position: 'absolute' },
  }),
  ...css.create({
    coming: {
      ...fade,
      animationName: sharedKeyframes({ from: { opacity: 0 }, to: { opacity: 1 } }),
      animationTimingFunction: 'ease-out',
    },
    leaving: {
      ...fade,
      animationName: sharedKeyframes({ from: { opacity: 1 }, to: { opacity: 0 } }),
      animationTimingFunction: 'ease-in',
    },
  }),
}
