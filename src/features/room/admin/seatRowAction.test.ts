import type { LiveRoomRecord } from '@protocol/room'
import { afterEach, expect, test, vi } from 'vitest'
import type { AppSocket } from '@/core/connection/socket'
import { followSocket } from '@/features/visit/line/roomSocket'
import { buildParticipant } from '@/features/visit/people/roomPeople'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { dialog } from '@/ui/sheets/dialog'
import { seatRowAction } from './seatRowAction'
import { seatRows } from './seatRows'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('@/features/visit/loadRoom', () => ({ loadRoom: () => {} }))
const done = vi.hoisted(() => [] as string[])
vi.mock('../state/ownSeat', () => ({
  handleLeaveSeat: () => done.push('leave'),
  handleTakeSeat: () => done.push('take'),
}))
vi.mock('@/features/people/usersApi', () => ({ blockUser: () => done.push('block') }))

const note = (event: string) => done.push(event.replace('voice:', ''))
let sent: object = {}
const socket = {
  connected: true,
  emit(event: string, data: object, answer?: (result: object) => void) {
    note(event)
    sent = data
    answer?.({ ok: true })
  },
  timeout: () => ({ emitWithAck: async (event: string) => note(event) && { ok: true } }),
}

const room = { _id: 'room', roomName: 'Room', host: { _id: 'host' }, admins: ['admin', 'other'] } as LiveRoomRecord
const moderation = ['toggle_seat_mute', 'toggle_seat_lock', 'kick_from_seat', 'kick_from_room']

afterEach(() => {
  visit.end()
  done.length = 0
})

test.each<[string, viewer: string, sitting: string | null, done: string[]]>([
  ['the host, on a guest', 'host', 'guest', [...moderation, 'block']],
  ['the host, on an admin', 'host', 'admin', [...moderation, 'block']],
  ['the host, on their own seat', 'host', 'host', ['toggle_seat_mute', 'leave']],
  ['an admin, on a guest', 'admin', 'guest', moderation],
  ['an admin, on another', 'admin', 'other', []],
  ['an admin, on the host', 'admin', 'host', []],
  ['an admin, on an empty seat', 'admin', null, ['take', 'toggle_seat_lock', 'toggle_seat_mute']],
  ['staff, on a guest', 'staff', 'guest', moderation],
  ['staff, on an admin', 'staff', 'admin', moderation],
  ['staff, on the host', 'staff', 'host', moderation],
  ['staff, on their own seat', 'staff', 'staff', ['toggle_seat_mute', 'toggle_seat_lock', 'toggle_seat_mute', 'leave']],
  ['staff, on an empty seat', 'staff', null, ['take', 'toggle_seat_lock', 'toggle_seat_mute']],
])('every row does what it says: %s', async (_name, viewer, sitting, expected) => {
  vi.spyOn(dialog, 'ask').mockResolvedValue(true)
  vi.spyOn(dialog, 'tell').mockResolvedValue()
  const me = { id: viewer, isInvisible: false, isStaff: viewer === 'staff' }
  const slot = sitting ? buildParticipant(sitting, {}, room, me) : null
  visit.begin()
  followSocket(socket as unknown as AppSocket)
  useRoomVisit.setState({ activeRoomId: 'room' })

  for (const row of seatRows(me, room, { slot, isMine: false })) {
    useRoom.setState({ me, room, seats: [slot], isHost: viewer === 'host' })
    seatRowAction(row, { seatNumber: 1, slot, isSeated: false, close: () => {} }).run?.()
    // Time for the question before it.
    await new Promise((resolve) => setTimeout(resolve))
  }
  expect(done).toEqual(expected)
})

test('a mute follows whom the menu has shown, also when somebody else sits there by the press', () => {
  const me = { id: 'host', isInvisible: false }
  const [can, zeynep] = ['can', 'zeynep'].map((id) => buildParticipant(id, {}, room, me))
  visit.begin()
  followSocket(socket as unknown as AppSocket)
  useRoomVisit.setState({ activeRoomId: 'room' })
  useRoom.setState({ me, room, seats: [zeynep ?? null, can ?? null] })
  seatRowAction('mute', { seatNumber: 1, slot: can ?? null, isSeated: true, close: () => {} }).run?.()
  expect(sent).toMatchObject({ seatNumber: 2, seatMuted: true })
})
