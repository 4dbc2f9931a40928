/*
 * Shows the first waiting pouch as a small bag that wiggles now and then, and opens the pouch card
 * when pressed. Everything comes from the room store: the list of pouches gives the bag, the badge
 * and the countdown, and the game fields decide whether and where it stands. A press goes back
 * into the same store through `openCard`. The keyframes are worked out once, from the constants
 * below the component.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { CountBadge, useCounted } from '@/ui/CountBadge'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, fonts, palette, radius, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { PouchCountdown } from './PouchCountdown'
import { openCard } from './pouchChanges'
import { bagPicture } from './pouchLooks'

/** The oldest pouch that waits for us, and how many there are. */
export function CornerPouch() {
  const t = useText('liveRoom')
  const loop = useLoop()
  const pouch = useRoom(({ pouches }) => pouches[0])
  const count = useRoom(({ pouches }) => pouches.length)
  // Uses the same bound as the badge: a single pouch shows no number, so 0 is passed for it.
  const name = useCounted(t('menu.luckyPouch'), count > 1 ? count : 0)
  const isGameOpen = useRoom((room) => room.roomGameMode)
  const stage = useRoom(({ gameStage }) => gameStage)
  // In a game the position is reckoned from the bottom of the stage, so nothing is drawn until the
  // stage is known. Without a game the stage doesn't matter.
  if (!pouch || (isGameOpen && !stage)) return null
  const { tier, status, activeAt } = pouch
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={() => useRoom.setState(openCard)}
      style={({ pressed }) => [
        styles.corner,
        // A game has seats in the usual place. Its last chat lines leave one.
        isGameOpen && stage ? { top: stage.bottom + 8, right: EDGE } : { top: 78, left: EDGE },
        pressed && styles.pressed,
      ]}
    >
      <Animated.View style={[loop(wiggle, PAUSE_MS + WIGGLES * 4 * STEP_MS), { animationTimingFunction: 'linear' }]}>
        <FrescoImage source={bagPicture(tier)} resizeMode="contain" style={styles.bag} />
      </Animated.View>
      {count > 1 && (
        <View style={styles.count}>
          <CountBadge count={count} max={9} />
        </View>
      )}
      {status === 'gathering' && <PouchCountdown activeAt={activeAt} style={styles.time} vanishes />}
    </Pressable>
  )
}

/**
 * One round is 1600 ms of rest and 3 * 4 steps of 170 ms, 3640 ms in all. The loop in the
 * component and the shares in `wiggle` both build this sum; if only one of them changed, the steps
 * would no longer last `STEP_MS`.
 */
const PAUSE_MS = 1600
const WIGGLES = 3
const STEP_MS = 170

const turned = (degrees: number) => ({ transform: [{ rotate: `${degrees}deg` }] })

/** It rests, then turns to and fro three times. */
const wiggle = Object.fromEntries([
  ['from', turned(0)],
  ...Array.from({ length: WIGGLES * 4 + 1 }, (_, step) => {
    // Step 0 falls on 1600 / 3640, or 43.956%, and ends the rest, since the angle is 0 from the
    // start until then. Step 1 falls on 48.626%. Step 12 gives exactly 1 and becomes `to`.
    const share = (PAUSE_MS + step * STEP_MS) / (PAUSE_MS + WIGGLES * 4 * STEP_MS)
    // Four steps make one wiggle: upright, left, upright, right. The last step, 12, has the
    // remainder 0, so the bag ends upright and the next round starts without a jump.
    return [share < 1 ? `${(100 * share).toFixed(3)}%` : 'to', turned([0, -15, 0, 15][step % 4] ?? 0)]
  }),
])

/** Between the header and the first seat. */
const SIZE = 44
/**
 * Kept from the left side usually, and from the right one during a game.
 */
const EDGE = 6

const styles = StyleSheet.create({
  corner: { position: 'absolute', width: SIZE, height: SIZE, alignItems: 'center' },
  pressed: { opacity: 0.7 },
  bag: { width: SIZE, height: SIZE },
  count: { position: 'absolute', top: -2, right: -6 },
  time: {
    position: 'absolute',
    bottom: -7,
    paddingHorizontal: 6,
    borderRadius: radius.full,
    overflow: 'hidden',
    fontFamily: fonts.sans,
    fontSize: 11,
    lineHeight: 16,
    fontWeight: typography.weight.bold,
    fontVariant: ['tabular-nums'],
    color: colors.goldLight,
    backgroundColor: palette.overlay.dimmer,
  },
})
