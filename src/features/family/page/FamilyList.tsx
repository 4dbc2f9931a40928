import type { UseQueryResult } from '@tanstack/react-query'
import { useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native'
import { dialog } from '@/ui/dialog'
import { PagedList } from '@/ui/PagedList'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing } from '@/ui/theme'
import { wholeList } from '@/ui/wholeList'
import { BattleCard } from '../battle/BattleCard'
import { MembershipBar } from '../members/MembershipBar'
import { Announcement } from './Announcement'
import { FamilyBanner } from './FamilyBanner'
import { FamilyTopBar } from './FamilyTopBar'
import type { TabRow } from './familyPage'
import { useFamilyTabs } from './useFamilyTabs'

type FamilyListProps = { query: Pick<UseQueryResult, 'refetch'> }

/** The whole page is one list, so that of 500 members only those in view are drawn. */
export function FamilyList({ query }: FamilyListProps) {
  const { items, chosen, choose, tab } = useFamilyTabs()
  const [isScrolled, setScrolled] = useState(false)
  const look = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setScrolled(nativeEvent.contentOffset.y > BANNER_GONE)

  const refresh = async () => {
    const answers = await Promise.all([query.refetch(), tab.query?.refetch()])
    const failed = answers.find((answer) => answer?.error)
    if (failed) dialog.fail(failed.error)
  }
  return (
    <View style={styles.page}>
      <FamilyTopBar isSolid={isScrolled} />
      <PagedList
        list={wholeList(tab.rows, { error: null, isFetching: false, refetch: refresh }, keyOf)}
        renderItem={draw}
        header={
          <>
            <FamilyBanner />
            <View style={styles.cards}>
              <Announcement />
              <BattleCard />
            </View>
            <Tabs items={items} value={chosen} onChange={choose} />
            {tab.above}
          </>
        }
        empty={tab.instead}
        drawing={{ ...drawing, onScroll: look }}
        contentStyle={styles.content}
      />
      <MembershipBar />
    </View>
  )
}

const keyOf = (row: TabRow) => row.key
const draw = (row: TabRow) => row.render()

/** By then the bar above would lie over words and faces. */
const BANNER_GONE = 160

const drawing = { windowSize: 7, scrollEventThrottle: 50 }

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  // In a wide window, banner and rows would become strips.
  content: { width: '100%', maxWidth: 600, alignSelf: 'center', paddingBottom: spacing.xl },
  cards: { gap: spacing.md, paddingHorizontal: spacing.lg, paddingBottom: spacing.sm },
})
