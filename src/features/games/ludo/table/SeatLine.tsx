/*
 * Fills the strip under a seat's picture with one of three things, tried in a fixed order. The
 * user's own seat comes first: while a robot plays it and it has no rank yet, the strip is a
 * button that calls `onTakeOver`. Otherwise dice show what was rolled, and a seat without rolls
 * shows the name. Nothing is kept here, so the strip follows its props alone.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { hiddenLabelShort, hiddenNumberOf, isHiddenName } from '@/features/people/hiddenNames'
import { useText } from '@/i18n/useText'
import { colors, fonts, palette, radius } from '@/ui/theme'
import type { LudoPlayer } from '../ludoState'
import { DieFace } from './DieFace'
import { SEAT_NAME_H } from './seatSizes'

type SeatLineProps = { player: LudoPlayer; scale: number; isMe: boolean; onTakeOver?: () => void }

/** As many as find room. */
const ROLLS = 6

/** Under the picture: what the player has rolled, else their name. */
export function SeatLine({ player: { status, rank, rolls, name }, scale, isMe, onTakeOver }: SeatLineProps) {
  const t = useText('screens')
  // The button and the dice take this as height, the name as its line height, so the seat doesn't
  // jump when one gives way to another. At scale 1.5 it is 27 points.
  const height = SEAT_NAME_H * scale
  // Stands before the rolls, or the button would be gone as soon as the robot had thrown.
  if (isMe && status === 'robot' && !rank) {
    return (
      <Pressable
        role="button"
        hitSlop={6}
        onPress={onTakeOver}
        style={[styles.chip, { height, paddingHorizontal: 8 * scale }]}
      >
        <Text allowFontScaling={false} numberOfLines={1} style={[styles.takeOver, { fontSize: 11 * scale }]}>
          {t('ludo106.takeOver')}
        </Text>
      </Pressable>
    )
  }
  // After eight rolls the dice show the third to the eighth, while the label reads out all eight.
  if (rolls.length > 0) {
    return (
      <View
        accessible
        role="img"
        aria-label={t('ludo106.thrown', { name, value: rolls.join(', ') })}
        style={[styles.rolls, { height }]}
      >
        {rolls.slice(-ROLLS).map((value, i) => (
          <DieFace key={i} value={value} size={17 * scale} />
        ))}
      </View>
    )
  }
  // The fixed width cuts a long name to one line instead of letting it widen the seat.
  return (
    <View style={{ width: 96 * scale }}>
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={[styles.name, { fontSize: 13 * scale, lineHeight: height }]}
      >
        {isHiddenName(name) ? hiddenLabelShort(hiddenNumberOf(name)) : name}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  chip: { justifyContent: 'center', borderRadius: radius.pill, backgroundColor: palette.gold.base },
  takeOver: { fontFamily: fonts.sans, fontWeight: '700', color: colors.background },
  rolls: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  name: {
    fontFamily: fonts.sans,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.white,
    textShadowColor: colors.overlayStrong,
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 3,
  },
})
