import type { FamilyPeriod } from '@protocol/family'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Tabs } from '@/ui/Tabs'
import { spacing } from '@/ui/theme'
import { getContribution } from '../familyApi'
import { FAMILY_GOLD } from '../familyArt'
import { ContributionRow } from './ContributionRow'
import { type TabRows, useFamilyPage } from './familyPage'
import { TabState } from './TabState'

/** Who has brought the family how much, asked for anew at each look. */
export function useContributionTab(isOpen: boolean): TabRows {
  const t = useText('screens')
  const { familyId } = useFamilyPage()
  const [period, setPeriod] = useState<FamilyPeriod>('weekly')
  const query = useQuery({
    queryKey: ['familyContribution', familyId, period],
    queryFn: () => getContribution(familyId, period),
    enabled: isOpen,
  })
  const { data = [] } = query
  const periods = [
    { key: 'weekly', label: t('family.profile.weekly'), color: FAMILY_GOLD },
    { key: 'all', label: t('family.profile.allTime'), color: FAMILY_GOLD },
  ] as const
  const rows = data.map((row, i) => ({
    key: row.user?._id ?? `rank ${row.rank ?? i}`,
    render: () => <ContributionRow row={row} />,
  }))
  return {
    above: (
      <View style={styles.periods}>
        <Tabs isInset look="chips" items={periods} value={period} onChange={setPeriod} />
      </View>
    ),
    rows,
    instead: <TabState query={query} none={t('family.profile.noContribution')} />,
    query,
  }
}

const styles = StyleSheet.create({ periods: { paddingTop: spacing.sm } })
