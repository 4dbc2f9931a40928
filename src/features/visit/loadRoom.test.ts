import type { RoomDetails } from '@protocol/room'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { socketLifecycleEvents } from '@/core/buses'
import { apiClient } from '@/core/calls/apiClient'
import type { AppSocket } from '@/core/connection/socket'
import { useAlertStore } from '@/ui/sheets/alertStore'
import { dialog } from '@/ui/sheets/dialog'
import { followSocket } from './line/roomSocket'
import { loadRoom } from './loadRoom'
import { enterRoom, exitRoomAtOnce, useRoomVisit } from './roomVisit'
import { useRoom } from './useRoom'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

type Hear = (name: string, data: unknown) => void
const hearing = new Set<Hear>()
const socket = {
  onAny: (hear: Hear) => hearing.add(hear),
  offAny: (hear: Hear) => hearing.delete(hear),
} as unknown as AppSocket
const happens = (name: string, data: unknown) => {
  for (const hear of hearing) hear(name, data)
}

const user = (id: string) => ({ _id: id, username: id })
const details: RoomDetails = {
  room: { _id: 'r1', roomName: 'Gece', maxSeats: 3, host: user('ayse') },
  seats: [
    { seatNumber: 1, user: user('ayse') },
    { seatNumber: 2, user: user('can') },
  ],
  members: [{ user: user('ayse') }, { user: user('can') }],
}

/** Requests for the room that wait for their answer. */
let asked: { answer(): void; fail(): void }[] = []

beforeEach(async () => {
  vi.stubGlobal('localStorage', { getItem: () => null, setItem() {} })
  asked = []
  vi.spyOn(apiClient, 'request').mockImplementation(({ url }) => {
    const answer = (data: object) => ({ status: 200, headers: {}, data: { success: true, data } })
    if (url === '/auth/me') return Promise.resolve(answer({ user: user('can') }))
    return new Promise((resolve, reject) => {
      asked.push({ answer: () => resolve(answer(details)), fail: () => reject(new Error('no network')) })
    })
  })
  followSocket(socket)
  await enterRoom('r1')
})
afterEach(exitRoomAtOnce)

const until = (check: () => void) => vi.waitFor(check, { interval: 1, timeout: 15_000 })
const comeBack = () => socketLifecycleEvents.emit('SOCKET_RECONNECTED')
const seated = () => useRoom.getState().seats.map((slot) => slot?.id ?? null)

test.each<[string, [string, unknown][], (string | null)[], number | null]>([
  ['nothing', [], ['ayse', 'can', null], 2],
  ['a move of one’s own', [['room:seat_moved', { seatNumber: 3, user: user('can') }]], ['ayse', null, 'can'], 3],
  [
    'one who leaves and one who takes their seat',
    [
      ['room:user_left', { userId: 'ayse' }],
      ['room:seat_taken', { seatNumber: 1, user: user('deniz') }],
    ],
    ['deniz', 'can', null],
    2,
  ],
  ['an event of another room', [['room:seat_left', { roomId: 'r2', seatNumber: 1 }]], ['ayse', 'can', null], 2],
  ['an event without a payload', [['room:seat_taken', undefined]], ['ayse', 'can', null], 2],
])('what happens while the room is loaded: %s', async (_name, events, seats, mySeat) => {
  const loaded = loadRoom()
  await until(() => expect(asked).toHaveLength(1))
  for (const [name, data] of events) happens(name, data)
  asked[0]?.answer()
  await loaded
  expect(seated()).toEqual(seats)
  expect(useRoom.getState()).toMatchObject({ phase: 'joined', mySeat, isHost: false, me: { id: 'can' } })
  expect(hearing.size).toBe(0)
})

test('calls during a load bring one more, and all wait for it', async () => {
  const calls = [loadRoom(), loadRoom(), loadRoom()]
  await until(() => expect(asked).toHaveLength(1))
  asked[0]?.answer()
  await until(() => expect(asked).toHaveLength(2))
  asked[1]?.answer()
  await Promise.all(calls)
  expect(asked).toHaveLength(2)
})

test('a room that cannot be loaded offers to retry, and every other way out leaves', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const ask = vi.spyOn(dialog, 'ask').mockResolvedValueOnce(true).mockResolvedValueOnce(false)
  const loaded = loadRoom()
  await until(() => expect(asked).toHaveLength(1))
  asked[0]?.fail()
  await until(() => expect(asked).toHaveLength(2))
  expect(useRoom.getState().phase).toBe('loading')
  asked[1]?.fail()
  await loaded
  expect(ask).toHaveBeenCalledTimes(2)
  expect(useRoomVisit.getState().isRoomActive).toBe(false)
})

const failBefore = [() => asked[0]?.fail(), () => expect(useAlertStore.getState().phase).toBe('open'), comeBack]
const failAfter = [comeBack, () => asked[0]?.fail()]
test.each([
  ['before', 'loading', failBefore],
  ['only after', 'loading', failAfter],
  ['before', 'joined', failBefore],
  ['only after', 'joined', failAfter],
] as const)('a room whose call fails %s the line is back comes by itself: %s', async (_name, phase, steps) => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  useRoom.setState({ phase })
  const loaded = loadRoom()
  await until(() => expect(asked).toHaveLength(1))
  for (const step of steps) await until(step)
  await until(() => expect(asked).toHaveLength(2))
  asked[1]?.answer()
  await loaded
  expect(seated()).toEqual(['ayse', 'can', null])
})

test('a failure with the room on show changes nothing, and is told unless nobody asked', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  useRoom.setState({ phase: 'joined' })
  for (const isQuiet of [true, false]) {
    const loaded = loadRoom({ isQuiet })
    await until(() => expect(asked).toHaveLength(1))
    asked.pop()?.fail()
    await loaded
  }
  expect(tell).toHaveBeenCalledTimes(1)
  expect(useRoomVisit.getState().isRoomActive).toBe(true)
})
