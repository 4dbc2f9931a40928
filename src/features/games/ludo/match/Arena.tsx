import type { Ludo106Seat } from '@protocol/ludo'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { spacing, typography } from '@/ui/theme'
import { ludoColors } from '../ludoColors'
import { SeatCircle } from './SeatCircle'

type ArenaProps = { seats: readonly Ludo106Seat[]; players: number }

/** The seats of the table that fills, clockwise from the top left. */
export function Arena({ seats, players }: ArenaProps) {
  const t = useText('screens')
  const { width } = useWindowDimensions()
  const size = Math.min(118, 0.28 * width)
  const seat = (at: number) => <SeatCircle seat={seats[at] ?? null} size={size} botLabel={t('ludo106.robot')} />
  const versus = <Text style={styles.versus}>VS</Text>

  if (players === 2) {
    return (
      <View style={styles.row}>
        {seat(0)}
        <View style={{ height: size, justifyContent: 'center' }}>{versus}</View>
        {seat(1)}
      </View>
    )
  }
  return (
    <View style={styles.table}>
      <View style={styles.wideRow}>
        {seat(0)}
        {seat(1)}
      </View>
      {versus}
      <View style={styles.wideRow}>
        {seat(3)}
        {seat(2)}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  table: { alignItems: 'center' },
  row: { flexDirection: 'row', justifyContent: 'center', gap: spacing.sm },
  wideRow: { flexDirection: 'row', justifyContent: 'center', gap: spacing.huge },
  versus: {
    ...typography.display1,
    fontStyle: 'italic',
    fontWeight: typography.weight.extrabold,
    color: ludoColors.gold,
  },
})
