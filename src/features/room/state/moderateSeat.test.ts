import type { RoomDetails, SeatRecord } from '@protocol/room'
import { expect, test, vi } from 'vitest'
import { apiClient } from '@/core/calls/apiClient'
import { fakeRoomSocket } from '@/features/visit/line/fakeRoomSocket'
import { loadRoom } from '@/features/visit/loadRoom'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { dialog } from '@/ui/sheets/dialog'
import { handleKickFromSeat, handleLockSeat, handleSeatMute } from './moderateSeat'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const user = (id: string) => ({ _id: id, username: id })
const mute = () => handleSeatMute(1, true)
const muteAndBack = () => Promise.all([mute(), handleSeatMute(1, false)])
const lock = () => handleLockSeat(1, true)
const remove = () => handleKickFromSeat('can')

const refused = { ok: false, code: 'BUSY' }
const lost = { ok: false, code: 'TIMEOUT' }

test.each<[string, () => Promise<unknown>, answer: object, then: Partial<SeatRecord>, said: RegExp[]]>([
  ['a mute is refused', mute, refused, {}, [/^Something went wrong/]],
  ['a mute gets lost', mute, lost, {}, [/^No answer came/]],
  ['a mute gets lost, and has been taken back since', muteAndBack, lost, {}, []],
  ['of a mute only the answer gets lost', mute, lost, { seatMuted: true }, []],
  ['of a lock only the answer gets lost', lock, lost, { isLocked: true }, []],
  ['of a removal only the answer gets lost', remove, lost, { user: null }, []],
])('what a host hears when %s', async (_name, press, answer, then, said) => {
  const seat: SeatRecord = { seatNumber: 1, user: user('can') }
  const room: RoomDetails = { room: { _id: 'room', roomName: 'Gece', maxSeats: 2, host: user('ayse') }, seats: [seat] }
  vi.spyOn(apiClient, 'request').mockImplementation(async ({ url }) => {
    const data = url === '/auth/me' ? { user: user('ayse') } : structuredClone(room)
    return { status: 200, headers: {}, data: { success: true, data } }
  })
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  const line = fakeRoomSocket()
  line.beginVisit()
  const emit = (_event: string, _data: object, tellBack?: (ack: object) => void) => tellBack?.(answer)
  Object.assign(line.socket, { emit, onAny() {}, offAny() {} })
  useRoomVisit.setState({ activeRoomId: 'room' })
  await loadRoom()

  Object.assign(seat, then)
  await press()
  expect(tell.mock.calls.map(([{ message }]) => message)).toEqual(said.map((text) => expect.stringMatching(text)))
  line.endVisit()
})
