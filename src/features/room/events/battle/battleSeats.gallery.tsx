/*
 * Shows the seat cards of a battle in their various states, and below them the whole seating
 * during a preparation. The cards get their data as props. The seating gets none, so an effect
 * fills the shared room store for it and hands back a cleanup for when the gallery is left.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { hiddenLabel, MASK_AVATAR } from '@/features/people/hiddenNames'
import type { SeatSlot } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { setSpeakingIds } from '@/features/visit/voice/speaking'
import { art, Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import { person } from '../../seats/samplePeople'
import { BattleSeatingLayout } from './BattleSeatingLayout'
import { BattleSlotCard } from './BattleSlotCard'
import { cardWidthFor } from './cardWidthFor'

const hidden = { name: hiddenLabel(48213), avatar: MASK_AVATAR, isInvisible: true }
/**
 * The order matters: the index gives each card its seat number and, by `i % 4 < 2`, its team.
 * Cards 1, 2, 5 and 6 are red, the others blue.
 */
const slots: SeatSlot[] = [
  null,
  { isLocked: true },
  person('speaker-Selin'),
  person('Can', { isMuted: true }),
  person('Mert', { isPending: true }),
  person('Leyla', hidden),
  person('Bartholomäus-Maximilian', { vipLevel: 7 }),
  person('Lost', { avatar: art('deleted/picture.webp'), isLocked: true }),
]
/**
 * Takes the first seat in the store. With the eight slots that makes nine seats, enough for
 * `showsBattleSeats`, which wants at least eight.
 */
const host = person('speaker-Ayse', { role: 'host' })

/** Seats of a battle in all their states, and how they stand while it is prepared. */
export function Gallery() {
  useEffect(() => {
    // The first id is written out, so it has to match the one that the sample person gets, or that
    // card won't show as speaking.
    setSpeakingIds(new Set(['gallery-speaker-Selin', host.id]))
    useRoom.setState({ seats: [host, ...slots], battlePrep: { duration: 300, hostTeam: 'none' }, isHost: true })
    // Returned, not called: React runs it when the gallery unmounts, so the sample room doesn't
    // stay in the store.
    return useRoom.empty
  }, [])

  return (
    <>
      <Example name="Empty, locked, speaking, muted, reserved, hidden, long, no picture">
        <View style={styles.row}>
          {slots.map((slot, i) => (
            <BattleSlotCard
              key={i}
              participant={slot}
              seatNumber={i + 1}
              seatLabel={i + 1}
              team={i % 4 < 2 ? 'red' : 'blue'}
              cardWidth={cardWidthFor(360)}
              onPress={() => {}}
              onLongPress={() => {}}
            />
          ))}
        </View>
      </Example>
      <Example name="A host who gets a battle ready">
        <BattleSeatingLayout />
      </Example>
    </>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.s6 } })
