import type { PouchServerEvents } from '@protocol/pouches'
import { StyleSheet, Text } from 'react-native'
import Animated, { cubicBezier } from 'react-native-reanimated'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { textIn } from '@/core/records'
import { maskHero } from '@/features/visit/people/maskHeroes'
import { useRoom } from '@/features/visit/useRoom'
import { isolate, runsFromTheRight } from '@/i18n/isolate'
import { GradientBox } from '@/ui/GradientBox'
import { across, gradients, palette, radius, shadows, typography } from '@/ui/theme'
import { EffectLayer, useEffectSpace } from '../../effects/EffectLayer'
import { SlidingLine } from '../../effects/SlidingLine'
import { useShowQueue } from '../../effects/showQueue'
import { useCourse } from '../../effects/useCourse'
import { useEffectsSeen } from '../../effects/useEffectsSeen'

type BannerText = PouchServerEvents['pouch:banner']

const MOVE_MS = 400
const STAY_MS = 4500
/** Each text has six seconds to itself: somebody has paid for them. */
const GAP_MS = 6000 - 2 * MOVE_MS - STAY_MS

/** Texts that come with a pouch slide through its room. */
export function MegaBanners() {
  const { current, enqueue, onDone } = useShowQueue<BannerText>(useEffectsSeen(), {
    cap: Number.POSITIVE_INFINITY,
    gapMs: GAP_MS,
  })
  useSocketEvents({
    'pouch:banner'(news) {
      const text = textIn(news, 'text')
      if (text) enqueue({ text, senderName: textIn(news, 'senderName') })
    },
  })
  return <EffectLayer>{current && <MegaBanner key={current.key} banner={current} onDone={onDone} />}</EffectLayer>
}

function MegaBanner({ banner: { text, senderName }, onDone }: { banner: BannerText; onDone: () => void }) {
  const { width, height } = useEffectSpace()
  const isLeaving = useCourse(MOVE_MS + STAY_MS, MOVE_MS, onDone)
  const name = useRoom(({ hidden }) => maskHero({ name: senderName }, hidden).name)
  const isFromRight = runsFromTheRight(text)
  const outside = (side: 1 | -1) => ({ transform: [{ translateX: side * width }] })
  return (
    <Animated.View
      aria-live="polite"
      style={[
        styles.place,
        // Below the banners that tell of all rooms.
        { top: 0.025 * height + width / 3 },
        isLeaving
          ? { ...course, animationName: { from: here, to: outside(1) }, animationTimingFunction: easeInCubic }
          : { ...course, animationName: { from: outside(-1), to: here }, animationTimingFunction: easeOutCubic },
      ]}
    >
      <GradientBox colors={gradients.gold} {...across} style={[styles.pill, { maxWidth: width - 32 }]}>
        <SlidingLine width={width - 32 - 2 * PADDING} isFromRight={isFromRight}>
          <Text numberOfLines={1} style={styles.text}>
            👑 {name && `${isolate(name, isFromRight ? text : '')}: `}
            {text}
          </Text>
        </SlidingLine>
      </GradientBox>
    </Animated.View>
  )
}

const PADDING = 16
const here = { transform: [{ translateX: 0 }] }
const course = { animationDuration: MOVE_MS, animationFillMode: 'both' } as const
const easeOutCubic = cubicBezier(1 / 3, 1, 2 / 3, 1)
const easeInCubic = cubicBezier(1 / 3, 0, 2 / 3, 0)

const styles = StyleSheet.create({
  place: { position: 'absolute', alignSelf: 'center', pointerEvents: 'none' },
  pill: { paddingHorizontal: PADDING, paddingVertical: 7, borderRadius: radius.full, ...shadows.glowGold },
  text: { ...typography.body, fontWeight: typography.weight.bold, color: palette.bg900 },
})
