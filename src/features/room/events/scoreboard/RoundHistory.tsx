import type { ScoreboardRoundSummary } from '@protocol/scoreboard'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useText } from '@/i18n/useText'
import { useBehind } from '@/platform/screen/behind'
import { Icon } from '@/ui/Icon'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { fetchHistory, formatDateTime } from './boardRounds'
import { EmptyPicture } from './EmptyPicture'
import { RoundDetail } from './RoundDetail'

type RoundHistoryProps = { roundId: string | null; onDetails: (roundId: string) => void }

/** The rounds of before, and one of them in detail on top. */
export function RoundHistory({ roundId, onDetails }: RoundHistoryProps) {
  const t = useText('liveRoom')
  const roomId = useRoomVisit((visit) => visit.activeRoomId)
  const list = usePagedList<ScoreboardRoundSummary>({
    key: ['room', roomId, 'rounds'],
    load: async () => ({ rows: await fetchHistory() }),
    idOf: (round) => round.roundId,
  })
  return (
    <>
      <View {...useBehind(roundId !== null)} style={[styles.list, roundId !== null && styles.behind]}>
        <PagedList
          list={list}
          renderItem={(round) => <RoundCard round={round} onDetails={() => onDetails(round.roundId)} />}
          empty={<EmptyPicture text={t('scoreboard.noData')} />}
          texts={{ failed: t('scoreboard.loadFailed') }}
          contentStyle={styles.cards}
        />
      </View>
      {roundId !== null && (
        <View style={StyleSheet.absoluteFill}>
          <RoundDetail roundId={roundId} />
        </View>
      )}
    </>
  )
}

function RoundCard({ round, onDetails }: { round: ScoreboardRoundSummary; onDetails: () => void }) {
  const t = useText('liveRoom')
  const { winner, roundId, startedAt } = round
  return (
    <View style={styles.card}>
      <View style={styles.heading}>
        <Text style={styles.label}>{t('scoreboard.historyWinner')}</Text>
        <Pressable
          role="button"
          onPress={onDetails}
          style={({ pressed }) => [styles.details, pressed && styles.pressed]}
        >
          <Text style={styles.more}>{t('scoreboard.details')}</Text>
          <Icon name="chevron-forward" size={16} color={colors.primary} />
        </Pressable>
      </View>
      <View style={styles.winner}>
        {winner && <Avatar uri={winner.avatar} name={winner.nick} size={36} />}
        <Text numberOfLines={1} style={styles.nick}>
          {winner ? winner.nick : t('scoreboard.historyWinnerNone')}
        </Text>
      </View>
      <Text style={styles.fact}>
        {t('scoreboard.historyRound')} {roundId}
      </Text>
      <Text style={styles.fact}>
        {t('scoreboard.historyStart')} {formatDateTime(startedAt)}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  behind: { opacity: 0 },
  cards: { padding: spacing.lg, paddingTop: spacing.sm, gap: spacing.md },
  card: { padding: spacing.md, borderRadius: radius.md, backgroundColor: palette.glass.base },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { ...typography.caption, color: colors.textSecondary },
  // As high as a finger, and no higher than the line to the eye.
  details: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    marginVertical: -spacing.s8,
    paddingLeft: spacing.lg,
  },
  pressed: { opacity: 0.6 },
  more: { ...typography.body, color: colors.primary },
  winner: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: spacing.sm, marginVertical: spacing.s6 },
  nick: { ...typography.h3, flex: 1, color: colors.text },
  fact: { ...typography.sm, color: colors.textSecondary },
})
