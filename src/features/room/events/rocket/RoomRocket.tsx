/*
 * Shows the room's rocket as a button with its progress, and starts the launches that wait in the
 * room's state. It follows the step of the first launch in the queue: while there is one, the
 * button gives way and the levels panel is closed. A waiting launch is started once effects can be
 * seen and no gift is playing. Further steps are not made here; this component reacts to them as
 * the state changes.
 */
import type { RocketState } from '@protocol/rocket'
import { useEffect } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useBusy } from '@/core/busy'
import { short } from '@/core/numbers'
import { usePreference } from '@/core/preferences'
import { useIsBehindCard } from '@/features/visit/EventCard'
import { roomLayers } from '@/features/visit/roomLayers'
import { roomSettings } from '@/features/visit/roomSettings'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { useBehind } from '@/platform/screen/behind'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, fonts, typography } from '@/ui/theme'
import { EffectLayer } from '../../effects/EffectLayer'
import { isGiftOn } from '../../effects/gifts/giftQueues'
import { useEffectsSeen } from '../../effects/useEffectsSeen'
import { levelPicture, rocketPicture } from './rocketLooks'
import { playLaunch } from './rocketRequests'

/** The rocket that this room's gifts fuel. Launches play once somebody can see them, one after the other. */
export function RoomRocket() {
  const isSeen = useEffectsSeen()
  const rocket = useRoom((room) => room.rocket)
  // Undefined when no launch is queued. Only the step is picked, since nothing here needs the rest
  // of the launch.
  const step = useRoom(({ launches }) => launches[0]?.step)
  const [hasFilms] = usePreference(roomSettings.rocketBlastAnimation)
  // Browsers have no keyboard that would cover it: it would lie over the field.
  const isTyping = useRoom(({ chat }) => chat.isInputOpen)
  // Any step counts, even a result that is still on show, so the button returns only after the
  // last launch has left the queue.
  const isAtRest = isSeen && !step
  const behind = useBehind(useIsBehindCard())
  // Somebody has paid for the film that plays. The next one waits for ours.
  const isFree = !useRoom(isGiftOn)
  // Before it takes off, too, or something would slip in.
  useBusy('film', isSeen && (step === 'waiting' || step === 'film'))

  // Runs again when one of the four values changes. A launch that came while effects were out of
  // sight or a gift was playing therefore starts as soon as that ends, without new news.
  useEffect(() => {
    if (isSeen && isFree && step === 'waiting') playLaunch(hasFilms)
  }, [isSeen, isFree, step, hasFilms])
  // Closes the panel both when a launch arrives and when effects can no longer be seen, as the
  // button that opens it is gone as well.
  useEffect(() => {
    if (!isAtRest) roomLayers.close('rocketLevels')
  }, [isAtRest])

  return (
    <EffectLayer behind={behind}>{isAtRest && !isTyping && rocket && <RocketButton rocket={rocket} />}</EffectLayer>
  )
}

function RocketButton({ rocket: { level, cur, max } }: { rocket: RocketState }) {
  const t = useText('liveRoom')
  // The button stands 60 above the safe area, and higher by the space that the player takes: an
  // inset of 34 with a player of 50 makes 144.
  const { bottom } = useSafeAreaInsets()
  const playerSpace = useRoom((room) => room.playerSpace)
  const progress = `${short(cur, 'rocket')}/${short(max, 'rocket')}`
  return (
    <Pressable
      role="button"
      aria-label={`${t('rocket.title')} ${progress}`}
      onPress={() => roomLayers.open('rocketLevels')}
      style={({ pressed }) => [styles.button, { bottom: bottom + 60 + playerSpace }, pressed && styles.pressed]}
    >
      <FrescoImage source={levelPicture(level)} resizeMode="contain" style={styles.art} />
      <View style={styles.pill}>
        <FrescoImage
          source={rocketPicture('ic_treasure_box_score_bg.webp')}
          resizeMode="stretch"
          style={StyleSheet.absoluteFill}
        />
        <FittingText minScale={0.55} style={styles.count}>
          {progress}
        </FittingText>
      </View>
    </Pressable>
  )
}

/**
 * Width of the button and side of the picture. The pill below is 16 high and is pulled up by 8, so
 * half of it overlaps the picture.
 */
const SIZE = 46

const styles = StyleSheet.create({
  button: { position: 'absolute', right: 8, width: SIZE },
  pressed: { opacity: 0.7 },
  art: { width: SIZE, height: SIZE },
  pill: { height: 16, marginTop: -8, paddingHorizontal: 4, justifyContent: 'center' },
  count: {
    fontFamily: fonts.sans,
    fontSize: 10,
    lineHeight: 16,
    fontWeight: typography.weight.bold,
    textAlign: 'center',
    color: colors.white,
  },
})
