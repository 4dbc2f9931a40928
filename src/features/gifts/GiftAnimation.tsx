import type { GiftEvent } from '@protocol/gifts'
import { useState } from 'react'
import { type ImageStyle, type StyleProp, StyleSheet, Text } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { EffectMedia } from '@/ui/EffectMedia'
import { effectKind, endingOf } from '@/ui/effectKind'
import { FrescoImage } from '@/ui/FrescoImage'
import { colors, typography } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { FADE_MS, storeEffectTime } from './effectTimes'
import { useGiftTime } from './useGiftTime'

type ShownGift = Pick<GiftEvent, 'giftAnimationUrl' | 'giftImageUrl' | 'quantity' | 'alphaSide'>

export type GiftAnimationProps = {
  /** Another record is another gift, and takes the place of the last one. */
  data: ShownGift | null
  /** It has faded out. */
  onComplete: () => void
  /** In ms, for whatever doesn't say how long it runs. */
  fallbackDuration?: number
  muted?: boolean
}

/** The big effect of one gift, over all that lies beneath. Takes no touches. */
export function GiftAnimation({ data, ...playing }: GiftAnimationProps) {
  const [shown, setShown] = useState({ data, gift: data, round: 0 })
  if (data !== shown.data) setShown({ data, gift: data, round: shown.round + 1 })
  const { gift, round } = shown
  if (!gift) return null

  // In place of a broken effect the gift's picture plays, from its own beginning.
  const rest = gift.giftAnimationUrl ? { giftAnimationUrl: '' } : { giftImageUrl: '' }
  const replace = () => setShown({ data, gift: { ...gift, ...rest }, round: round + 1 })
  return <PlayingGift key={round} gift={gift} onBroken={replace} {...playing} />
}

type PlayingGiftProps = Omit<GiftAnimationProps, 'data'> & { gift: ShownGift; onBroken: () => void }

function PlayingGift({ gift, onBroken, onComplete, fallbackDuration = 3500, muted }: PlayingGiftProps) {
  const { quantity } = gift
  const url = gift.giftAnimationUrl || gift.giftImageUrl
  const isPicture = effectKind(url) === 'picture'
  const isCentred = isPicture && endingOf(url) !== 'gif'
  const { isLeaving, leave, leaveAfter } = useGiftTime(url, fallbackDuration, onComplete)
  const [coming, leaving] = isCentred ? [styles.popping, styles.rising] : [styles.coming, styles.fading]
  const drop = isLeaving ? undefined : onBroken

  return (
    <Animated.View style={[styles.layer, isLeaving ? leaving : coming]}>
      {isPicture ? (
        <GiftPicture url={url} style={isCentred ? styles.picture : StyleSheet.absoluteFill} onBroken={drop} />
      ) : (
        <GiftFilm
          gift={gift}
          url={url}
          muted={muted}
          onDuration={(ms) => {
            leaveAfter(ms + FADE_MS)
            storeEffectTime(url, ms)
          }}
          onEnd={leave}
          onBroken={drop}
        />
      )}
      {quantity > 1 && <Text style={isCentred ? styles.count : [styles.count, styles.large]}>x{quantity}</Text>}
    </Animated.View>
  )
}

/** When a film hasn't begun by now, its gift's picture fills the wait. */
const PATIENCE_MS = 3000

type GiftFilmProps = Pick<PlayingGiftProps, 'gift' | 'muted'> & {
  url: string
  onDuration: (ms: number) => void
  onEnd: () => void
  /** It was over before it began. */
  onBroken?: () => void
}

function GiftFilm({ gift, url, muted, onDuration, onEnd, onBroken }: GiftFilmProps) {
  const [hasBegun, setHasBegun] = useState(false)
  const isLate = useReady(PATIENCE_MS) && !hasBegun
  return (
    <>
      <EffectMedia
        uri={url}
        alphaSide={gift.alphaSide}
        muted={muted}
        style={StyleSheet.absoluteFill}
        onDuration={(ms) => {
          setHasBegun(true)
          if (ms > 0) onDuration(ms)
        }}
        onEnd={hasBegun ? onEnd : onBroken}
      />
      {isLate && (
        <Animated.View style={[styles.wait, styles.popping]}>
          <GiftPicture url={gift.giftImageUrl} style={styles.picture} />
        </Animated.View>
      )}
    </>
  )
}

type GiftPictureProps = { url: string; style: StyleProp<ImageStyle>; onBroken?: () => void }

function GiftPicture({ url, style, onBroken }: GiftPictureProps) {
  if (!url) return <Text style={styles.emoji}>🎁</Text>
  return <FrescoImage source={url} resizeMode="contain" fromStart style={style} onFinalError={onBroken} />
}

const leaving = {
  animationDuration: FADE_MS,
  animationFillMode: 'forwards',
  animationTimingFunction: 'ease-out',
} as const

const styles = {
  ...StyleSheet.create({
    layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
    wait: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
    picture: { width: '40%', aspectRatio: 1 },
    emoji: { fontSize: 80, lineHeight: 96 },
    count: {
      ...typography.xxl,
      fontWeight: typography.weight.extrabold,
      color: colors.primary,
      textShadowColor: colors.background,
      textShadowRadius: 4,
    },
    large: { ...typography.xxxl, fontWeight: typography.weight.extrabold, position: 'absolute', bottom: '15%' },
  }),
  ...css.create({
    coming: { animationName: { from: { opacity: 0 } }, animationDuration: 300, animationFillMode: 'backwards' },
    fading: { ...leaving, animationName: { to: { opacity: 0 } } },
    // A spring that overshoots twice.
    popping: {
      animationName: {
        from: { opacity: 0, transform: [{ translateY: 40 }, { scale: 0.3 }] },
        '30%': { opacity: 0.7, transform: [{ translateY: 8 }, { scale: 1.17 }] },
        '60%': { opacity: 1, transform: [{ translateY: 0 }, { scale: 0.96 }] },
        to: { opacity: 1, transform: [{ translateY: 0 }, { scale: 1 }] },
      },
      animationDuration: 600,
      animationFillMode: 'backwards',
      animationTimingFunction: 'ease-in-out',
    },
    rising: { ...leaving, animationName: { to: { opacity: 0, transform: [{ translateY: -60 }] } } },
  }),
}
