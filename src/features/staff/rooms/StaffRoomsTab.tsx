import type { StaffRoom } from '@protocol/staff'
import { useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { isolate } from '@/i18n/isolate'
import { Icon } from '@/ui/Icon'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { StateView } from '@/ui/StateView'
import { StatusPill } from '@/ui/StatusPill'
import { askOnSheet } from '@/ui/sheets/askOnSheet'
import { Tabs } from '@/ui/Tabs'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { NOT_LOADED } from '../queues/MissingRows'
import { withQueues } from '../queues/StaffQueue'
import { SearchBar } from '../SearchBar'
import { StaffRow } from '../StaffRow'
import { staffListRooms } from '../staffApi'
import { nameOf } from '../staffText'
import { isRoomOpen } from './roomDeeds'
import { roomsKey } from './roomQueries'

const filters = [
  { key: 'live', label: 'Canlı' },
  { key: 'all', label: 'Tümü' },
] as const
type Filter = (typeof filters)[number]['key']

/** Finds rooms, and looks into them. */
export function StaffRoomsTab() {
  const [search, setSearch] = useState('')
  const typed = useRef('')
  const [filter, setFilter] = useState<Filter>('live')
  const isLive = filter === 'live'
  const key = roomsKey(search, isLive)
  const list = usePagedList<StaffRoom, number, number>({
    key,
    load: async (page = 1) => {
      const answer = await staffListRooms({ page, search, live: isLive })
      const rooms = recordsIn(answer?.rooms) as StaffRoom[]
      const { totalPages = 1, totalRooms } = answer?.pagination ?? {}
      return { rows: rooms, next: page < totalPages ? page + 1 : undefined, whole: totalRooms ?? rooms.length }
    },
  })
  const choose = (next: Filter) => {
    setFilter(next)
    setSearch(typed.current)
  }
  return (
    <View style={styles.page}>
      <View style={styles.search}>
        <SearchBar
          placeholder="Oda adı ara…"
          onType={(text) => {
            typed.current = text
          }}
          onSearch={(wanted) => (wanted === search ? list.refresh() : setSearch(wanted))}
        />
      </View>
      <View style={styles.filters}>
        <View style={styles.chips}>
          <Tabs look="chips" items={filters} value={filter} onChange={choose} />
        </View>
        {list.whole !== undefined && <Text style={styles.count}>{list.whole} oda</Text>}
      </View>
      <PagedList
        key={key.join()}
        list={withQueues(list)}
        renderItem={drawRoom}
        empty={<StateView icon="radio-outline" title="Oda yok" />}
        texts={texts}
      />
    </View>
  )
}

const texts = { failed: NOT_LOADED }

const drawRoom = (room: StaffRoom) => <RoomRow room={room} />

const openRoom = (room: StaffRoom) =>
  askOnSheet<StaffRoom, true>(async () => (await import('./RoomSheet')).RoomSheet, room)

function RoomRow({ room }: { room: StaffRoom }) {
  const { roomName, coverImage, host, currentStats, isLive } = room
  return (
    <StaffRow
      lead={
        <View style={styles.cover}>
          {coverImage ? (
            <FrescoImage source={coverImage} resizeMode="cover" style={StyleSheet.absoluteFill} />
          ) : (
            <Icon name="radio-outline" size={20} color={colors.textMuted} />
          )}
        </View>
      }
      title={isolate(roomName || '—')}
      details={`${isolate(nameOf(host))} · 👥 ${currentStats?.currentMembers ?? 0} · 🎙 ${currentStats?.currentSeats ?? 0}`}
      state={
        <View style={styles.state}>
          {isLive && <StatusPill label="CANLI" tone="error" />}
          {!isLive && !isRoomOpen(room) && <StatusPill label="KAPALI" tone="closed" />}
          <Icon name="chevron-forward" size={18} color={colors.textMuted} />
        </View>
      }
      onPress={() => openRoom(room)}
    />
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  search: { padding: spacing.md, paddingBottom: spacing.xs },
  filters: { flexDirection: 'row', alignItems: 'center', paddingRight: spacing.lg },
  chips: { flex: 1 },
  count: { ...typography.sm, color: colors.textSecondary },
  cover: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
    overflow: 'hidden',
    backgroundColor: colors.surfaceHigh,
  },
  state: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
})
