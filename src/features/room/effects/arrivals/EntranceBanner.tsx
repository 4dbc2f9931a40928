import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { useAfter } from '@/core/useAfter'
import { EntranceRibbon } from '@/features/mall/vip/EntranceRibbon'
import { entrancePack } from '@/features/mall/vip/entrancePack'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { isFromTheRight, isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, fonts } from '@/ui/theme'
import { useEffectSpace } from '../EffectLayer'
import { easeOut } from '../easings'
import { SlidingLine } from '../SlidingLine'
import { type Newcomer, useShownNewcomer } from './newcomer'

const GLIDE_MS = 1000
const DRIFT_MS = 2000
const LEAVE_MS = 500
const TOTAL_MS = GLIDE_MS + DRIFT_MS + LEAVE_MS

/** Longer ones move to their end while the ribbon drifts. */
const LONGEST_NAME = 120
const NAME_MS = 1200

type Props = { newcomer: Newcomer; top: number; onDone: () => void }

/** A ribbon that glides in below the seats and says who has come. */
export function EntranceBanner({ newcomer, top, onDone }: Props) {
  const { width: room } = useEffectSpace()
  const [width, setWidth] = useState(0)
  const isMeasured = width > 0
  useAfter(isMeasured && TOTAL_MS, onDone)

  return (
    <Animated.View
      pointerEvents="box-none"
      onLayout={({ nativeEvent }) => setWidth((known) => known || nativeEvent.layout.width)}
      style={[styles.ribbon, { top }, isMeasured ? wayOf(room, width) : styles.unmeasured]}
    >
      <Animated.View pointerEvents="box-none" style={[styles.row, isMeasured && styles.fading]}>
        <Ribbon newcomer={newcomer} />
      </Animated.View>
    </Animated.View>
  )
}

/** In from the right, a slow drift, and off to the left. */
function wayOf(room: number, width: number) {
  const at = (x: number) => ({ transform: [{ translateX: x }] })
  return {
    animationName: {
      from: { ...at(room), animationTimingFunction: easeOut },
      [percent(GLIDE_MS)]: { ...at(0.17 * room), animationTimingFunction: 'linear' },
      [percent(GLIDE_MS + DRIFT_MS)]: { ...at(0.03 * room), animationTimingFunction: easeOut },
      to: at(-width),
    },
    animationDuration: TOTAL_MS,
    animationFillMode: 'both',
  } as const
}

const percent = (ms: number) => `${((100 * ms) / TOTAL_MS).toFixed(3)}%` as const

function Ribbon({ newcomer }: { newcomer: Newcomer }) {
  const t = useText('liveRoom')
  const { width } = useEffectSpace()
  const { vipLevel, wealthLevel, equippedFrameUrl } = newcomer
  const { name, avatar, isMasked, openCard } = useShownNewcomer(newcomer)
  const label = (
    <Pressable
      key="name"
      role={openCard ? 'button' : undefined}
      aria-label={name}
      disabled={!openCard}
      hitSlop={6}
      onPress={openCard}
    >
      <SlidingLine width={LONGEST_NAME} isFromRight={isFromTheRight(name)} waitMs={GLIDE_MS} moveMs={NAME_MS}>
        <Text numberOfLines={1} allowFontScaling={false} style={[styles.text, styles.name]}>
          {isolate(name)}
        </Text>
      </SlidingLine>
    </Pressable>
  )
  const words = t.parts('system.userJoined', { name: label })
  const nameAt = words.indexOf(label)
  // Each piece is a text of its own, so that the row has to be turned by hand.
  const isTurned = isFromTheRight(t('system.userJoined'))

  return (
    <EntranceRibbon
      pack={entrancePack(vipLevel, wealthLevel)}
      isPlain={vipLevel === 0}
      face={
        isMasked ? (
          <View style={styles.mask}>
            <Icon name="eye-off" size={16} color={colors.white} />
          </View>
        ) : (
          <AvatarWithFrame
            profilePicture={avatar}
            name={name}
            equippedFrameUrl={equippedFrameUrl}
            size={28}
            frameOverflow
          />
        )
      }
    >
      {(isTurned ? words.toReversed() : words).map((part) =>
        typeof part === 'string' ? (
          <Text
            key={part}
            numberOfLines={1}
            allowFontScaling={false}
            style={[styles.text, { maxWidth: (words.indexOf(part) < nameAt ? 0.3 : 0.45) * width }]}
          >
            {part.trim()}
          </Text>
        ) : (
          part
        ),
      )}
    </EntranceRibbon>
  )
}

const styles = {
  ...StyleSheet.create({
    ribbon: { position: 'absolute', left: 0, height: 48 },
    unmeasured: { opacity: 0 },
    row: { flexDirection: 'row', alignItems: 'center', height: 48, paddingLeft: 10 },
    text: { fontFamily: fonts.sans, fontSize: 14, fontWeight: '700', color: colors.white },
    name: { marginLeft: 2, color: '#FDE4A9' },
    mask: {
      width: 28,
      height: 28,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 14,
      backgroundColor: colors.surfaceHigh,
    },
  }),
  ...css.create({
    fading: {
      animationName: {
        from: { opacity: 0, animationTimingFunction: easeOut },
        '14.286%': { opacity: 1 },
        '85.714%': { opacity: 1, animationTimingFunction: easeOut },
        to: { opacity: 0 },
      },
      animationDuration: TOTAL_MS,
      animationFillMode: 'both',
    },
  }),
}
