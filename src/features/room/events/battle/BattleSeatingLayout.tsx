import { deriveTeamFromSeat } from '@protocol/rules/battleTeams'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useRoom } from '@/features/visit/useRoom'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { springIn } from '@/ui/springIn'
import { motion, palette, spacing } from '@/ui/theme'
import { isCinema } from '../../media/video/cinema'
import { teamColors } from '../../seats/BattleRing'
import { holdSeat, pressSeat } from '../../state/seatActions'
import { BattleCall } from './BattleCall'
import { BattleSlotCard } from './BattleSlotCard'
import { hostTeamOf, isPreparingBattle } from './battleState'
import { CARD_GAP, cardWidthFor } from './cardWidthFor'
import { FlatSlotCard } from './FlatSlotCard'

/** Two rows of four, the red team on the left and the blue one on the right. */
const PLACES = [
  [1, 2, 3, 4],
  [5, 6, 7, 8],
]

/** Less leaves no place for high cards beside what calls to the battle. */
const HIGH_ENOUGH = 700

function useIsFlat(): boolean {
  const { top, bottom } = useSafeAreaInsets()
  const isLow = useWindowDimensions().height - top - bottom < HIGH_ENOUGH
  return useRoom((room) => isCinema(room) || (isLow && isPreparingBattle(room)))
}

/** The seats while two teams fight, or get ready to. Those from the tenth on are out of reach meanwhile. */
export function BattleSeatingLayout() {
  const hasHostSeat = useRoom(({ seats }) => seats.length >= 9)
  const isPreparing = useRoom(isPreparingBattle)
  const isFlat = useIsFlat()
  const width = cardWidthFor(useWindowDimensions().width)
  return (
    <Animated.View style={[styles.layout, coming]}>
      <Halves />
      <ScrollView
        alwaysBounceVertical={false}
        showsVerticalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={[styles.rows, isFlat && styles.flatRows]}
      >
        {hasHostSeat && (
          <View style={styles.row}>
            <BattleSeat seatNumber={1} width={width} />
          </View>
        )}
        {PLACES.map((row) => (
          <View key={row[0]} style={styles.row}>
            {row.map((place) => (
              <BattleSeat key={place} seatNumber={hasHostSeat ? place + 1 : place} place={place} width={width} />
            ))}
          </View>
        ))}
      </ScrollView>
      {isPreparing && <BattleCall />}
    </Animated.View>
  )
}

/** Reads nothing that changes with the points. The host's seat has no `place`. */
function BattleSeat({ seatNumber, place, width }: { seatNumber: number; place?: number; width: number }) {
  const slot = useRoom(({ seats }) => seats[seatNumber - 1]) ?? null
  const team = useRoom((room) => deriveTeamFromSeat(seatNumber, room.seats.length, hostTeamOf(room)))
  const Card = useIsFlat() ? FlatSlotCard : BattleSlotCard
  return (
    <Card
      participant={slot}
      seatNumber={seatNumber}
      seatLabel={place}
      team={team}
      cardWidth={width}
      onPress={() => pressSeat(seatNumber, slot)}
      onLongPress={() => holdSeat(seatNumber)}
    />
  )
}

function Halves() {
  return (
    <View style={[StyleSheet.absoluteFill, styles.halves]}>
      <GradientBox colors={tint(teamColors.red)} style={styles.half} />
      <View style={styles.divider} />
      <GradientBox colors={tint(teamColors.blue)} style={styles.half} />
    </View>
  )
}

const tint = (color: string) => [withAlpha(color, 0), withAlpha(color, 0.35), withAlpha(color, 0)] as const

const spring = springIn(0.93, motion.spring.soft.damping, motion.spring.soft.stiffness)
const coming = {
  ...spring,
  animationName: [{ from: { opacity: 0 } }, spring.animationName],
  animationDuration: [400, spring.animationDuration],
}

const styles = StyleSheet.create({
  layout: { flexShrink: 1, zIndex: 1 },
  scroll: { flexGrow: 0 },
  // Lights shine out of the cards.
  rows: { gap: CARD_GAP, paddingVertical: spacing.s8 },
  flatRows: { gap: spacing.s4, paddingVertical: spacing.s4 },
  row: { flexDirection: 'row', justifyContent: 'center', gap: CARD_GAP },
  halves: { flexDirection: 'row', pointerEvents: 'none' },
  half: { flex: 1 },
  divider: { width: 1, backgroundColor: palette.glass.borderSoft },
})
