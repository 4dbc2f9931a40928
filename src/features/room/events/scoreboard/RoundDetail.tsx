import { useQuery } from '@tanstack/react-query'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { fetchRoundDetail, formatDateTime, formatRoundLength } from './boardRounds'
import { StandingRow } from './StandingRow'

/** Everybody's points in a round of before. */
export function RoundDetail({ roundId }: { roundId: string }) {
  const t = useText('liveRoom')
  const round = useQuery({ queryKey: ['room', 'round', roundId], queryFn: () => fetchRoundDetail(roundId) })
  if (!round.data) return <StateView query={round} failed={t('scoreboard.loadFailed')} />

  const { users, startedAt, endedAt } = round.data
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text style={styles.fact}>
        {t('scoreboard.historyRound')} {round.data.roundId}
      </Text>
      {users.map((person, i) => (
        <StandingRow key={i} place={i + 1} person={person} />
      ))}
      <View style={styles.facts}>
        <Text style={styles.fact}>
          {t('scoreboard.historyStart')} {formatDateTime(startedAt)}
        </Text>
        <Text style={styles.fact}>
          {t('scoreboard.historyEnd')} {formatDateTime(endedAt)}
        </Text>
        <Text style={styles.fact}>
          {t('scoreboard.historyDuration')}: {formatRoundLength(startedAt, endedAt)}
        </Text>
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { padding: spacing.lg, paddingTop: spacing.sm },
  facts: { marginTop: spacing.md, gap: spacing.s4 },
  fact: { ...typography.sm, color: colors.textSecondary },
})
