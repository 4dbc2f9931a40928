import { StyleSheet, Text } from 'react-native'
import { hiddenNumberOf } from '@/features/people/hiddenNames'
import { isHidden, shownName } from '@/features/visit/people/seatNames'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { across, colors, radius, spacing, typography } from '@/ui/theme'
import { SeatButton } from '../../seats/SeatButton'
import { type BattleSlotCardProps, battleLooks, Picture, Voice } from './BattleSlotCard'

/** One seat of a team where there is little place for all of them, as below a video. */
export function FlatSlotCard({ participant, seatNumber, seatLabel, team, cardWidth, ...presses }: BattleSlotCardProps) {
  const look = battleLooks[team ?? 'none']
  const person = participant?.id ? participant : null
  return (
    <SeatButton
      seatNumber={seatNumber}
      slot={participant}
      isMuted={person?.isMuted}
      {...presses}
      style={({ pressed }) => [{ width: cardWidth }, pressed && styles.pressed]}
    >
      <GradientBox
        colors={look.body}
        {...across}
        style={[styles.body, { borderColor: look.edge }, person?.isPending && styles.pending]}
      >
        {person ? (
          <>
            <Picture person={person} size={FACE} />
            <Text numberOfLines={1} style={styles.name}>
              {/* The mask says that they hide. They differ by their number. */}
              {(isHidden(person) && hiddenNumberOf(person.name)) || shownName(person)}
            </Text>
            {person.isMuted && <MaterialIcon name="microphone-off" size={10} color={colors.white} />}
            <Voice userId={person.id} color={look.accent} isFlat />
          </>
        ) : participant?.isLocked ? (
          <Icon name="lock-closed" size={14} color={colors.textSecondary} />
        ) : (
          <Text style={styles.free}>{seatLabel ?? '+'}</Text>
        )}
      </GradientBox>
    </SeatButton>
  )
}

const FACE = 26

const styles = StyleSheet.create({
  pressed: { opacity: 0.8 },
  pending: { opacity: 0.55 },
  body: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s4,
    paddingHorizontal: 3,
    borderWidth: 1,
    borderRadius: radius.r10,
    overflow: 'hidden',
  },
  name: { ...typography.xs, flex: 1, fontWeight: typography.weight.bold, color: colors.white },
  free: { ...typography.sm, fontWeight: typography.weight.bold, color: colors.textSecondary },
})
