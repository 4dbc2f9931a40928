import type { BattleTeam } from '@protocol/rules/battleTeams'
import { StyleSheet, Text, View } from 'react-native'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { CpSlotImage } from '@/features/relations/CpSlotImage'
import { isHidden, shownName } from '@/features/visit/people/seatNames'
import type { SeatReaction as Reaction, SeatSlot } from '@/features/visit/roomTypes'
import { circle } from '@/ui/circle'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { SeatScoreOverlay } from '../events/scoreboard/SeatScoreOverlay'
import { CHAIR_FOOT, CinemaChair } from './CinemaChair'
import { SeatButton } from './SeatButton'
import { SeatOccupant } from './SeatOccupant'

export type MicSlotProps = {
  participant: SeatSlot
  /** The seat's number. */
  position: number
  /** Diameter. */
  slotSize?: number
  /** To the next seat: names may reach into it. */
  gap?: number
  activeEmoji?: Reaction | null
  battleTeam?: BattleTeam
  /** Drawn as a cinema chair. */
  cinema?: boolean
  /** Points of whoever sits here, while the room counts them, and how rich their plaque is. */
  score?: number
  scoreLevel?: number
  /** Art for somebody who sits here together with their partner or confidant. */
  decoration?: string
  onPress?: () => void
  onLongPress?: () => void
}

const NAME_WIDTH = 60
/** Hearts and frames of couples and confidants, beside the picture. */
const SEAT_DECO_SCALE = 1.65

/** One seat of a room: free, locked, or with somebody on it. */
export function MicSlot({
  participant,
  position,
  slotSize: size = 64,
  gap = spacing.md,
  activeEmoji = null,
  battleTeam,
  cinema = false,
  score,
  scoreLevel,
  decoration,
  onPress,
  onLongPress,
}: MicSlotProps) {
  const person = participant?.id ? participant : null
  const name = person && shownName(person)
  const nameWidth = Math.min(NAME_WIDTH, size + gap - spacing.s2)
  // A chair reaches further down: the name goes below it, into the space between the rows.
  const lowered = cinema ? (CHAIR_FOOT - 1) * size - spacing.sm : 0

  // Back and arms of a chair stay in view.
  const pictureSize = cinema ? 0.76 * size : size
  const occupant = person && (
    <>
      {/* What somebody threw or said last goes with them, and is not seen on whoever sits there next. */}
      <SeatOccupant
        key={person.id}
        person={person}
        size={pictureSize}
        reaction={activeEmoji}
        team={battleTeam}
        cinema={cinema}
      />
      {decoration && (
        <CpSlotImage slot={decoration} style={[styles.decoration, circle(pictureSize * SEAT_DECO_SCALE)]} />
      )}
    </>
  )

  return (
    <SeatButton
      seatNumber={position}
      slot={participant}
      onPress={onPress}
      onLongPress={onLongPress}
      style={({ pressed }) => [{ width: size }, pressed && styles.pressed]}
    >
      <View style={[styles.seat, { height: size }]}>
        {cinema && <CinemaChair size={size} />}
        {person && cinema ? (
          <View style={[styles.seat, { height: size, top: -0.12 * size }]}>{occupant}</View>
        ) : person ? (
          occupant
        ) : (
          <FreeSeat size={size} isLocked={Boolean(participant?.isLocked)} cinema={cinema} />
        )}
        {person && score !== undefined && <SeatScoreOverlay score={score} level={scoreLevel} slotSize={size} />}
        {person && participant?.isLocked && (
          <View style={[styles.badge, styles.lock]}>
            <Icon name="lock-closed" size={9} color={colors.gold} />
          </View>
        )}
        {participant?.seatMuted && (
          <View style={[styles.badge, styles.muted, person && score !== undefined && styles.aside]}>
            <MaterialIcon name="microphone-off" size={11} color={colors.error} />
          </View>
        )}
      </View>
      {/* Wider than the seat: it reaches out to both sides. */}
      <View style={[styles.plate, { top: lowered, width: nameWidth, marginHorizontal: (size - nameWidth) / 2 }]}>
        {person ? (
          <View style={[styles.line, person.equippedNickEffect && styles.ground]}>
            <ColoredUsername
              username={name || `${position}`}
              vipLevel={person.vipLevel}
              nickEffect={person.equippedNickEffect}
              // Hidden people differ by their number alone, so it has to show.
              numberOfLines={isHidden(person) ? 2 : 1}
              style={[styles.name, isHidden(person) && styles.hidden, !person.equippedNickEffect && styles.shade]}
            />
          </View>
        ) : (
          <Text style={[styles.name, styles.number]}>{position}</Text>
        )}
      </View>
    </SeatButton>
  )
}

function FreeSeat({ size, isLocked, cinema }: { size: number; isLocked: boolean; cinema: boolean }) {
  const icon = (
    <Icon
      name={isLocked ? 'lock-closed' : 'add'}
      size={Math.max(16, 0.35 * size)}
      color={iconColor(isLocked, cinema)}
    />
  )
  // On the chair's back.
  if (cinema) return <View style={{ top: 0.2 * size }}>{icon}</View>
  return <View style={[styles.free, circle(size), isLocked && styles.locked]}>{icon}</View>
}

function iconColor(isLocked: boolean, cinema: boolean): string {
  if (cinema) return colors.goldLight
  return isLocked ? colors.textMuted : colors.textSecondary
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.7 },
  seat: { alignItems: 'center', justifyContent: 'center' },
  free: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: palette.glass.edge,
    backgroundColor: palette.overlay.soft,
  },
  decoration: { position: 'absolute' },
  locked: { backgroundColor: palette.glass.base },
  badge: {
    position: 'absolute',
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    backgroundColor: colors.surface,
  },
  muted: { bottom: -10, ...circle(20), borderColor: colors.errorBorder },
  // The points stay readable.
  aside: { left: -12 },
  lock: { right: -4, bottom: -2, ...circle(18), borderColor: withAlpha(colors.gold, 0.4) },
  // Below the microphone.
  plate: { alignItems: 'center', marginTop: spacing.sm },
  line: { maxWidth: '100%' },
  name: { fontSize: 11, lineHeight: 14, fontWeight: typography.weight.bold, color: colors.text, textAlign: 'center' },
  // Its second line lies in the space between the rows.
  hidden: { fontSize: 10, lineHeight: 12, marginBottom: -spacing.s10 },
  // Themes and frames may lie behind. On letters filled by a gradient a shadow would lie above it: these get a ground.
  shade: { textShadowColor: colors.background, textShadowOffset: { width: 0, height: 1 }, textShadowRadius: 3 },
  ground: {
    borderRadius: radius.sm,
    backgroundColor: palette.overlay.base,
    // An edge that takes no width from long names.
    boxShadow: `0 0 0 ${spacing.s2}px ${palette.overlay.base}`,
  },
  number: { fontFamily: typography.xs.fontFamily, color: colors.textSecondary },
})
