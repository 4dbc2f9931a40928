import { useScrollToTop } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator, type FlatList, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { go } from '@/core/pages/navigation'
import { useFocusBackHandler } from '@/core/pages/useFocusBackHandler'
import { textIn } from '@/core/records'
import { useSessionUser } from '@/core/session'
import { refreshUnreadCount } from '@/features/notifications/unreadCount'
import { exitAfterAsking } from '@/features/visit/door/exitQuestions'
import type { RoomSummary } from '@/features/visit/roomSummary'
import { useText } from '@/i18n/useText'
import { askToExit } from '@/platform/screen/exitApp'
import { PagedList } from '@/ui/lists/PagedList'
import { type TabItem, Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { BannerCarousel } from './BannerCarousel'
import { useHomeLayout } from './homeLayout'
import { type HomeTab, letGo } from './homeQueries'
import { CountryChips } from './parts/CountryChips'
import { HomeHeader } from './parts/HomeHeader'
import { NoRooms } from './parts/NoRooms'
import { RoomCard } from './parts/RoomCard'
import { RoomRow } from './parts/RoomRow'
import { useHomeExtras } from './useHomeExtras'
import { useRoomList } from './useRoomList'

/** The home tab: rooms to enter. */
export function HomeScreen() {
  const ownCountry = useSessionUser((user) => user && (textIn(user, 'location')?.trim() ?? ''))
  // The first rooms are those of the own country, so that has to be known.
  return ownCountry === null ? <LoadingRooms /> : <Home ownCountry={ownCountry} />
}

function Home({ ownCountry }: { ownCountry: string }) {
  const t = useText('screens')
  const { top } = useSafeAreaInsets()
  const [tab, setTab] = useState<HomeTab>('hot')
  // The own country holds until somebody chooses, also when it becomes known only later.
  const [chosen, setChosen] = useState<string | null | undefined>(ownCountry || undefined)
  const country = chosen === undefined ? ownCountry || null : chosen
  const list = useRoomList(tab, country)
  const { topBanners, bottomBanners, activeCountries, hasOwnRoom, refresh } = useHomeExtras()
  const columns = useHomeLayout() === 'grid' ? 2 : 1
  const isLoading = list.rows.length === 0 && list.query.isFetching && (!list.query.data || list.isOutdated)

  useFocusBackHandler(() =>
    askToExit(
      {
        title: t('home.exitTitle'),
        message: t('home.exitMessage'),
        cancel: t('common:buttons.cancel'),
        exit: t('home.exit'),
      },
      exitAfterAsking,
    ),
  )
  useEffect(letGo, [])
  const scroller = useRef<FlatList>(null)
  // By a tap on the tab that is open.
  useScrollToTop(scroller)

  const refreshAll = () => {
    refreshUnreadCount()
    refresh()
    return list.refresh()
  }

  const chooseCountry = (next: string | null) => {
    setChosen(next)
    if (next) setTab('hot')
  }

  const tabs: TabItem<HomeTab | 'parties'>[] = [
    { key: 'hot', label: t('home.tabHotRooms'), icon: 'flame' },
    { key: 'friends', label: t('home.tabFriends'), icon: 'people' },
    { key: 'parties', label: t('liveRoom:partySquare.homeEntry'), icon: 'balloon' },
  ]

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.width}>
        <HomeHeader />
      </View>
      <PagedList
        // Cards and rows differ in height: what is known of the one is wrong for the other.
        key={columns}
        list={{ ...list, refresh: refreshAll }}
        columns={columns}
        scroller={scroller}
        renderItem={columns === 2 ? drawCard : drawRow}
        // The list counts lines.
        drawing={{ ...drawing, initialNumToRender: BATCH / columns, maxToRenderPerBatch: BATCH / columns }}
        contentStyle={[styles.width, styles.content]}
        header={
          <View style={styles.head}>
            <BannerCarousel banners={topBanners} />
            <Tabs items={tabs} value={tab} onChange={(key) => (key === 'parties' ? go('PartySquare') : setTab(key))} />
            <CountryChips own={ownCountry} active={activeCountries} value={country} onChange={chooseCountry} />
          </View>
        }
        empty={<NoRooms tab={tab} hasOwnRoom={hasOwnRoom} />}
        footer={
          <View style={styles.foot}>
            <BannerCarousel banners={bottomBanners} />
          </View>
        }
      />
      {isLoading && <LoadingRooms />}
    </View>
  )
}

const drawCard = (room: RoomSummary) => <RoomCard room={room} />
const drawRow = (room: RoomSummary) => <RoomRow room={room} />

/** So many rooms are drawn at a time. */
const BATCH = 8

const drawing = {
  updateCellsBatchingPeriod: 60,
  windowSize: 7,
  onEndReachedThreshold: 0.5,
}

/** Covers the whole tab, header included. */
function LoadingRooms() {
  const t = useText('screens')
  return (
    <View style={[StyleSheet.absoluteFill, styles.loading]}>
      <ActivityIndicator size="large" color={colors.primary} />
      <Text style={styles.loadingText}>{t('home.loadingRooms')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  // In a wide window, cards would become strips.
  width: { width: '100%', maxWidth: 600, alignSelf: 'center' },
  // Cards bring the other half of their distance along.
  content: { paddingHorizontal: spacing.s6, paddingBottom: spacing.lg },
  // No gaps: tabs and chips have room above and below their words.
  head: { marginHorizontal: -spacing.s6 },
  foot: { marginHorizontal: -spacing.s6, paddingTop: spacing.md },
  loading: { alignItems: 'center', justifyContent: 'center', gap: spacing.md, backgroundColor: colors.background },
  loadingText: { ...typography.body, color: colors.textSecondary },
})
