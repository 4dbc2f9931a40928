/*
 * Lists the listeners who could take a given seat and sends one of them an invitation. The rows
 * come from the room's members, less those already seated, narrowed by the search text. The id of
 * the person asked is the one state behind it all: while it is set, the other buttons and cards
 * are locked and the sheet is held open, until the invitation fails or the list closes itself.
 */
import { useDeferredValue, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { UserRow } from '@/features/people/UserRow'
import type { SeatSlot } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { useText } from '@/i18n/useText'
import { StateView } from '@/ui/StateView'
import { useHoldSheet } from '@/ui/sheets/useHoldSheet'
import { colors, typography } from '@/ui/theme'
import { onInviteToSeat } from '../state/roomActions'
import { getInvitableListeners } from './memberGroups'
import { memberPerson } from './memberPerson'
import { PeopleLines, ROW_HEIGHT } from './PeopleLines'
import { RowButton } from './RowButton'

/** So long one sees whom one has asked. */
const SHOWN_MS = 600

type InvitePeopleProps = {
  seatNumber: number
  search: string
  openCard: (userId: string) => void
  close: () => void
}

/** Those without a seat, to ask one of them to this one. */
export function InvitePeople({ seatNumber, search, openCard, close }: InvitePeopleProps) {
  const t = useText('liveRoom')
  // Members and search text are deferred, so React can show fresh typing first and filter a long
  // list afterwards.
  const members = useDeferredValue(useRoom((room) => room.members))
  const wanted = useDeferredValue(search)
  // Texts stay the same while only microphones change.
  const seated = useRoom(({ seats }) => idsOn(seats, false))
  // With a seated and b only invited, seated is "a" and this is "b". Only seated is passed on
  // below as taken, and b is recognised by this text and tagged.
  const invited = useRoom(({ seats }) => idsOn(seats, true))
  const [askedId, setAskedId] = useState<string | null>(null)
  // The joined ids are split into a Set again, for lookup by whole id.
  const rows = getInvitableListeners(members, new Set(seated.split(',')), wanted)

  const invite = async (userId: string) => {
    setAskedId(userId)
    // The id is set before waiting, so the buttons are locked while the request runs and a second
    // person can't be asked for the same seat.
    const isSent = await onInviteToSeat(userId, seatNumber)
    // Clearing the id frees the rows and the sheet for another try. After success it stays set, so
    // nothing can be pressed in the 600 ms before closing.
    if (!isSent) return setAskedId(null)
    visit.after(SHOWN_MS, close)
  }
  // Whatever was open by then would close instead.
  useHoldSheet(askedId !== null)

  // Everyone listed is shown as a plain member, whatever their role. Only the row of the person
  // asked turns busy, though the buttons of all rows are disabled.
  return (
    <PeopleLines
      rows={rows.map((member) => ({ member, role: 'user', section: 'member' }))}
      renderRow={({ member }) => (
        <View style={styles.line}>
          <UserRow
            person={{ ...memberPerson(member), frame: null }}
            onPress={askedId === null ? () => openCard(member.id) : undefined}
            tag={invited.split(',').includes(member.id) && <Text style={styles.invited}>{t('members.invited')}</Text>}
            right={
              <RowButton
                icon="mic-outline"
                color={member.id === askedId ? colors.success : colors.primary}
                label={t('members.inviteToMic')}
                busy={member.id === askedId}
                disabled={askedId !== null}
                onPress={() => invite(member.id)}
              />
            }
          />
        </View>
      )}
      empty={
        <StateView
          icon="people-outline"
          title={t('members.noListenersAvailable')}
          text={t(wanted.trim() ? 'members.noResultsSearch' : 'members.allSeatedOrNone')}
        />
      }
    />
  )
}

/** Of those who sit, or for whom a seat is kept. */
const idsOn = (seats: readonly SeatSlot[], isKept: boolean): string =>
  seats.flatMap((slot) => (slot?.id && Boolean(slot.isPending) === isKept ? slot.id : [])).join()

/**
 * The height is the one PeopleLines exports, so rows drawn here and the list around them agree on
 * it.
 */
const styles = StyleSheet.create({
  line: { height: ROW_HEIGHT, justifyContent: 'center' },
  invited: { ...typography.sm, color: colors.success },
})
