import type { UseQueryResult } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, useWindowDimensions, View } from 'react-native'
import { PagedList } from '@/ui/lists/PagedList'
import { wholeList } from '@/ui/lists/wholeList'
import { dialog } from '@/ui/sheets/dialog'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing } from '@/ui/theme'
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
  const { isScrolled, onScroll, keep, room } = usePlace()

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
            <Tabs
              isInset
              items={items}
              value={chosen}
              onChange={(key) => {
                keep()
                choose(key)
              }}
            />
            {tab.above}
          </>
        }
        empty={tab.instead}
        drawing={{ ...drawing, onScroll }}
        contentStyle={[styles.content, room]}
      />
      <MembershipBar />
    </View>
  )
}

/** How far the page is scrolled. Another tab leaves it there, even while that one loads or has few rows. */
function usePlace() {
  const { height } = useWindowDimensions()
  const place = useRef(0)
  const [kept, setKept] = useState(0)
  const [isScrolled, setScrolled] = useState(false)
  return {
    isScrolled,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      place.current = nativeEvent.contentOffset.y
      setScrolled(place.current > BANNER_GONE)
    },
    keep: () => setKept(place.current),
    room: { minHeight: kept && kept + height },
  }
}

const keyOf = (row: TabRow) => row.key
const draw = (row: TabRow) => row.render()

/** By then the family's name would slip below the buttons above. */
const BANNER_GONE = 120

const drawing = { windowSize: 7 }

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  // In a wide window, banner and rows would become strips.
  content: { width: '100%', maxWidth: 600, alignSelf: 'center', paddingBottom: spacing.xl },
  cards: { gap: spacing.md, paddingHorizontal: spacing.lg, paddingBottom: spacing.sm },
})
