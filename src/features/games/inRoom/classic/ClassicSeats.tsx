import type { ClassicSeat, ClassicTable } from '@protocol/games'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { withAlpha } from '@/ui/colorMath'
import { SURPRISE_MS } from '@/ui/sheets/pressShield'
import { SpokenText } from '@/ui/text/SpokenText'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { liveHint, type Standing, summaryOf } from './classicTable'
import type { Wish } from './useClassicTable'

type ClassicSeatsProps = {
  table: ClassicTable
  standing: Standing
  /** The room's owner and its admins start what others have opened, too. */
  canManage: boolean
  isBusy: boolean
  error: string
  onError: (text: string) => void
  onWish: Wish
  /** Into the running match. */
  onEnter: () => void
}

/**
 * Who sits at the table, and what one can do there. It may come by itself, and whoever has sat down pays when the match
 * starts.
 */
export function ClassicSeats({ table, standing, canManage, isBusy, error, ...on }: ClassicSeatsProps) {
  const t = useText('liveRoom')
  const isReady = useReady(SURPRISE_MS)
  const { onError, onWish, onEnter } = on
  const { isHost, isLive, isPlaying, isSeated } = standing
  const seats = table.seats ?? []
  const join = (seat: number) => (seat < 0 ? onError(t('classicLudo.full')) : onWish('ludo:join_table', { seat }))

  const isAlone = seats.filter(Boolean).length < 2
  const start = (
    <Button
      label={t('classicLudo.start')}
      disabled={isBusy || isAlone}
      onPress={() => onWish('ludo:start_table', {})}
    />
  )
  const leave = (label: string, kind?: 'dangerOutline') => (
    <Button kind={kind} label={label} disabled={isBusy} onPress={() => onWish('ludo:leave_table', {})} />
  )
  const main = () => {
    if (isLive && table.launch)
      return <Button label={t(isPlaying ? 'classicLudo.goBack' : 'classicLudo.watch')} onPress={onEnter} />
    if (isHost) return start
    if (isSeated) return leave(t('classicLudo.standUp'))
    return <Button label={t('room.join')} disabled={isBusy} onPress={() => join(seats.indexOf(null))} />
  }

  return (
    <View collapsable={false} style={[styles.page, !isReady && styles.resting]}>
      <Text style={styles.summary}>{summaryOf(t, table)}</Text>
      <View style={styles.seats}>
        {seats.map((seat, i) => (
          <SeatTile
            key={i}
            seat={seat}
            color={seatColors[i % seatColors.length] ?? colors.primary}
            isOpen={!isLive && !isSeated}
            isBusy={isBusy}
            isLive={isLive}
            onJoin={() => join(i)}
          />
        ))}
      </View>
      {error !== '' && <SpokenText text={error} style={styles.error} />}
      {isLive && <Text style={styles.hint}>{t(liveHint(standing))}</Text>}
      <View style={styles.actions}>
        <View style={styles.action}>{main()}</View>
        {!isLive && isHost && <View style={styles.action}>{leave(t('classicLudo.close'), 'dangerOutline')}</View>}
        {!isLive && !isHost && canManage && <View style={styles.action}>{start}</View>}
      </View>
    </View>
  )
}

/** Red, green, yellow, blue: what people play with. */
const seatColors = ['#e53935', '#43a047', '#fbc02d', '#1e88e5']

type SeatTileProps = {
  seat: ClassicSeat
  color: string
  /** For the one who looks. */
  isOpen: boolean
  isBusy: boolean
  isLive: boolean
  onJoin: () => void
}

function SeatTile({ seat, color, isOpen, isBusy, isLive, onJoin }: SeatTileProps) {
  const t = useText('liveRoom')
  const frame = { borderColor: color, backgroundColor: withAlpha(color, 0.14) }
  if (seat) {
    const name = localizeHiddenName(seat.name)
    return (
      <View style={[styles.seat, frame]}>
        <Avatar uri={seat.avatar} size={48} fallback="glyph" ring={{ color, width: 2 }} />
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      </View>
    )
  }
  if (isLive) {
    return (
      <View style={[styles.seat, frame]}>
        <Text style={styles.free}>—</Text>
      </View>
    )
  }
  return (
    <Pressable
      role="button"
      disabled={!isOpen || isBusy}
      onPress={onJoin}
      style={({ pressed }) => [styles.seat, frame, pressed && styles.pressed, isOpen && isBusy && styles.pressed]}
    >
      <Text style={[styles.free, isOpen && styles.join]}>{isOpen ? `+ ${t('room.join')}` : '—'}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  page: { gap: spacing.lg },
  resting: { pointerEvents: 'none' },
  summary: { ...typography.body, color: colors.textSecondary, textAlign: 'center' },
  seats: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.md },
  seat: {
    flexGrow: 1,
    flexBasis: '42%',
    minHeight: 96,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s6,
    padding: spacing.sm,
    borderWidth: 1.5,
    borderRadius: radius.lg,
  },
  pressed: { opacity: 0.6 },
  name: { ...typography.bodySm, maxWidth: '100%', fontWeight: typography.weight.semibold, color: colors.text },
  free: { ...typography.body, color: colors.textMuted },
  join: { fontWeight: typography.weight.bold, color: colors.text },
  error: { ...typography.body, color: colors.error, textAlign: 'center' },
  hint: { ...typography.body, color: colors.goldLight, textAlign: 'center' },
  actions: { flexDirection: 'row', gap: spacing.sm },
  action: { flex: 1 },
})
