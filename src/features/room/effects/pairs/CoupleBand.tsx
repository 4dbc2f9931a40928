import { StyleSheet, Text, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { isFromTheRight } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { across, fonts, palette, spacing } from '@/ui/theme'
import { useEffectSpace } from '../EffectLayer'
import { easeIn, easeOut } from '../easings'
import { SlidingLine } from '../SlidingLine'
import { BANNER_TEXT_HALO } from '../TopBanner'
import { useCourse } from '../useCourse'
import { type ShownUser, useAreHidden } from './shownPair'

export type CoupleBandItem = { user: ShownUser; partner: ShownUser; relationLabel: string }

const COME_MS = 500
const LEAVE_MS = 1000
/** How long it is there before it begins to leave. */
export const coupleBandMs = COME_MS + 3000

const BAND = 48
/** It begins and ends in nothing. */
const band = [
  withAlpha(palette.magenta.deep, 0),
  palette.magenta.deep,
  palette.bg600,
  palette.cyan.deep,
  withAlpha(palette.cyan.deep, 0),
] as const
/** As wide as they may be, beside two faces. */
const MOST_WORDS = 160

/** One of a couple has come in: both are shown. */
export function CoupleBand({ item, onDone }: { item: CoupleBandItem; onDone: () => void }) {
  const t = useText('liveRoom')
  const { width, height } = useEffectSpace()
  const { user, partner, relationLabel } = item
  const isLeaving = useCourse(coupleBandMs, LEAVE_MS, onDone)
  const isHidden = useAreHidden(user.userId, partner.userId)
  const banner = Math.min(width - 24, 360) / 3
  const side = (x: number) => ({ transform: [{ translateX: x }] })

  if (isHidden) return null
  return (
    <Animated.View
      style={[
        styles.band,
        { top: 0.025 * height + (banner - BAND) / 2 },
        isLeaving
          ? [styles.leaving, { animationName: { from: side(0), to: side(-width) } }]
          : [
              styles.coming,
              { animationName: { from: { opacity: 0, ...side(width) }, to: { opacity: 1, ...side(0) } } },
            ],
      ]}
    >
      <View style={[styles.row, { maxWidth: width - 24 }]}>
        <GradientBox colors={band} {...across} style={styles.bar} />
        {[partner, user].map(({ userId, username, profilePicture, equippedFrameUrl }) => (
          <View key={userId} style={styles.face}>
            <AvatarWithFrame
              profilePicture={profilePicture}
              name={username}
              equippedFrameUrl={equippedFrameUrl}
              size={30}
              frameOverflow
            />
          </View>
        ))}
        <View style={styles.words}>
          <SlidingLine
            width={Math.min(MOST_WORDS, width - 180)}
            isFromRight={isFromTheRight(t('room.cpEnterBand'))}
            waitMs={900}
            moveMs={1600}
          >
            <Text numberOfLines={1} allowFontScaling={false} style={styles.text}>
              {t('room.cpEnterBand', {
                enter: user.username,
                partner: partner.username,
                // The service names it in Turkish, and says nothing else of it.
                relation: (say) => say.named('screens:guardian.relCp', relationLabel, 'tr'),
              })}
            </Text>
          </SlidingLine>
        </View>
      </View>
    </Animated.View>
  )
}

const styles = {
  ...StyleSheet.create({
    band: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
    row: { flexDirection: 'row', alignItems: 'center', height: BAND, paddingRight: 56 },
    bar: {
      position: 'absolute',
      left: 10,
      right: 16,
      top: 12,
      height: 24,
    },
    face: { width: 46, height: 46, alignItems: 'center', justifyContent: 'center' },
    words: { marginLeft: spacing.sm },
    text: {
      ...BANNER_TEXT_HALO,
      fontFamily: fonts.sans,
      fontSize: 14,
      fontWeight: '500',
      color: '#FFE661',
    },
  }),
  ...css.create({
    coming: { animationDuration: COME_MS, animationFillMode: 'both', animationTimingFunction: easeOut },
    leaving: { animationDuration: LEAVE_MS, animationFillMode: 'both', animationTimingFunction: easeIn },
  }),
}
