import { staffRights } from '@protocol/rules/staffRights'
import type { StaffRoom, StaffSeat } from '@protocol/staff'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { numberOf, recordsIn } from '@/core/records'
import { useSessionUser } from '@/core/session'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { enterRoom } from '@/features/visit/roomVisit'
import { isolate } from '@/i18n/isolate'
import { InfoRows } from '@/ui/lists/InfoRows'
import { Section } from '@/ui/Section'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import { MissingRows } from '../queues/MissingRows'
import { StaffButton } from '../StaffButton'
import { momentTR, nameOf } from '../staffText'
import { type Desk, useDecisions } from '../useDecisions'
import { isRoomOpen, kickFrom, toggleRoom } from './roomDeeds'
import { refreshRooms, roomQuery } from './roomQueries'

/** One room: how it stands, who sits there, and the way in. */
export function RoomSheet({ question: listed, answer, ...sheet }: { question: StaffRoom } & QuestionSheetProps<true>) {
  const { isAdmin } = staffRights(useSessionUser((user) => user))
  const query = useQuery({ ...roomQuery(listed._id), enabled: isAdmin })
  const desk = useDecisions(refreshRooms)
  const room = { ...listed, ...query.data?.room }
  const seats = recordsIn(query.data?.currentSeats) as StaffSeat[]
  const isOpen = isRoomOpen(room)
  const isBusy = desk.busyId !== null

  const enter = () => {
    answer(null)
    enterRoom(room._id, room.roomName, room.coverImage || null)
  }
  return (
    <Sheet {...sheet} kind="bottom" title={isolate(room.roomName || '—')} busy={isBusy} onClose={() => answer(null)}>
      <View style={styles.parts}>
        <InfoRows rows={factsOf(room, seats.length, query.data?.stats?.currentOnlineMembers)} />
        <View style={styles.buttons}>
          {isOpen && (
            <StaffButton icon="enter-outline" label="Odaya Gir" tone="accent" disabled={isBusy} onPress={enter} />
          )}
          {isAdmin && (
            <StaffButton
              icon="power-outline"
              label={isOpen ? 'Odayı Kapat' : 'Odayı Aç'}
              tone={isOpen ? 'danger' : 'success'}
              busy={desk.busyId === 'toggle'}
              disabled={isBusy}
              onPress={() => desk.decide('toggle', room, toggleRoom(isOpen), '', (isDone) => isDone && answer(true))}
            />
          )}
        </View>
        {isAdmin ? (
          <Section title="Koltuktakiler">
            {!query.data && <MissingRows query={query} />}
            {query.data && seats.length === 0 && <Text style={styles.text}>Koltukta kimse yok</Text>}
            {seats.map((seat, i) => (
              <SeatRow key={seat._id ?? i} room={room} seat={seat} desk={desk} />
            ))}
          </Section>
        ) : (
          <Text style={styles.text}>Koltuktakileri görmek ve odadan atmak için odaya gir.</Text>
        )}
      </View>
    </Sheet>
  )
}

function factsOf(room: StaffRoom, seated: number, online: number | undefined) {
  const { host, isLive, isActive, isPublic, currentStats, maxSeats, createdAt, isFlagged, flagReason } = room
  const bad = colors.error
  return [
    { label: 'Sahibi', value: nameOf(host) },
    {
      label: 'Durum',
      value: isLive ? 'Canlı' : isRoomOpen(room) ? 'Açık' : 'Kapalı',
      color: isActive === false ? bad : undefined,
    },
    { label: 'Görünürlük', value: isPublic === false ? 'Gizli / şifreli' : 'Herkese açık' },
    { label: 'Odada', value: String(online ?? currentStats?.currentMembers ?? 0) },
    { label: 'Koltukta', value: String(currentStats?.currentSeats ?? seated) },
    { label: 'Koltuk sayısı', value: String(maxSeats || '—') },
    { label: 'Oluşturma', value: momentTR(createdAt) || '—' },
    ...(isFlagged ? [{ label: 'İşaretli', value: flagReason || 'Evet', color: bad }] : []),
  ]
}

function SeatRow({ room, seat: { user, seatNumber }, desk }: { room: StaffRoom; seat: StaffSeat; desk: Desk }) {
  const name = nameOf(user)
  return (
    <View style={styles.seat}>
      <AvatarWithFrame profilePicture={user?.profilePicture} name={name} size={34} animated={false} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {isolate(name)}
        </Text>
        {/* Counted from 0 in this answer alone. */}
        <Text style={styles.text}>Koltuk {numberOf(seatNumber) + 1}</Text>
      </View>
      {user?._id && (
        <View>
          <StaffButton
            label="At"
            tone="danger"
            busy={desk.busyId === user._id}
            disabled={desk.busyId !== null}
            onPress={() => desk.decide(user._id ?? '', user, kickFrom(room))}
          />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  parts: { gap: spacing.md },
  buttons: { flexDirection: 'row', gap: spacing.sm },
  seat: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  words: { flex: 1 },
  name: { ...typography.body, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
})
