import type { StaffRoom, StaffSeat } from '@protocol/staff'
import { queryClient } from '@/core/queryClient'
import { recordsIn } from '@/core/records'
import { isolate } from '@/i18n/isolate'
import { staffGetRoom, staffKickFromRoom, staffToggleRoom } from '../staffApi'
import { nameOf } from '../staffText'
import type { Deed } from '../useDecisions'
import { roomQuery } from './roomQueries'

/** Closed only when the record says so. */
export const isRoomOpen = (room: StaffRoom | undefined): boolean => room?.isActive !== false

/** Closes an open room, or opens a closed one. */
export function toggleRoom(wasOpen: boolean): Deed<StaffRoom> {
  return {
    ask: ({ roomName = '' }) => ({
      title: wasOpen ? 'Odayı kapat' : 'Odayı aç',
      message: `"${isolate(roomName)}" ${wasOpen ? 'kapatılacak; içindekiler çıkarılır.' : 'yeniden açılacak.'}`,
      icon: 'power-outline',
      yes: wasOpen ? 'Kapat' : 'Aç',
      danger: wasOpen,
    }),
    async send({ _id }) {
      // A colleague may have been faster.
      const answer = await staffGetRoom(_id)
      if (isRoomOpen(answer?.room) === wasOpen) await staffToggleRoom(_id)
    },
    done: wasOpen ? 'Oda kapatıldı' : 'Oda açıldı',
  }
}

/** Takes somebody off their seat and out of the room. */
export const kickFrom = (room: StaffRoom): Deed<NonNullable<StaffSeat['user']>> => ({
  ask: (user) => ({
    title: 'Odadan at',
    message: `${isolate(nameOf(user, 'Kullanıcı'))} "${isolate(room.roomName ?? '')}" odasından atılacak.`,
    icon: 'exit-outline',
    yes: 'At',
    danger: true,
  }),
  async send({ _id = '' }) {
    await staffKickFromRoom(room._id, _id)
    // They have gone, even if the seats can't be loaded anew.
    queryClient.setQueryData(
      roomQuery(room._id).queryKey,
      (held) => held && { ...held, currentSeats: recordsIn(held.currentSeats).filter(({ user }) => user?._id !== _id) },
    )
  },
  done: 'Kullanıcı odadan atıldı',
})
