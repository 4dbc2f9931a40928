import { type BattleTeam, deriveTeamFromSeat } from '@protocol/rules/battleTeams'
import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { seatLabel } from '@/features/visit/people/seatNames'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { GradientBox } from '@/ui/GradientBox'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { across, colors, radius, spacing, typography } from '@/ui/theme'
import { teamColors } from '../../seats/BattleRing'

/** A battle has nine seats, and the first is the host's own. */
const SEATS = 9
const seatsOf = (team: BattleTeam) =>
  Array.from({ length: SEATS - 1 }, (_, i) => i + 2).filter((n) => deriveTeamFromSeat(n, SEATS, 'none') === team)

/** Who would fight whom, by the seats they have now. */
export function TeamPreview() {
  const t = useText('liveRoom')
  return (
    <View style={styles.teams}>
      <TeamColumn team="red" title={t('teamBattle.redTeam')} />
      <View style={styles.versus}>
        <MaterialIcon name="sword-cross" size={22} color={colors.gold} />
        <Text style={styles.vs}>{t('teamBattle.vs')}</Text>
      </View>
      <TeamColumn team="blue" title={t('teamBattle.blueTeam')} />
    </View>
  )
}

function TeamColumn({ team, title }: { team: BattleTeam; title: string }) {
  return (
    <View style={[styles.column, { borderColor: edges[team] }]}>
      <GradientBox colors={heads[team]} {...across} style={styles.head}>
        <Text numberOfLines={1} style={[styles.title, { color: teamColors[team] }]}>
          {title}
        </Text>
      </GradientBox>
      <View style={styles.seats}>
        {seats[team].map((seatNumber) => (
          <Seat key={seatNumber} seatNumber={seatNumber} color={teamColors[team]} />
        ))}
      </View>
    </View>
  )
}

function Seat({ seatNumber, color }: { seatNumber: number; color: string }) {
  const t = useText('liveRoom')
  const slot = useRoom((room) => room.seats[seatNumber - 1]) ?? null
  return (
    <View accessible role="img" aria-label={seatLabel(t, seatNumber, slot)} style={styles.seat}>
      {slot?.id ? (
        <Avatar uri={slot.avatar} name={slot.name} size={FACE + 4} ring={{ color, width: 2 }} />
      ) : (
        <View style={[styles.free, { borderColor: color }]}>
          <Text allowFontScaling={false} style={[styles.number, { color }]}>
            {seatNumber}
          </Text>
        </View>
      )}
    </View>
  )
}

const FACE = 38
const seats = { red: seatsOf('red'), blue: seatsOf('blue') }
const heads = { red: ['#450a0a', '#7f1d1d'], blue: ['#1e3a8a', '#172554'] } as const
const edges = { red: 'rgba(239,68,68,0.45)', blue: 'rgba(59,130,246,0.45)' }

const styles = StyleSheet.create({
  teams: { flexDirection: 'row', alignItems: 'center', gap: spacing.s8 },
  column: { flex: 1, borderWidth: 1, borderRadius: radius.md, overflow: 'hidden' },
  head: { alignItems: 'center', paddingVertical: spacing.s6 },
  title: { ...typography.caption, fontWeight: typography.weight.extrabold },
  // Two beside each other, as on their seats.
  seats: { flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.s10, paddingVertical: spacing.s10 },
  seat: { width: '50%', alignItems: 'center' },
  free: {
    ...circle(FACE + 4),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderStyle: 'dashed',
  },
  number: { ...typography.md, fontWeight: typography.weight.bold },
  versus: { alignItems: 'center' },
  vs: { ...typography.caption, fontWeight: typography.weight.extrabold, color: colors.gold },
})
