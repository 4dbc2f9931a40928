/*
 * Draws the round button of a pouch in two forms: one that can be pressed and sends out rings, and
 * one that only counts down. Both use the same face and the same outer size, so the card around
 * them doesn't shift when one takes the other's place. What a press does is up to the caller, who
 * also tells through `busy` when the rings and further presses have to stop.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, fonts, palette } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { PouchCountdown } from './PouchCountdown'
import { pouchPicture } from './pouchLooks'

/** Opens a pouch. Rings go out from it as long as it waits. */
export function BreatheButton({ busy, onPress }: { busy: boolean; onPress: () => void }) {
  // Also the name for screen readers, which stays while `busy` turns the visible word into an
  // ellipsis.
  const label = useText('liveRoom')('pouch.open')
  return (
    <View style={styles.place}>
      {!busy && (
        <>
          <Ring />
          <Ring delayMs={1000} />
        </>
      )}
      <Pressable
        role="button"
        aria-label={label}
        aria-busy={busy}
        disabled={busy}
        onPress={onPress}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <Face />
        <FittingText minScale={0.5} style={[styles.label, styles.word]}>
          {busy ? '…' : label}
        </FittingText>
      </Pressable>
    </View>
  )
}

/** The same until it may be opened. */
export function ClosedButton({ activeAt }: { activeAt: string | number }) {
  // Plain views without a role or a press handler, so a pouch can't be opened from here.
  return (
    <View style={styles.place}>
      <View style={styles.button}>
        <Face />
        <PouchCountdown activeAt={activeAt} style={[styles.label, styles.time]} />
      </View>
    </View>
  )
}

const Face = () => (
  <FrescoImage source={pouchPicture('open_btn.webp')} resizeMode="contain" style={StyleSheet.absoluteFill} />
)

/**
 * The button shows two of these, the second 1000 ms later. Each is visible for the first third of
 * its 3000 ms, so one ring follows the other and then a second passes without any.
 */
function Ring({ delayMs = 0 }: { delayMs?: number }) {
  const loop = useLoop()
  // The timing function stands after the loop's styles, so it wins over one that they may bring.
  return <Animated.View style={[styles.ring, loop(pulse, 3000, delayMs), { animationTimingFunction: 'linear' }]} />
}

/** Out within the first second of three. */
const pulse = {
  from: { opacity: 0.7, transform: [{ scale: 1 }] },
  '33.333%': { opacity: 0, transform: [{ scale: 1.5 }] },
  to: { opacity: 0, transform: [{ scale: 1.5 }] },
}

/**
 * The rings grow to 1.5 times this, 138 across. A transform takes no room in the layout, so they
 * pass over their neighbours without moving them.
 */
const SIZE = 92

/**
 * The ring's own opacity of 0 keeps it unseen whenever no keyframe applies to it. The word gets 92
 * - 20 = 72 of the width, and `FittingText` may shrink it to half its size.
 */
const styles = StyleSheet.create({
  place: { ...circle(SIZE), marginVertical: 14 },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.8, transform: [{ scale: 0.96 }] },
  ring: { ...StyleSheet.absoluteFill, borderRadius: SIZE / 2, opacity: 0, backgroundColor: colors.gold },
  label: { fontFamily: fonts.sans, fontSize: 26, lineHeight: 32, fontWeight: '800', color: palette.bg900 },
  // Within the rim of the coin.
  word: { maxWidth: SIZE - 20, textAlign: 'center' },
  time: { fontSize: 22, fontVariant: ['tabular-nums'] },
})
