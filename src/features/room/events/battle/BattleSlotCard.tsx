import type { BattleTeam } from '@protocol/rules/battleTeams'
import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { Avatar } from '@/features/people/Avatar'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { isHidden, shownName } from '@/features/visit/people/seatNames'
import { useLightMode } from '@/features/visit/roomSettings'
import type { SeatParticipant, SeatSlot } from '@/features/visit/roomTypes'
import { useIsSpeaking } from '@/features/visit/voice/speaking'
import { circle } from '@/ui/circle'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { SoundBars } from '@/ui/SoundBars'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { SeatButton } from '../../seats/SeatButton'
import { useSeatView } from '../../seats/seatViews'

export type BattleSlotCardProps = {
  participant: SeatSlot
  seatNumber: number
  /** Shows while nobody sits there. The host's card has a crown instead. */
  seatLabel?: number
  /** None: it stands between the teams. */
  team: BattleTeam | null
  cardWidth: number
  onPress: () => void
  onLongPress: () => void
}

/** One seat of a team. */
export function BattleSlotCard({
  participant,
  seatNumber,
  seatLabel,
  team,
  cardWidth,
  onPress,
  onLongPress,
}: BattleSlotCardProps) {
  const look = battleLooks[team ?? 'none']
  const person = participant?.id ? participant : null
  const isHostCard = seatLabel === undefined
  return (
    <SeatButton
      seatNumber={seatNumber}
      slot={participant}
      isMuted={person?.isMuted}
      onPress={onPress}
      onLongPress={onLongPress}
      style={({ pressed }) => [sizeOf(cardWidth), pressed && styles.pressed]}
    >
      <Halo color={look.accent} />
      <GradientBox
        colors={look.body}
        style={[styles.body, { borderColor: look.edge }, person?.isPending && styles.pending]}
      >
        <Diamond slot={participant} size={Math.floor(cardWidth * 0.72)} color={look.frame} />
        {person && <Voice userId={person.id} color={look.accent} />}
        {isHostCard && (
          <View style={styles.crown}>
            <MaterialIcon name="crown" size={11} color={look.accent} />
          </View>
        )}
        {person ? (
          // The red of dear names would vanish on a red card.
          <View style={[styles.foot, styles.plate]}>
            <ColoredUsername
              username={shownName(person)}
              vipLevel={person.vipLevel}
              numberOfLines={1}
              style={[styles.name, isHidden(person) && styles.hidden]}
            />
          </View>
        ) : (
          !isHostCard && <Text style={[styles.foot, styles.name, styles.number]}>{seatLabel}</Text>
        )}
        {person?.isMuted && (
          <View style={styles.muted}>
            <MaterialIcon name="microphone-off" size={10} color={colors.error} />
          </View>
        )}
      </GradientBox>
    </SeatButton>
  )
}

function Halo({ color }: { color: string }) {
  const loop = useLoop()
  return (
    <Animated.View style={[styles.halo, { borderColor: color, boxShadow: `0 0 10px ${color}` }, loop(breathe, 2400)]} />
  )
}

const breathe = { from: { opacity: 0.25 }, '50%': { opacity: 1 }, to: { opacity: 0.25 } }

/** The frame stands on its corner, what it holds stays upright. */
function Diamond({ slot, size, color }: { slot: SeatSlot; size: number; color: string }) {
  const person = slot?.id ? slot : null
  return (
    <View style={[styles.gem, { width: size, height: size }]}>
      <View style={[StyleSheet.absoluteFill, styles.frame, { borderColor: color }]} />
      {person && <Picture person={person} size={Math.floor(size * 0.8)} />}
      {!person && slot?.isLocked && (
        <Icon name="lock-closed" size={Math.floor(size * 0.28)} color="rgba(255,255,255,0.55)" />
      )}
      {!person && !slot?.isLocked && <Text style={[styles.plus, { fontSize: Math.floor(size * 0.34) }]}>+</Text>}
    </View>
  )
}

/** Gifts fly to the picture: the card around it is higher, and the frame is turned. */
export function Picture({ person, size }: { person: SeatParticipant; size: number }) {
  const view = useSeatView(person.id)
  const isLight = useLightMode()
  return (
    <View ref={view} collapsable={false} style={circle(size)}>
      <Avatar uri={person.avatar} name={person.name} size={size} animated={!isLight} />
    </View>
  )
}

/** Draws by itself, without the card. */
export function Voice({ userId, color, isFlat }: { userId: string; color: string; isFlat?: boolean }) {
  if (!useIsSpeaking(userId)) return null
  return (
    <>
      <View testID="speaking" style={[styles.voice, { backgroundColor: color }]} />
      {!isFlat && <SoundBars height={10} style={styles.bars} />}
    </>
  )
}

export const battleLooks = {
  red: {
    accent: '#ef4444',
    body: ['#450a0a', '#991b1b', '#dc2626'],
    edge: 'rgba(255,190,80,0.65)',
    frame: 'rgba(255,200,100,0.85)',
  },
  blue: {
    accent: '#3b82f6',
    body: ['#172554', '#1e40af', '#2563eb'],
    edge: 'rgba(130,200,255,0.55)',
    frame: 'rgba(160,220,255,0.85)',
  },
  none: {
    accent: colors.gold,
    body: ['#1c1929', '#2d1f3d', '#3d2b5a'],
    edge: 'rgba(255,200,80,0.50)',
    frame: 'rgba(255,200,80,0.75)',
  },
} as const

const sizeOf = (width: number) => ({ width, height: Math.floor(width * 1.28) })

const styles = StyleSheet.create({
  pressed: { opacity: 0.8 },
  halo: {
    position: 'absolute',
    top: -4,
    right: -4,
    bottom: -4,
    left: -4,
    borderWidth: 1.5,
    borderRadius: radius.r12,
    pointerEvents: 'none',
  },
  body: { flex: 1, alignItems: 'center', borderWidth: 1.5, borderRadius: radius.r10, overflow: 'hidden' },
  pending: { opacity: 0.55 },
  gem: { marginTop: spacing.md, alignItems: 'center', justifyContent: 'center' },
  frame: {
    borderWidth: 1.5,
    borderRadius: radius.r6,
    backgroundColor: palette.overlay.soft,
    transform: [{ rotate: '45deg' }],
  },
  plus: { fontWeight: typography.weight.bold, color: colors.textSecondary },
  crown: { position: 'absolute', top: 2 },
  voice: { position: 'absolute', top: 0, left: 0, right: 0, height: 2 },
  bars: { position: 'absolute', bottom: 20 },
  foot: { position: 'absolute', right: 0, bottom: 0, left: 0, paddingVertical: spacing.s2 },
  plate: { backgroundColor: palette.overlay.base },
  name: { fontSize: 11, lineHeight: 14, fontWeight: typography.weight.bold, color: colors.text, textAlign: 'center' },
  // They differ by their number alone, so all of it has to show.
  hidden: { fontSize: 9 },
  number: { fontFamily: typography.xs.fontFamily, color: colors.textSecondary },
  muted: {
    position: 'absolute',
    right: 3,
    bottom: 20,
    ...circle(16),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.overlay.dimmer,
  },
})
