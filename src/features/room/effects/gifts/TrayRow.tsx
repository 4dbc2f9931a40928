/*
 * Draws one row of the gift list from the state it is handed, and itself keeps only the moment of
 * arrival. Counters in that state start the animations: a new `popSeq` remounts the total so that
 * it pops again, and a new `arriveSeq` sets the timers in `useArrival`. The coins of the combo
 * choose the tier, which gives the background and the colour of the total. Two nested views share
 * the movement, the outer one for the row's height in the list and the inner one for coming and
 * leaving.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { circle } from '@/ui/circle'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { warmPicture } from '@/ui/pictures/warmPicture'
import { MarqueeText } from '@/ui/text/MarqueeText'
import { colors, fonts } from '@/ui/theme'
import { StrokeText } from '../StrokeText'
import { useShownNames } from '../useShownNames'
import { FLYER_MS, HIDE_MS, SLIDE_MS, type TrayRowState } from './trayRows'
import { tierOf, tiers } from './trayTiers'

/** One running combo: who gives what to whom, and how many by now. */
export function TrayRow({ st, top }: { st: TrayRowState; top: number }) {
  const { msg, comboCount, popSeq, arriveSeq, hiding } = st
  const t = useText('liveRoom')
  const { senderName, senderAvatar, recipientName } = useShownNames(msg)
  const isArriving = useArrival(arriveSeq)
  // An index into `tiers`, used below both to slice the backgrounds and to look up the colour.
  const tier = tierOf(st.comboCoin)
  // With several recipients the row names none of them.
  const to = msg.recipientCount > 1 ? t('giftTray.several') : recipientName

  // Each animated view has its own `transform`; on a single view, the slide would override the
  // `translateY` that places the row. Backgrounds are keyed by their tier's `from`: when a combo
  // grows from tier 2 to 3, picture 3 is already mounted and only loses its faint style, while 4
  // is added behind the scenes. The highest tier has no next one, and the slice then gives a
  // single picture. Counts of 0 show as 1.
  return (
    <Animated.View style={[styles.place, { transform: [{ translateY: top }] }]}>
      <Animated.View style={[styles.row, hiding ? styles.leaving : styles.coming]}>
        {/* The next one is loaded by the time the combo has grown into it. */}
        {tiers.slice(tier, tier + 2).map(({ from, background }, i) => (
          <FrescoImage
            key={from}
            source={background}
            // From memory: no words may show before what they stand on.
            fromStart
            resizeMode="contain"
            style={[styles.background, i > 0 && styles.unseen]}
          />
        ))}
        <View style={styles.avatar}>
          {senderAvatar ? <Avatar uri={senderAvatar} name={senderName} size={32} animated={false} /> : null}
        </View>
        <View style={styles.sender}>
          <MarqueeText text={senderName} startDelayMs={1200} style={styles.senderText} />
        </View>
        <View style={styles.sendTo}>
          <MarqueeText text={t('giftTray.sendTo', { name: to })} startDelayMs={1200} style={styles.sendToText} />
        </View>
        {isArriving && <FrescoImage source={arrival} fromStart resizeMode="contain" style={styles.arrival} />}
        <Animated.View style={[styles.gift, isArriving && styles.giftPop]}>
          <FrescoImage source={msg.giftImageUrl} autoPlay={false} resizeMode="contain" style={styles.giftPicture} />
        </Animated.View>
        <Text allowFontScaling={false} style={styles.latest}>
          {msg.count || 1}
        </Text>
        <Animated.View key={popSeq} style={[styles.total, styles.totalPop]}>
          <StrokeText text={`x${comboCount || 1}`} color={tiers[tier]?.color ?? colors.white} />
        </Animated.View>
      </Animated.View>
    </Animated.View>
  )
}

const arrival = bundledAssetUri('assets/room-fx/combo_arrive.webp')
/**
 * How long the arrival picture stays mounted, in ms.
 */
const ARRIVAL_MS = 594

/** True for a moment when the flying gift has reached the row. */
function useArrival(arriveSeq: number): boolean {
  // Keeps the number of the arrival and not a mere yes or no, so that an old one can't pass for
  // the new one.
  const [arrived, setArrived] = useState(0)
  useEffect(() => {
    // Zero means that no gift has flown to this row yet.
    if (arriveSeq === 0) return
    // Asked for at the start of the flight, so the picture has `FLYER_MS` to load.
    warmPicture(arrival)
    // Both timers count from the same moment. For `arriveSeq` 3, `arrived` turns to 3 after
    // `FLYER_MS` and back to 0 after another 594 ms.
    const begin = setTimeout(() => setArrived(arriveSeq), FLYER_MS)
    const end = setTimeout(() => setArrived(0), FLYER_MS + ARRIVAL_MS)
    // A further gift in between cancels both timers, also the one that would have reset `arrived`.
    // The comparison below makes up for that.
    return () => {
      clearTimeout(begin)
      clearTimeout(end)
    }
  }, [arriveSeq])
  // If `arriveSeq` goes to 4 while `arrived` is still 3, this is false in that very render, so the
  // picture goes and can start afresh. The first test keeps 0 from matching 0.
  return arriveSeq > 0 && arrived === arriveSeq
}

/**
 * Keyframe values for `coming`: the row starts 240 to the left, overshoots by 39, then swings back
 * by 6.4 and settles.
 */
const shift = (translateX: number) => ({ transform: [{ translateX }] })
const size = (scale: number) => ({ transform: [{ scale }] })

/**
 * Several numbers belong together. The gift's picture has its centre at 139 + 16 = 155 and 14 + 16
 * = 30, which is the point `gift` in `GiftTray` where flyers land and bursts start. The arrival
 * picture shares it: 60 + 95 = 155 and -65 + 95 = 30. Move one and the others must follow. The
 * fill mode `both` holds the first and last keyframe, so a row that has left stays invisible until
 * it is unmounted.
 */
const styles = {
  ...StyleSheet.create({
    background: { position: 'absolute', left: 5, top: 0, width: 185, height: 60 },
    // Browsers decode only what they draw, however faintly.
    unseen: { opacity: 0.01 },
    avatar: { position: 'absolute', left: 16, top: 14, ...circle(32), backgroundColor: '#555' },
    sender: { position: 'absolute', left: 53, top: 14, width: 81 },
    senderText: {
      fontFamily: fonts.sans,
      fontSize: 12,
      fontWeight: 'bold',
      color: colors.white,
      includeFontPadding: false,
    },
    sendTo: { position: 'absolute', left: 55, top: 33, width: 79 },
    sendToText: {
      fontFamily: fonts.sans,
      fontSize: 10,
      fontWeight: '500',
      color: '#FFFFFFCC',
      includeFontPadding: false,
    },
    arrival: { position: 'absolute', left: 60, top: -65, width: 190, height: 190 },
    gift: { position: 'absolute', left: 139, top: 14 },
    giftPicture: { width: 32, height: 32 },
    latest: {
      position: 'absolute',
      left: 171,
      top: 6,
      fontFamily: fonts.sans,
      fontSize: 12,
      color: colors.white,
      includeFontPadding: false,
      // It lies on the edge of the background.
      textShadowColor: colors.black,
      textShadowOffset: { width: 0, height: 0 },
      textShadowRadius: 3,
    },
    // Grows away from the gift.
    total: { position: 'absolute', left: 190, top: 15, transformOrigin: 'left' },
  }),
  ...css.create({
    // Makes way softly for the row above.
    place: {
      position: 'absolute',
      left: 0,
      top: 0,
      transitionProperty: 'transform',
      transitionDuration: 200,
      transitionTimingFunction: 'ease-in-out',
    },
    row: { width: 300, height: 60, animationFillMode: 'both', animationTimingFunction: 'ease-in-out' },
    // A spring swings less each time.
    coming: {
      animationName: {
        from: shift(-240),
        '18.6%': shift(39),
        '37.2%': shift(-6.4),
        '55.8%': shift(1),
        '74.4%': shift(0),
        to: shift(0),
      },
      animationDuration: SLIDE_MS,
    },
    leaving: {
      animationName: {
        from: { opacity: 1, transform: [{ translateY: 0 }] },
        to: { opacity: 0, transform: [{ translateY: 30 }] },
      },
      animationDuration: HIDE_MS,
    },
    giftPop: {
      animationName: { from: size(1), '50%': size(1.3), to: size(1) },
      animationDuration: 240,
      animationTimingFunction: 'ease-in-out',
    },
    totalPop: {
      animationName: { from: size(1), '45%': size(1.51), '50%': size(1.5), '95%': size(0.98), to: size(1) },
      animationDuration: 300,
      animationTimingFunction: 'ease-in-out',
    },
  }),
}
