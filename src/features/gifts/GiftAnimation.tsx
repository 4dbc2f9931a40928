import type { GiftEvent } from '@protocol/gifts'
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { useAfter } from '@/core/useAfter'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { effectKind, endingOf } from '@/ui/pictures/effectKind'
import { usualLimits } from '@/ui/pictures/effectLimits'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, typography } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { giftPictureTime } from './effectTimes'
import { usePictureTime } from './usePictureTime'

type ShownGift = Pick<GiftEvent, 'giftAnimationUrl' | 'giftImageUrl' | 'quantity' | 'alphaSide'>

export type GiftAnimationProps = {
  /** Another record is another gift, and takes the place of the last one. */
  data: ShownGift | null
  /** It has faded out. */
  onComplete: () => void
  /** In ms, for whatever doesn't say how long it runs. */
  fallbackDuration?: number
  muted?: boolean
  /** Where pictures begin, from the top. They lie in the middle without it; films always fill everything. */
  pictureTop?: number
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
  const startMs = gift === data ? usualLimits.startMs : PATIENCE_MS
  return <PlayingGift key={round} gift={gift} startMs={startMs} onBroken={replace} {...playing} />
}

/** Everything fades at its end. Films do it on their last picture. */
const FADE_MS = 400
/** When an effect hasn't begun by now, its gift's picture fills the wait. */
const PATIENCE_MS = 3000

type PlayingGiftProps = Omit<GiftAnimationProps, 'data'> & {
  gift: ShownGift
  startMs: number
  /** It was over before it began. */
  onBroken: () => void
}

function PlayingGift({
  gift,
  startMs,
  onBroken,
  onComplete,
  fallbackDuration = 3500,
  muted,
  pictureTop,
}: PlayingGiftProps) {
  const { giftAnimationUrl, giftImageUrl, quantity, alphaSide } = gift
  const url = giftAnimationUrl || giftImageUrl
  const isCentred = effectKind(url) === 'picture' && endingOf(url) !== 'gif'
  const pictureMs = usePictureTime(url, fallbackDuration, giftPictureTime) - FADE_MS
  const [step, setStep] = useState<'waiting' | 'playing' | 'leaving'>(url ? 'waiting' : 'playing')
  const isWaiting = step === 'waiting'
  const isLate = useReady(PATIENCE_MS) && isWaiting
  useAfter(!url && pictureMs, () => setStep('leaving'))
  useAfter(step === 'leaving' && FADE_MS, onComplete)

  const place = pictureTop !== undefined && { top: pictureTop, justifyContent: 'flex-start' as const }
  const [coming, leaving] = isCentred ? [styles.popping, styles.rising] : [styles.coming, styles.fading]
  return (
    <Animated.View
      style={[styles.layer, isCentred && place, step === 'playing' && coming, step === 'leaving' && leaving]}
    >
      {url ? (
        <EffectMedia
          uri={url}
          alphaSide={alphaSide}
          muted={muted}
          limits={{ ...usualLimits, startMs, pictureMs }}
          style={isCentred ? styles.picture : StyleSheet.absoluteFill}
          onStart={() => setStep('playing')}
          onEnd={() => (isWaiting ? onBroken() : setStep('leaving'))}
        />
      ) : (
        <Text style={styles.emoji}>🎁</Text>
      )}
      {isLate && giftImageUrl !== url && (
        <Animated.View style={[styles.wait, place, styles.popping]}>
          <FrescoImage source={giftImageUrl} resizeMode="contain" fromStart style={styles.picture} />
        </Animated.View>
      )}
      {quantity > 1 && (!isWaiting || isLate) && (
        <Text style={isCentred ? styles.count : [styles.count, styles.large]}>x{quantity}</Text>
      )}
    </Animated.View>
  )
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
      textShadowOffset: { width: 0, height: 0 },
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
