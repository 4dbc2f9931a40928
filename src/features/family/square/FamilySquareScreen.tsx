import type { FamilyPeriod } from '@protocol/family'
import { useContext, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'
import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'
import { Tabs } from '@/ui/Tabs'
import { colors } from '@/ui/theme'
import { FAMILY_GOLD } from '../familyArt'
import { FamilyRanking } from './FamilyRanking'
import { FamilySearch } from './FamilySearch'

/** Where people find a family: all of them, and the best. */
export function FamilySquareScreen() {
  const t = useText('screens')
  const isCovered = useContext(ArePagesCovered)
  const [segment, setSegment] = useState<'browse' | 'rank'>('browse')
  const [period, setPeriod] = useState<FamilyPeriod>('weekly')
  const isRanking = segment === 'rank'

  return (
    <Screen title={t('family.square.title')}>
      <View style={styles.tabs}>
        <Tabs
          items={[
            { key: 'browse', label: t('family.square.browse'), icon: 'people', color: FAMILY_GOLD },
            { key: 'rank', label: t('family.square.ranking'), icon: 'trophy', color: FAMILY_GOLD },
          ]}
          value={segment}
          onChange={setSegment}
        />
      </View>
      {/* Behind the ranking the list stays as it was left, and loads nothing. */}
      <View aria-hidden={isRanking} style={isRanking ? styles.gone : styles.body}>
        <ArePagesCovered value={isCovered || isRanking}>
          <FamilySearch />
        </ArePagesCovered>
      </View>
      {isRanking && <FamilyRanking period={period} onChange={setPeriod} />}
    </Screen>
  )
}

const styles = StyleSheet.create({
  tabs: { borderBottomWidth: 1, borderColor: colors.borderLight },
  body: { flex: 1 },
  gone: { display: 'none' },
})
