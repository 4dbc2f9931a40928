import { ApiError } from '@protocol/apiError'
import { QueryObserver } from '@tanstack/react-query'
import type { SendOptions } from '@/core/calls/apiClient'
import { refreshEarly } from '@/core/calls/tokenRefresh'
import { queryClient } from '@/core/queryClient'
import { recordsIn } from '@/core/records'
import { formatRoomData, type RoomSummary } from '@/features/visit/roomSummary'
import { getFriendsRooms, getHotRooms } from '@/features/visit/roomsApi'
import { firstPage, nextNewPage } from '@/ui/lists/pagedRows'
import { getFeedBanners, getHomeBanners } from './bannersApi'
import { pageAfter, ROOM_PAGE } from './roomList'

export type HomeTab = 'hot' | 'friends'

/** For what seldom changes. */
export const FRESH_MS = 5 * 60_000

type Rooms = readonly RoomSummary[]

/** The rooms of a tab, the hot ones also of one country. */
export const roomsQuery = (tab: HomeTab, country: string | null, options?: SendOptions) => ({
  key: ['home', 'rooms', tab, tab === 'hot' ? country : null],
  load: (next = 1, _signal?: AbortSignal, before: Rooms = [], now = (rooms: Rooms) => rooms) =>
    nextNewPage(
      before,
      () => pageAfter(now(before), next),
      (page) => loadRooms(page, tab, country, options),
    ),
})

async function loadRooms(page: number, tab: HomeTab, country: string | null, options?: SendOptions) {
  const answer = tab === 'hot' ? getHotRooms(page, ROOM_PAGE, country, options) : getFriendsRooms(page, ROOM_PAGE)
  const { rooms, pagination } = await answer
  const rows = recordsIn(rooms).map(formatRoomData)
  // After an empty page there is no other, whatever it says.
  return { rows, hasMore: rows.length > 0 && Boolean(pagination?.hasMore) }
}

export const bannersQuery = (options?: SendOptions) => ({
  queryKey: ['home', 'banners'],
  queryFn: async () => recordsIn((await getHomeBanners(options)).banners),
  staleTime: FRESH_MS,
})

/** For the end of the home tab and the top of the feed. */
export const feedBannersQuery = {
  queryKey: ['home', 'feedBanners'],
  queryFn: async () => recordsIn((await getFeedBanners()).banners),
  staleTime: FRESH_MS,
}

const idOf = ({ _id }: RoomSummary) => _id

const holds: (() => void)[] = []

/** What the home tab will show first, asked for while the splash stands. The tab asks again: nothing depends on this. */
export async function askAhead(country: string | null): Promise<void> {
  const { key, load } = roomsQuery('hot', country, { quiet: true })
  const banners = bannersQuery({ quiet: true })
  // Answers that nobody watches are forgotten at once.
  for (const queryKey of [key, banners.queryKey]) {
    holds.push(new QueryObserver(queryClient, { queryKey, enabled: false }).subscribe(() => {}))
  }
  const ask = () =>
    Promise.all([
      queryClient.fetchQuery({ queryKey: key, queryFn: async () => firstPage(await load(), idOf) }),
      queryClient.fetchQuery(banners),
    ])
  try {
    await ask()
  } catch (failure) {
    const isExpired = failure instanceof ApiError && failure.status === 401
    if (isExpired && (await refreshEarly())) await ask().catch(() => {})
  }
}

/** The home tab has them now, and forgets them when it likes. */
export function letGo(): void {
  for (const end of holds.splice(0)) end()
}
