import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { useSessionUser } from '@/core/session'
import { replaceToast } from '@/features/notifications/toasts'
import { Avatar } from '@/features/people/Avatar'
import { useCpAssetUrl } from '@/features/relations/cpAssets'
import { isFromTheRight } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { GradientBox } from '@/ui/GradientBox'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { across, colors, fonts, palette } from '@/ui/theme'
import { useEffectSpace } from '../EffectLayer'
import { easeIn, easeOut } from '../easings'
import { SlidingLine } from '../SlidingLine'
import { BANNER_TEXT_HALO } from '../TopBanner'
import { useCourse } from '../useCourse'
import { type ShownUser, useAreHidden } from './shownPair'

export type GuardianBandItem = { sender: ShownUser; receiver: ShownUser; relateName: string }

const FADE_MS = 600
/** How long it is there before it begins to leave. */
export const guardianBandMs = FADE_MS + 3000

/** Somebody watches over somebody from now on. */
export function GuardianBand({ item, onDone }: { item: GuardianBandItem; onDone: () => void }) {
  const t = useText('liveRoom')
  const { width, height } = useEffectSpace()
  const art = useCpAssetUrl('guardian_band_gold')
  const { sender, receiver, relateName } = item
  const isLeaving = useCourse(guardianBandMs, FADE_MS, onDone)
  const isHidden = useAreHidden(sender.userId, receiver.userId)
  const k = Math.min(1, (width - 24) / 300)
  const pill = { left: 19 * k, right: 15 * k, top: 36 * k, height: 48 * k, borderRadius: 24 * k }
  useNoSecondWord(sender.userId, receiver.userId, !isHidden)

  if (isHidden) return null
  return (
    <Animated.View
      style={[
        styles.band,
        { top: 0.025 * height, left: (width - 300 * k) / 2, width: 300 * k, height: 120 * k },
        isLeaving ? styles.leaving : styles.coming,
      ]}
    >
      {art ? (
        <FrescoImage source={art} resizeMode="stretch" style={StyleSheet.absoluteFill} />
      ) : (
        <GradientBox
          colors={[palette.bg600, palette.magenta.deep, palette.cyan.deep]}
          {...across}
          style={[styles.pill, pill]}
        />
      )}
      <View style={[styles.row, pill]}>
        {[sender, receiver].map(({ userId, username, profilePicture }, i) => (
          <View key={userId} style={[styles.face, circle(40 * k), { left: (4 + 32 * i) * k, top: 4 * k }]}>
            <Avatar uri={profilePicture} name={username} size={40 * k} />
          </View>
        ))}
        <View style={[styles.words, { left: 80 * k, right: 8 * k }]}>
          <SlidingLine width={178 * k} isFromRight={isFromTheRight(t('room.guardianUnlocked'))} minScale={0.75}>
            <Text numberOfLines={1} allowFontScaling={false} style={styles.text}>
              {t('room.guardianUnlocked', {
                sender: sender.username,
                receiver: receiver.username,
                relation: (say) => say.named('screens:guardian.title', relateName, 'tr'),
              })}
            </Text>
          </SlidingLine>
        </View>
      </View>
    </Animated.View>
  )
}

/** The two hear of it from each other as well: that notice would lie over the band. */
function useNoSecondWord(senderId: string, receiverId: string, isShown: boolean): void {
  const viewerId = useSessionUser((user) => user?._id)
  const other = viewerId === senderId ? receiverId : viewerId === receiverId ? senderId : undefined
  useEffect(() => {
    if (!other || !isShown) return
    return replaceToast(({ type, sender }) => type === 'guardian_accepted' && sender._id === other)
  }, [other, isShown])
}

const styles = {
  ...StyleSheet.create({
    band: { position: 'absolute', pointerEvents: 'none' },
    pill: { position: 'absolute', borderWidth: 1, borderColor: palette.cyan.edge },
    row: { position: 'absolute' },
    face: {
      position: 'absolute',
      overflow: 'hidden',
      borderWidth: 1,
      borderColor: colors.white,
      backgroundColor: 'rgba(0,0,0,0.35)',
    },
    words: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
    text: { ...BANNER_TEXT_HALO, fontFamily: fonts.sans, fontSize: 12, fontWeight: '500', color: colors.white },
  }),
  ...css.create({
    coming: {
      animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
      animationDuration: FADE_MS,
      animationFillMode: 'both',
      animationTimingFunction: easeOut,
    },
    leaving: {
      animationName: { from: { opacity: 1 }, to: { opacity: 0 } },
      animationDuration: FADE_MS,
      animationFillMode: 'both',
      animationTimingFunction: easeIn,
    },
  }),
}
