import type { RoomRecord } from '@protocol/rooms'
import { StyleSheet, View } from 'react-native'
import { formatRoomData } from '@/features/visit/roomSummary'
import { Example } from '@/ui/Example'
import { RoomCard } from './parts/RoomCard'
import { RoomRow } from './parts/RoomRow'

const room = (roomName: string, fields: Partial<RoomRecord>) =>
  formatRoomData({ _id: roomName, roomName, roomTag: 'music', isPublic: true, isLive: true, ...fields })

const rooms = [
  room('Karaoke', { coverImage: '/art/cover/music-0.webp', stats: { currentListeners: 12 } }),
  room('A name that is far too long for the width of a card', {
    coverImage: '/art/cover/party-0.webp',
    hasActivePouch: true,
    hasPassword: true,
    stats: { currentListeners: 12345 },
  }),
  room('Support', { coverImage: '/art/cover/happy-0.webp', isOfficial: true }),
  room('غرفة الموسيقى', { isPublic: false }),
  room('No tag', { roomTag: undefined, isLive: false }),
  room('Study', { roomTag: 'study' }),
]

export function Gallery() {
  return (
    <>
      <Example name="Rooms as cards">
        <View style={styles.grid}>
          {rooms.map((room) => (
            <View key={room._id} style={styles.half}>
              <RoomCard room={room} />
            </View>
          ))}
        </View>
      </Example>
      <Example name="Rooms as rows">
        {rooms.map((room) => (
          <RoomRow key={room._id} room={room} />
        ))}
      </Example>
    </>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  half: { width: '50%' },
})
