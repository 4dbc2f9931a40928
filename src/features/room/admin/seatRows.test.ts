import type { LiveRoomRecord } from '@protocol/room'
import { expect, test } from 'vitest'
import { buildParticipant } from '@/features/visit/people/roomPeople'
import { type SeatRow, seatRows } from './seatRows'

const room = { _id: 'room', roomName: 'Room', host: { _id: 'host' }, admins: ['admin', 'other'] } as LiveRoomRecord
const me = (id: string, isStaff = false) => ({ id, isInvisible: false, isStaff })
const moderation: SeatRow[] = ['mute', 'lock', 'removeFromSeat', 'removeFromRoom']

test.each<[string, ReturnType<typeof me>, string | null, SeatRow[]]>([
  ['the host on a guest', me('host'), 'guest', [...moderation, 'block']],
  ['the host on an admin', me('host'), 'admin', [...moderation, 'block']],
  ['an admin on a guest', me('admin'), 'guest', moderation],
  ['an admin on the host', me('admin'), 'host', ['hostSeat']],
  ['an admin on another admin', me('admin'), 'other', ['protectedAdmin']],
  ['a former admin on a guest', me('former'), 'guest', []],
  ['the host on their own seat', me('host'), 'host', ['muteOwn', 'leave']],
  ['staff on the host', me('guest', true), 'host', moderation],
  ['staff on their own seat', me('guest', true), 'guest', [...moderation, 'muteOwn', 'leave']],
  ['an empty seat', me('admin'), null, ['take', 'invite', 'lock', 'mute']],
])('%s', (_name, viewer, sitting, rows) => {
  const slot = sitting ? buildParticipant(sitting, {}, room, viewer) : null
  expect(seatRows(viewer, room, { slot, isMine: false })).toEqual(rows)
})
