import type { Family, FamilyPeriod } from '@protocol/family'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { wholeList } from '@/ui/lists/wholeList'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { getFamilyLeaderboard } from '../familyApi'
import { FAMILY_GOLD } from '../familyArt'
import { Heat } from '../Heat'
import { FamilyRow } from './FamilyRow'

type FamilyRankingProps = { period: FamilyPeriod; onChange: (period: FamilyPeriod) => void }

/** The families with the most heat, of a week or of all time. */
export function FamilyRanking({ period, onChange }: FamilyRankingProps) {
  const t = useText('screens')
  const query = useQuery({
    queryKey: ['familyRanking', period],
    queryFn: async () => recordsIn((await getFamilyLeaderboard(period))?.families),
  })
  return (
    <>
      <View style={styles.periods}>
        <Tabs
          look="chips"
          items={[
            { key: 'weekly', label: t('family.square.weekly'), color: FAMILY_GOLD },
            { key: 'all', label: t('family.square.allTime'), color: FAMILY_GOLD },
          ]}
          value={period}
          onChange={onChange}
        />
      </View>
      <PagedList
        list={wholeList(query.data, query, ({ _id }) => _id)}
        renderItem={drawRanked}
        empty={<StateView icon="trophy-outline" title={t('family.square.empty')} />}
      />
    </>
  )
}

const drawRanked = (family: Family, index: number) => {
  const rank = family.rank ?? index + 1
  return (
    <FamilyRow
      family={family}
      lead={<Text style={[styles.rank, rank <= 3 && styles.top]}>{rank}</Text>}
      right={<Heat value={family.score} />}
    />
  )
}

const styles = StyleSheet.create({
  periods: { paddingVertical: spacing.sm },
  rank: { ...typography.h3, minWidth: 24, textAlign: 'center', color: colors.textMuted },
  top: { ...typography.h2, textAlign: 'center', fontWeight: typography.weight.extrabold, color: FAMILY_GOLD },
})
