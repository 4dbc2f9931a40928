import type { RoomListUpdate, RoomRecord } from '@protocol/rooms'
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { useSocket } from '@/core/connection/socket'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { useInFront } from '@/core/pages/useInFront'
import { useReturn } from '@/core/pages/useMissed'
import { queryClient } from '@/core/queryClient'
import { unasked } from '@/core/unasked'
import { formatRoomData, type RoomSummary } from '@/features/visit/roomSummary'
import { getRoomDetails } from '@/features/visit/roomsApi'
import { useListFailure } from '@/ui/lists/useListFailure'
import { type PagedListState, usePagedList } from '@/ui/lists/usePagedList'
import { useUnhurried } from '@/ui/useUnhurried'
import { atMostEvery } from './atMostEvery'
import { isCountry } from './flags'
import { type HomeTab, roomsQuery } from './homeQueries'
import { insertBelowPinned, isFrom, isListed, nextRooms } from './roomList'

const FRIENDS_PAUSE_MS = 5000
/** In a busy hour people come and go many times a second. */
const COUNTS_PAUSE_MS = 1000
const noRooms: Rooms = []

type Rooms = readonly RoomSummary[]

/** The rooms of a tab, the hot ones also of one country. Kept true by live events while the tab is in front. */
export function useRoomList(tab: HomeTab, country: string | null): PagedListState<RoomSummary> {
  const source = roomsQuery(tab, country)
  const list = usePagedList<RoomSummary>({ ...source, keepsRows: true })
  const { rows, query, update } = list
  const friendsPace = usePace(FRIENDS_PAUSE_MS)
  const countsPace = usePace(COUNTS_PAUSE_MS)
  const isSeen = useInFront()
  const [counts] = useState(() => new Map<string, RoomListUpdate>())

  useListFailure(list, 'alerts.failedToLoadRooms')
  // The page would ask by itself, but tell nobody of a failure.
  useReturn(query.refetch)
  useWatch()

  const add = (record: RoomRecord) => {
    if (!isFrom(country, record, isCountry)) return
    const room = formatRoomData(record)
    update((rooms) => (isListed(rooms, room._id) ? rooms : insertBelowPinned(rooms, room)))
  }

  const showCounts = () => {
    const events = [...counts.values()]
    counts.clear()
    update((rooms) => events.reduce(nextRooms, rooms))
  }

  const lookAgain = () => unasked(queryClient.refetchQueries({ queryKey: source.key }, { throwOnError: true }))

  const follow = async (event: RoomListUpdate) => {
    if (event.type === 'count_updated') {
      counts.set(event.roomId, event)
      return countsPace.run(showCounts)
    }
    const room = event.type === 'created' && event.room ? formatRoomData(event.room) : undefined
    const newId = event.type === 'visible' ? event.roomId : room?._id
    if (!newId || isListed(rows, newId)) return update((rooms) => nextRooms(rooms, event))
    if (event.type === 'created' && tab !== 'friends') return add(event.room)
    // Behind a room nobody waits for the answer, and the way back asks for all.
    if (!isSeen) return
    // Only the server knows whose friend a host is.
    if (tab === 'friends') return friendsPace.run(lookAgain)
    const details = await getRoomDetails(newId).catch(() => null)
    if (details?.room) add(details.room)
  }
  useSocketEvents({
    // Some services name rooms by number.
    'room:list_update': (event) => follow('roomId' in event ? { ...event, roomId: String(event.roomId) } : event),
  })

  // A new room moves all cards after it. Where there are none yet, it shows at once: the list would seem empty.
  const drawn = useUnhurried(query.data)
  const data = drawn?.rows.length ? drawn : query.data
  return { ...list, rows: data?.rows ?? noRooms, query: { ...query, data } }
}

function usePace(ms: number) {
  const [pace] = useState(() => atMostEvery(ms))
  useEffect(() => pace.stop, [pace])
  return pace
}

/** Asks for live events while the tab is in front. */
function useWatch(): void {
  const { socket, isConnected } = useSocket()
  const isFocused = useIsFocused()

  useEffect(() => {
    if (!socket || !isConnected || !isFocused) return
    const tell = (event: 'home:watch' | 'home:unwatch') =>
      emitWithAck(socket, event, undefined, { expectAck: false, attachRequestId: false }).catch(() => {})
    tell('home:watch')
    return () => {
      tell('home:unwatch')
    }
  }, [socket, isConnected, isFocused])
}
